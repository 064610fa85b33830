import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import type { ViewToken } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { profileOf } from '@/user/selectors';
import { type BoardKey, createPostViewAction, getBoardPostsAction, getMoreBoardPostsAction } from '../actions';
import type { BoardPostInfo } from '../records';
import { failedPageOf, postListOf } from '../selectors';
import { FeedPost } from './FeedPost';
import { useDeletePost } from './use-delete-post';

/** A new post pushes the others down, so a page may begin with the end of the page before. */
const uniqueById = (posts: BoardPostInfo[] = []) => [...new Map(posts.map((post) => [post.id, post])).values()];

/**
 * Connects the store's list `boardKey` to `BoardHomePresenter`: cards, likes, paging, views and the menu. The screen
 * must request the first page itself. A screen with its own list uses `renderItem` and renders `PostMenu`.
 */
export function usePostFeed(boardKey: BoardKey, { showsBoard = false } = {}) {
  const dispatch = useAppDispatch();
  const list = useAppSelector(postListOf(boardKey));
  const failedPage = useAppSelector(failedPageOf(boardKey));
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const posts = useMemo(() => uniqueById(list?.items), [list?.items]);
  const deletePost = useDeletePost();

  // Kept after the menu closes, so that the menu item does not change during the closing animation.
  const [selected, setSelected] = useState<BoardPostInfo>();
  const [showPostMenu, setShowPostMenu] = useState(false);
  const openMenu = useCallback((post: BoardPostInfo) => {
    setSelected(post);
    setShowPostMenu(true);
  }, []);

  const renderPost = useCallback(
    ({ item }: { item: BoardPostInfo }) => (
      <FeedPost boardKey={boardKey} key={item.id} onMenu={openMenu} post={item} showsBoard={showsBoard} />
    ),
    [boardKey, openMenu, showsBoard],
  );

  return {
    posts,
    /** Whether the list has been read, so that without posts it is known to be empty. */
    isRead: list !== undefined,
    failedPage,
    hasMore: list?.metaData?.hasNextPage,
    reload: () => dispatch(getBoardPostsAction(boardKey)),
    renderItem: renderPost,
    onViewableItemsChanged: useViewRecording(boardKey, posts),
    onEndReached: () => {
      if (userId && list?.metaData?.hasNextPage) dispatch(getMoreBoardPostsAction(boardKey));
    },
    showPostMenu,
    setShowPostMenu,
    showDeleteButton: selected !== undefined && selected.user.id === userId,
    onDeletePost: () => {
      if (selected) deletePost(boardKey, selected.id);
    },
  };
}

/** Reports posts as viewed. The handler's identity never changes, as FlatList requires. */
function useViewRecording(boardKey: BoardKey, posts: BoardPostInfo[]) {
  const dispatch = useAppDispatch();
  const current = useRef({ boardKey, posts });
  useEffect(() => {
    current.current = { boardKey, posts };
  });
  return useCallback(
    ({ changed }: { changed: ViewToken<BoardPostInfo>[] }) => {
      const { boardKey, posts } = current.current;
      for (const { item } of changed) {
        // Look up the current post: for one that scrolls out, FlatList passes the stale item, which is still unseen.
        const post = posts.find(({ id }) => id === item.id);
        if (post && !post.seen) dispatch(createPostViewAction(boardKey, post.id));
      }
    },
    [dispatch],
  );
}
