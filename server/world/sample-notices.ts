/*
 * Builds the sample notifications from a world that already holds events, payments, posts,
 * comments and discussions, which is why their seed stands last in `seeds.ts`. Small lookup
 * functions turn a title, subject, status or group into the ids that a notice points to. None of
 * them throws when it finds nothing; they leave the id undefined, and the filter at the end drops
 * each notice with such a gap. The lookups only read the world.
 */
import { ENotificationCode, EPaymentStatus } from '@/foundation/enums';
import { ago, dayText } from './clock';
import { ARROYO, EASTSIDE, KICKERS } from './groups';
import type { Notice } from './notifications';
import { COACH, ORGANISER, PARENT, PLAYER } from './people';
import type { World } from './world';

/**
 * A notice together with its receiver and its state. `by`, `code`, `message` and `target` come
 * from `Notice`; `by` and `to` are both user ids.
 */
interface SampleNotice extends Notice {
  /** The user who gets it. */
  to: number;
  /**
   * Counted back with `ago` from the moment when the list is built, so the ages look the same in
   * each newly made world.
   */
  createdOn: string;
  /**
   * The list below gives it as true or leaves it out, so code that reads it has to cope with
   * undefined.
   */
  isChecked?: boolean;
}

/** Somebody wrote on a board of the user. */
const POSTED = 4110;
/** Somebody commented on the user's post. */
export const COMMENTED = 4130;

/** What the sample people find in their notifications. */
export function sampleNotices(world: World): SampleNotice[] {
  // Several events can share a title, one for each week, and the last one in the list wins. With
  // events listed from early to late, a notice therefore points to the latest date and not to one
  // that is over.
  const eventNamed = (title: string) => world.events.findLast((event) => event.title === title);
  const eventOf = (title: string) => ({ eventId: eventNamed(title)?.id });
  // The braces around the title end up in the message, as they do around the names in the other
  // messages. For a missing event the day is made from an empty text; that message is never seen,
  // because `eventOf` with the same title leaves a gap in the target and the notice is dropped.
  // Use the same title in both calls.
  const withDay = (title: string) => `{${title}} on ${dayText(eventNamed(title)?.schedule.onStart ?? '')}`;
  /** The event whose payment has this status. */
  const paidEvent = (wanted: EPaymentStatus) => ({
    eventId: world.payments.find(({ status }) => status === wanted)?.sale.productId,
  });
  // Looks for the exact subject, so even another kind of apostrophe makes it miss. Both ids are
  // then undefined.
  const postOf = (subject: string) => {
    const post = world.posts.find((known) => known.subject === subject);
    return { boardId: post?.boardId, postId: post?.id };
  };
  // Takes the first comment of this user on the post. The ids of the post stay in the result, so
  // the notice needs the post as well as the comment to be kept.
  const commentOf = (subject: string, by: number) => {
    const post = postOf(subject);
    const comment = world.postComments.find(({ postId, userId }) => postId === post.postId && userId === by);
    return { ...post, commentId: comment?.id };
  };
  // Takes the first discussion of the group. The group id is passed through as given, so only a
  // missing discussion can cause the notice to be dropped.
  const discussionOf = (groupId: number) => ({
    groupId,
    discussionId: world.discussions.find((discussion) => discussion.groupId === groupId)?.id,
  });
  // Grouped by receiver and not sorted by time: for the player, a notice of 22 days ago stands
  // before one of 5 days ago. The names in the messages are fixed text and have to be kept in step
  // with the ids in `by` and `target`. The two refund notices depend on the statuses that
  // `paymentSeed` sets, and the 22 days of the issued refund match its `refundedOn`.
  const notices: SampleNotice[] = [
    {
      to: ORGANISER,
      by: 19,
      code: COMMENTED,
      message: '{Amara Diallo} commented on your post {Two places left for Sunday}.',
      createdOn: ago({ hours: 2 }),
      target: commentOf('Two places left for Sunday', 19),
    },
    {
      to: ORGANISER,
      by: 29,
      code: ENotificationCode.UserRequestGroupJoin,
      message: '{Zoe Katz} would like to join {Silver Lake Sunday Kickers}.',
      createdOn: ago({ hours: 5 }),
      target: { groupId: KICKERS },
    },
    {
      to: ORGANISER,
      by: 6,
      code: ENotificationCode.UserGoingEvent,
      message: `{Tomas Vega} is going to ${withDay('Sunday 7-a-side')}.`,
      createdOn: ago({ hours: 7 }),
      target: eventOf('Sunday 7-a-side'),
    },
    {
      to: ORGANISER,
      by: 17,
      code: ENotificationCode.UserRequestGroupJoin,
      message: '{Lucia Mendes} would like to join {Eastside United}.',
      createdOn: ago({ days: 1 }),
      isChecked: true,
      target: { groupId: EASTSIDE },
    },
    {
      to: ORGANISER,
      by: PLAYER,
      code: ENotificationCode.UserRefundRequestd,
      message: '{Leo Park} asks for a refund for {After-work pickup}.',
      createdOn: ago({ days: 3 }),
      isChecked: true,
      target: paidEvent(EPaymentStatus.RefundRequested),
    },
    {
      to: PLAYER,
      by: ORGANISER,
      code: ENotificationCode.GroupCreatedEvent,
      message: '{Silver Lake Sunday Kickers} added {After-work pickup}.',
      createdOn: ago({ hours: 4 }),
      target: eventOf('After-work pickup'),
    },
    {
      to: PLAYER,
      by: ORGANISER,
      code: ENotificationCode.UserStartedDiscussionInGroup,
      message: '{Maya Torres} started a discussion in {Silver Lake Sunday Kickers}.',
      createdOn: ago({ days: 1 }),
      target: discussionOf(KICKERS),
    },
    {
      to: PLAYER,
      by: PARENT,
      code: POSTED,
      message: '{Dana Whitfield} posted in {Los Angeles}: {Cleats to give away, kids’ sizes 1 to 3}.',
      createdOn: ago({ hours: 50 }),
      target: postOf('Cleats to give away, kids’ sizes 1 to 3'),
    },
    {
      to: PLAYER,
      by: ORGANISER,
      code: ENotificationCode.RefundIssued,
      message: '{Silver Lake Sunday Kickers} refunded your fee for {After-work pickup}.',
      createdOn: ago({ days: 22 }),
      isChecked: true,
      target: { groupId: KICKERS, ...paidEvent(EPaymentStatus.Refunded) },
    },
    {
      to: PLAYER,
      by: 6,
      code: ENotificationCode.UserInvitedToEvent,
      message: '{Tomas Vega} invited you to the game against {Rose City}.',
      createdOn: ago({ days: 5 }),
      isChecked: true,
      target: eventOf('Rose City'),
    },
    {
      to: PLAYER,
      by: 6,
      code: ENotificationCode.GroupAcceptedUserJoin,
      message: 'You are now a member of {Arroyo Athletic}.',
      createdOn: ago({ days: 12 }),
      isChecked: true,
      target: { groupId: ARROYO },
    },
    {
      to: PARENT,
      by: ORGANISER,
      code: ENotificationCode.GroupUpdatedEvent,
      message: `${withDay('U10 practice')} has a new time.`,
      createdOn: ago({ hours: 9 }),
      target: eventOf('U10 practice'),
    },
    {
      to: PARENT,
      by: ORGANISER,
      code: ENotificationCode.UserStartedDiscussionInGroup,
      message: '{Maya Torres} started a discussion in {Eastside United}.',
      createdOn: ago({ days: 2 }),
      isChecked: true,
      target: discussionOf(EASTSIDE),
    },
    {
      to: COACH,
      by: 26,
      code: ENotificationCode.UserGoingEvent,
      message: `{Javier Luna} is going to ${withDay('Finishing clinic')}.`,
      createdOn: ago({ hours: 6 }),
      target: eventOf('Finishing clinic'),
    },
  ];
  // In a data file from an earlier release, the event or post that a notification is about may be missing.
  return notices.filter(({ target }) => Object.values(target).every(Boolean));
}
