import { Pressable, StyleSheet, View } from 'react-native';
import type { PagedList } from '@/foundation/http/paged-list';
import { navigate } from '@/foundation/navigation/service';
import type { MemberStatusFlags } from '@/members/shared/use-member-status';
import { Icon } from '@/ui/icons/Icon';
import { Row } from '@/ui/lists/Row';
import { TextBody, TextHead } from '@/ui/text/texts';
import type { EventCommentInfo, EventInfo } from '../../records';
import { CompactComment } from './CompactComment';
import { mayComment } from './may-comment';

interface EventCommentsProps {
  comments: EventCommentInfo[];
  /** Null until the comments are read. */
  commentsMetaData: PagedList<EventCommentInfo>['metaData'] | null;
  eventDetails: EventInfo;
  memberStatus: Pick<MemberStatusFlags, 'isMember'>;
}

/** The newest comments at the bottom of the event page, with links to the whole thread. */
export function EventComments({ comments, commentsMetaData, eventDetails, memberStatus }: EventCommentsProps) {
  const openThread = (autoFocus: boolean) =>
    navigate('EventComment', { eventId: eventDetails.id, eventDetails, autoFocus });

  return (
    <View style={styles.section}>
      <View style={styles.title}>
        <TextHead accessibilityRole="header" size={3}>
          {commentsMetaData ? `Comments (${commentsMetaData.totalItemCount})` : 'Comments'}
        </TextHead>
        {comments.length > 0 ? (
          <Pressable accessibilityRole="button" hitSlop={12} onPress={() => openThread(false)}>
            <TextBody color="primary8" size={1}>
              See all
            </TextBody>
          </Pressable>
        ) : null}
      </View>
      {mayComment(eventDetails, memberStatus.isMember) ? (
        <Pressable accessibilityRole="button" hitSlop={8} onPress={() => openThread(true)} style={styles.add}>
          <Icon name="iconOutlinePrimaryAddcircular" />
          <TextBody color="primary8">Add Comment</TextBody>
        </Pressable>
      ) : null}
      {comments.map((comment) => (
        <Row draw={() => <CompactComment c={comment} />} item={comment} key={comment.id} />
      ))}
      {commentsMetaData && comments.length === 0 ? (
        <TextBody color="gray4" textAlign="center">
          No comments yet.
        </TextBody>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16 },
  title: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  add: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8 },
});
