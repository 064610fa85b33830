import type { DiscussionCommentInfo } from '@/groups/records';
import { Row } from '@/ui/lists/Row';
import { SkeletonDiscussionCommentItem } from '@/ui/loading/skeletons';
import { FailedNotice } from '@/ui/page/Notice';
import { CommentRow, MoreCommentsLink } from '@/ui/rows/CommentRow';
import { SentComments } from '@/ui/rows/SentComments';
import type { DiscussionComments } from './use-discussion-comments';

interface Handlers {
  onMenuPress: (comment: DiscussionCommentInfo) => void;
  onFavorite: (comment: DiscussionCommentInfo) => void;
}

export function CommentList({ comments, onMenuPress, onFavorite }: Handlers & { comments: DiscussionComments }) {
  const { items, sent, isWhole, phase, metaData, more, loadMore, refresh } = comments;
  if (phase === 'loading' && !metaData) return [1, 2, 3].map((key) => <SkeletonDiscussionCommentItem key={key} />);
  return (
    <>
      {metaData && !isWhole && more !== 'failed' ? <MoreCommentsLink onPress={loadMore} /> : null}
      {more === 'failed' ? <FailedNotice isRow retry={loadMore} text="More could not be loaded." /> : null}
      {items.map((comment) => (
        <Row
          draw={() => (
            <CommentRow
              comment={comment}
              onFavorite={() => onFavorite(comment)}
              onMenuPress={() => onMenuPress(comment)}
              testID="discussion-comment"
            />
          )}
          item={comment}
          key={comment.id}
        />
      ))}
      <SentComments sent={sent} />
      {phase === 'failed' ? <FailedNotice isRow retry={refresh} text="The comments could not be loaded." /> : null}
    </>
  );
}
