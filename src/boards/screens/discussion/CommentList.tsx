import { Pressable, StyleSheet, View } from 'react-native';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import type { DiscussionCommentInfo } from '@/groups/records';
import { Icon } from '@/ui/icons/Icon';
import { SkeletonDiscussionCommentItem } from '@/ui/loading/skeletons';
import { toggleState } from '@/ui/marks/toggle-state';
import { FailedNotice } from '@/ui/page/Notice';
import { LinkedText } from '@/ui/text/LinkedText';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { AuthorRow } from './AuthorRow';
import { formatDiscussionTime } from './discussion-rules';
import type { DiscussionComments } from './use-discussion-comments';

interface Handlers {
  onMenuPress: (comment: DiscussionCommentInfo) => void;
  onFavorite: (comment: DiscussionCommentInfo) => void;
}

export function CommentList({ comments, ...handlers }: Handlers & { comments: DiscussionComments }) {
  const { items, total, phase, metaData, loadMore, refresh } = comments;
  if (phase === 'loading' && !metaData) return [1, 2, 3].map((key) => <SkeletonDiscussionCommentItem key={key} />);
  return (
    <>
      {total > items.length ? (
        <Pressable onPress={loadMore} role="button" style={styles.more}>
          <TextBody color="link" size={1}>
            View more comments...
          </TextBody>
        </Pressable>
      ) : null}
      {items.map((comment) => (
        <Comment {...handlers} comment={comment} key={comment.id} />
      ))}
      {phase === 'failed' ? <FailedNotice isRow retry={refresh} text="The comments could not be loaded." /> : null}
    </>
  );
}

function Comment({ comment, onMenuPress, onFavorite }: Handlers & { comment: DiscussionCommentInfo }) {
  const { body, onCreated, isFavorited, favoriteCount } = comment;
  return (
    <View style={styles.comment} testID="discussion-comment">
      <AuthorRow {...comment} menuLabel="Comment menu" onMenuPress={() => onMenuPress(comment)} />
      <View style={styles.underName}>
        <LinkedText size={1} text={body} />
        <View style={styles.foot}>
          <TextCaption size={1}>{formatDiscussionTime(onCreated)}</TextCaption>
          <Pressable
            {...toggleState(isFavorited)}
            aria-label="Like this comment"
            onPress={() => onFavorite(comment)}
            role="button"
            style={styles.like}
          >
            <Icon name={isFavorited ? 'likeFilled' : 'like'} size={16} />
          </Pressable>
          {favoriteCount > 0 ? <TextCaption size={1}>{favoriteCount}</TextCaption> : null}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  more: { paddingHorizontal: SectionMargin, paddingVertical: 12 },
  comment: { paddingTop: 8, paddingHorizontal: SectionMargin },
  underName: { paddingLeft: 32 + GutterWidth },
  foot: { flexDirection: 'row', alignItems: 'center' },
  like: { marginLeft: 'auto', padding: 8, paddingLeft: 16, paddingRight: 2 },
});
