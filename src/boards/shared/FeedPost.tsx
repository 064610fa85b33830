/*
 * Fits a post from the store to the presentational card. `postCardOf` supplies the props shared
 * with the post's own page, and the presses that belong to a list are added here.
 */
import { memo } from 'react';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch } from '@/foundation/store/hooks';
import { type BoardKey, likePostAction } from '../actions';
import type { BoardPostInfo, PostTagInfo } from '../records';
import { BoardPost } from './BoardPost';
import { postCardOf, tagCardOf } from './post-card';
import { TagCard } from './TagCard';

interface FeedPostProps {
  post: BoardPostInfo;
  boardKey: BoardKey;
  showsBoard: boolean;
  /**
   * Should be the same function from render to render, since a new one counts as a changed prop
   * for `memo` and draws the card again.
   */
  onMenu: (post: BoardPostInfo) => void;
}

/**
 * `?? []` makes `flatMap` drop tags without a tile. `key` is taken out because React wants it
 * passed directly, not in a spread.
 */
const renderTags = (tags: PostTagInfo[]) =>
  tags.flatMap((tag) => tagCardOf(tag) ?? []).map(({ key, ...tile }) => <TagCard key={key} {...tile} />);

/** A post in a list. It re-renders only when the post has changed. */
export const FeedPost = memo(function FeedPost({ post, boardKey, showsBoard, onMenu }: FeedPostProps) {
  const dispatch = useAppDispatch();
  // Returns a handler; nothing opens until that is pressed.
  const navigateToPost = (focusCommentInput: boolean) => () =>
    navigate('PostDetail', { boardId: post.board.id, postId: post.id, focusCommentInput });
  return (
    <BoardPost
      {...postCardOf(post)}
      location={showsBoard ? post.board.title : undefined}
      onCommentsClick={navigateToPost(true)}
      onCommentsNumberClick={navigateToPost(false)}
      onLikeClick={() => dispatch(likePostAction(boardKey, post.id, !post.isLiked))}
      onMenuClick={() => onMenu(post)}
      onPhotoClick={navigateToPost(false)}
      onSeeMorePress={navigateToPost(false)}
      renderTags={renderTags}
    />
  );
});
