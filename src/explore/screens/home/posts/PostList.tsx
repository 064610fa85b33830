import { useCallback, useEffect, useState } from 'react';
import { FEED, GET_BOARD_POSTS_REQUEST, GET_BOARDS_REQUEST } from '@/boards/actions';
import { isFetchingPosts } from '@/boards/selectors';
import { BoardHomePresenter } from '@/boards/shared/BoardHomePresenter';
import { PostPlaceholders } from '@/boards/shared/PostPlaceholders';
import { usePostFeed } from '@/boards/shared/use-post-feed';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { Recommendations } from './Recommendations';
import { useRecommendations } from './use-recommendations';

/** The posts of all the user's boards, or recommendations if there are none. Loads nothing until it is first shown. */
export function PostList({ visible }: { visible: boolean }) {
  const dispatch = useAppDispatch();
  const feed = usePostFeed(FEED, { showsBoard: true });
  const isFetching = useAppSelector(isFetchingPosts);
  const [isAsked, setAsked] = useState(false);

  const load = useCallback(() => {
    dispatch(action(GET_BOARD_POSTS_REQUEST));
    dispatch(action(GET_BOARDS_REQUEST, { setCurrent: false }));
  }, [dispatch]);

  useEffect(() => {
    if (!visible || isAsked) return;
    load();
    setAsked(true);
  }, [visible, isAsked, load]);

  const isLoading = isFetching || !isAsked;
  const isEmpty = feed.posts.length === 0;
  const recommendations = useRecommendations(visible && isEmpty && !isLoading);

  if (!visible) return null;
  if (isEmpty && isLoading) return <PostPlaceholders />;
  return (
    <BoardHomePresenter
      {...feed}
      isLoadingPosts={isFetching}
      listEmptyComponent={<Recommendations {...recommendations} />}
      onRefresh={load}
    />
  );
}
