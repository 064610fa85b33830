import { groupChannelId } from '@server/chat/stored';
import { hasStarted } from '@server/world/events';
import { KICKERS } from '@server/world/groups';
import { addMembership, memberIdOf } from '@server/world/members';
import { COACH, ORGANISER, PARENT, PLAYER } from '@server/world/people';
import type { World } from '@server/world/world';
import {
  EBoardPostTagType,
  EEventType,
  EGroupPrivacy,
  EMemberStatus,
  EPaymentProductType,
  ERole,
} from '@/foundation/enums';

/** Other members than those who can sign in. */
const MEMBER = 5;
const ASKER = 29;
const TEAM = 9101;

/** Finds the texts that `secretText` has put into records which not everybody may read, and tells what each record is. */
export const SECRET = /<secret: ([^>]+)>/g;
const secretText = (what: string) => `<secret: ${what}>`;

/** The first record that fits, with some changes. */
function changed<Item extends object>(items: Item[], fits: (item: Item) => boolean, changes: object): Item {
  const item = items.find(fits);
  if (!item) throw new Error('The community has no such thing.');
  return Object.assign(item, changes);
}

/**
 * Makes the organiser's group a private one with one of everything, and returns the ids by their names in paths and bodies. The
 * player is a member. The parent was an admin, and has asked to join again. The coach is an admin of another team of the club.
 */
export function furnishPrivateGroup(world: World) {
  const ofGroup = ({ groupId }: { groupId: number | null }) => groupId === KICKERS;
  const group = changed(world.groups, ({ id }) => id === KICKERS, { groupPrivacy: EGroupPrivacy.Private });
  const team = { id: TEAM, slug: 'team', name: secretText('a closed team'), groupPrivacy: EGroupPrivacy.Closed };
  world.groups.push({ ...group, ...team, isPrimary: false });

  const member = changed(world.members, ({ id }) => id === memberIdOf(KICKERS, MEMBER), {
    lastName: secretText('a member'),
  });
  const contact = changed(member.memberUsers, () => true, { phone: secretText('a contact') });
  changed(world.members, ({ id }) => id === memberIdOf(KICKERS, ASKER), { lastName: secretText('a request to join') });
  for (const userId of [PARENT, COACH])
    world.members.push({ ...member, id: memberIdOf(KICKERS, userId), userId, lastName: '', memberUsers: [] });
  const admin = { roles: [ERole.Admin] };
  addMembership(world, { ...admin, groupId: TEAM, memberId: memberIdOf(KICKERS, COACH) });
  addMembership(world, {
    ...admin,
    groupId: KICKERS,
    memberId: memberIdOf(KICKERS, PARENT),
    status: EMemberStatus.Requested,
  });

  const eventOf = (eventType: EEventType, title: string) => {
    const { id } = changed(
      world.events,
      (event) => ofGroup(event) && !hasStarted(event) && event.eventType === EEventType.PublicEvent,
      { eventType, title },
    );
    const ofEvent = ({ eventId, userId }: { eventId: number; userId: number }) => eventId === id && userId > COACH;
    return {
      eventId: id,
      rsvpId: changed(world.rsvps, ofEvent, { orderStatus: secretText('who has paid') }).id,
      commentId: changed(world.eventComments, ofEvent, { message: secretText('a comment on an event') }).id,
    };
  };
  const groupEvent = eventOf(EEventType.GroupEvent, 'Practice');
  const privateEvent = eventOf(EEventType.PrivateEvent, secretText('a private event'));
  // Everybody may read this post, whose tag points to the private event.
  const tags = [{ type: EBoardPostTagType.Event, eventId: privateEvent.eventId }];
  changed(world.posts, ({ boardId }) => boardId !== group.boardId, { tags });

  const payment = changed(world.payments, ({ userId, sale }) => userId > COACH && sale.sellerId === ORGANISER, {});
  Object.assign(payment.sale, { productType: EPaymentProductType.Event, productId: groupEvent.eventId });

  const post = changed(world.posts, ({ boardId }) => boardId === group.boardId, { subject: secretText('a post') });
  const postComment = changed(world.postComments, () => true, {
    postId: post.id,
    message: secretText('a comment on a post'),
  });
  const discussion = changed(world.discussions, ofGroup, { body: secretText('a discussion') });
  const discussionComment = changed(world.discussionComments, ({ discussionId }) => discussionId === discussion.id, {
    body: secretText('a comment on a discussion'),
  });
  const channel = changed(world.chatChannels, ({ id }) => id === groupChannelId(KICKERS), {});
  const message = changed(channel.messages, ({ userId }) => userId > COACH, {
    text: secretText('a chat message'),
    reactions: [ORGANISER, PLAYER].map((userId) => ({ type: 'like', userId, created_at: new Date().toISOString() })),
  });

  const coach = { groupId: KICKERS, userId: ORGANISER, ownerId: ORGANISER, memberId: memberIdOf(KICKERS, ORGANISER) };
  const listing = changed(world.listings, () => true, coach);
  const offer = changed(world.packages, ({ listingId }) => listingId === listing.id, {});
  world.packages.push({ ...offer, id: 9102, isActive: false, name: secretText('a package that is switched off') });
  const booking = changed(world.enrollments, () => true, {
    userId: MEMBER,
    packageId: offer.id,
    phone: secretText('a booking'),
  });
  const trainee = changed(booking.trainees, () => true, {});

  return {
    ids: {
      groupId: KICKERS,
      key: KICKERS,
      clubId: group.clubId,
      board: group.slug,
      boardId: group.boardId,
      memberId: member.id,
      memberUserId: contact.id,
      postId: post.id,
      discussionId: discussion.id,
      emailId: changed(world.groupEmails, ofGroup, { id: 1, subject: secretText('an e-mail to members') }).id,
      reviewId: changed(world.reviews, ofGroup, {}).id,
      coachId: listing.id,
      coach: listing.id,
      packageId: offer.id,
      bookingId: booking.id,
      traineeId: trainee.id,
      productId: groupEvent.eventId,
      paymentId: payment.id,
      hostId: ORGANISER,
      users: [MEMBER],
      groups: [KICKERS],
      channelId: channel.id,
      target_message_id: message.id,
    },
    /** What a call about an event names. */
    events: [groupEvent, privateEvent],
    /** Names that stand for another record in each of these paths. */
    byPath: [
      [/:group/, { group: KICKERS }],
      [/discussion/, { commentId: discussionComment.id }],
      [/boards/, { commentId: postComment.id }],
      [/^\/chat-service\/channels/, { id: channel.id }],
      [/^\/chat-service\/messages/, { id: message.id, type: 'like' }],
      [/notifications/, { id: changed(world.notifications, ({ userId }) => userId === ORGANISER, {}).id }],
    ] as const,
  };
}
