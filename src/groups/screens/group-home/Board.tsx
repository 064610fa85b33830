import { useLayoutEffect } from 'react';
import { createPostViewAction, getBoardPostsAction } from '@/boards/actions';
import { PostMenu } from '@/boards/shared/PostMenu';
import { usePostFeed } from '@/boards/shared/use-post-feed';
import { ViewedRow } from '@/boards/shared/ViewedRow';
import { useAppDispatch } from '@/foundation/store/hooks';
import { Row } from '@/ui/lists/Row';
import { SkeletonBoardPostItem } from '@/ui/loading/skeletons';
import { FailedNotice } from '@/ui/page/Notice';
import { NoPost } from '@/ui/pictures/empty-states';
import { EmptyTab } from '../../shared/EmptyTab';

interface BoardProps {
  slug: string;
  visible: boolean;
  /** Where the page around it has come to rest. */
  restsAt: number;
}

/** The posts of the group's own board, reloaded whenever the tab is chosen. `GroupHomeView` loads further pages. */
export function Board({ slug, visible, restsAt }: BoardProps) {
  const dispatch = useAppDispatch();
  const { posts, isRead, failedPage, renderItem, showPostMenu, setShowPostMenu, showDeleteButton, onDeletePost } =
    usePostFeed(slug);
  // A layout effect, so that "No Posts" is not painted before the placeholders.
  useLayoutEffect(() => {
    if (visible) dispatch(getBoardPostsAction(slug));
  }, [dispatch, visible, slug]);

  if (!visible) return null;
  if (!isRead && !failedPage) return [1, 2, 3].map((key) => <SkeletonBoardPostItem key={key} />);
  if (posts.length === 0 && failedPage) return <FailedNotice retry={() => dispatch(getBoardPostsAction(slug))} />;
  if (posts.length === 0) {
    return (
      <EmptyTab text="No Posts">
        <NoPost height={100} width={100} />
      </EmptyTab>
    );
  }
  return (
    <>
      {posts.map((item) => (
        <ViewedRow
          key={item.id}
          onViewed={() => item.seen || dispatch(createPostViewAction(slug, item.id))}
          restsAt={restsAt}
        >
          <Row draw={() => renderItem({ item })} item={item} />
        </ViewedRow>
      ))}
      <PostMenu {...{ showPostMenu, setShowPostMenu, showDeleteButton, onDeletePost }} />
    </>
  );
}
