import { type ReactNode, useCallback, useLayoutEffect } from 'react';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { NoEventsWrapper } from '@/ui/lists/NoEventsWrapper';
import { FailedNotice, GoneNotice } from '@/ui/page/Notice';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { NoPost } from '@/ui/pictures/empty-states';
import { TextHead } from '@/ui/text/texts';
import { getBoardPostsAction } from '../actions';
import { isFetchingPosts } from '../selectors';
import { BoardHomePresenter } from '../shared/BoardHomePresenter';
import { PostPlaceholders } from '../shared/PostPlaceholders';
import { usePostFeed } from '../shared/use-post-feed';

interface BoardFeedProps {
  /** The slug of a city's board or of a group. */
  slug: string;
  /** Whether each card names its board. */
  showsBoard?: boolean;
  /** Rendered below the list. */
  footer?: ReactNode;
}

export const NoPosts = () => (
  <NoEventsWrapper style={{ gap: 16 }}>
    <NoPost height={100} width={100} />
    <TextHead size={3} textAlign="center">
      No Posts
    </TextHead>
  </NoEventsWrapper>
);

/** The posts of one board, as a whole page. */
export function BoardFeed({ slug, showsBoard, footer }: BoardFeedProps) {
  const dispatch = useAppDispatch();
  const { isRead, ...feed } = usePostFeed(slug, { showsBoard });
  const isFetching = useAppSelector(isFetchingPosts);
  const load = useCallback(() => void dispatch(getBoardPostsAction(slug)), [dispatch, slug]);
  // A layout effect, so that "No Posts" is not painted before the placeholders.
  useLayoutEffect(load, [load]);
  useRefreshTriggers(['focus', 'network'], () => feed.failedPage && feed.posts.length === 0 && load());

  if (feed.failedPage === 'gone') return <GoneNotice />;
  if (!isRead && !feed.failedPage) return <PostPlaceholders />;
  if (feed.failedPage && feed.posts.length === 0) return <FailedNotice retry={load} />;
  return (
    <>
      <BoardHomePresenter {...feed} isLoadingPosts={isFetching} listEmptyComponent={<NoPosts />} onRefresh={load} />
      {footer}
    </>
  );
}
