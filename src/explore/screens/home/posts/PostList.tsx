/*
 * Shows the post feed while its tab is chosen, and recommendations in its place when the feed
 * turns out to be empty. Becoming visible runs an effect that requests posts and boards the first
 * time and reloads the feed after that. The state of the feed then decides between placeholders
 * and the list.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { FEED, GET_BOARD_POSTS_REQUEST, GET_BOARDS_REQUEST } from '@/boards/actions';
import { isFetchingPosts } from '@/boards/selectors';
import { BoardHomePresenter } from '@/boards/shared/BoardHomePresenter';
import { PostPlaceholders } from '@/boards/shared/PostPlaceholders';
import { usePostFeed } from '@/boards/shared/use-post-feed';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { Recommendations } from '../../../components/Recommendations';
import { useRecommendations } from '../../../components/use-recommendations';

/** The posts of all the user's boards, or recommendations if there are none. They are read each time they are chosen. */
export function PostList({ visible }: { visible: boolean }) {
  const dispatch = useAppDispatch();
  const { isRead, ...feed } = usePostFeed(FEED, { showsBoard: true });
  const isFetching = useAppSelector(isFetchingPosts);
  const [isAsked, setAsked] = useState(false);

  const load = () => {
    dispatch(action(GET_BOARD_POSTS_REQUEST));
    dispatch(action(GET_BOARDS_REQUEST, { setCurrent: false }));
  };
  // As an effect event it reads the current `isAsked` without being a dependency, so setting the
  // flag does not start another load.
  const onChosen = useEffectEvent(() => {
    if (isAsked) feed.reload();
    else load();
    setAsked(true);
  });
  useEffect(() => {
    if (visible) onChosen();
  }, [visible]);

  // A failed page ends the loading too; otherwise a first reading that fails would leave the
  // placeholders standing.
  const isLoading = !isRead && !feed.failedPage;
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
