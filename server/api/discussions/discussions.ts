/*
 * Lists, starts, deletes, pins and likes the discussions of a group, and records who has seen
 * them. Reading is checked against the group's talk, and taking part goes through actorIn, which
 * picks the caller's own member. Likes and views are kept as member ids on the discussion itself,
 * while the pin is kept on the group. Deleting a discussion therefore has to clean up in more
 * places than its own list.
 */
import { isAdminOf, ownMembers, readsTalkOf, seesPeopleOf, withProfile } from '@server/core/guards';
import { like, unlike } from '@server/core/likes';
import { type PageQuery, pageOf, pageQuery } from '@server/core/paging';
import { forbidden } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { now } from '@server/world/clock';
import type { StoredDiscussion } from '@server/world/discussions';
import { groupById } from '@server/world/groups';
import { type GroupMember, userIdsOfGroup } from '@server/world/members';
import { notify } from '@server/world/notifications';
import { fullName, type StoredUser } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { ENotificationCode } from '@/foundation/enums';
import { actorBody, actorIn, discussionOf, messageText, readableDiscussion } from './access';
import { discussionRecord, viewerRecord } from './records';

/**
 * Query values arrive as text, so "12" is turned into 12. When memberId is left out it stays
 * undefined, and readerIn falls back to the user's first member.
 */
const readerQuery = z.object({ memberId: z.coerce.number().int().optional() });

/**
 * The member whose likes are shown as the reader's: the named one if it is the user's own, or else the user's first.
 */
function readerIn(world: World, user: StoredUser, groupId: number, memberId?: number): GroupMember | undefined {
  const own = ownMembers(world, user, groupId);
  // The id of a stranger, or of the user's member in another group, is not among these and gives
  // the first own member. Users without a member in the group get undefined, and no discussion
  // shows as liked by them.
  return own.find(({ id }) => id === memberId) ?? own[0];
}

/** Tells everybody else in the group. */
function announce(world: World, { id, groupId }: StoredDiscussion, by: StoredUser): void {
  const group = groupById(world, groupId);
  // These are users and not members, so somebody with two members in the group is told once.
  const others = userIdsOfGroup(world, groupId);
  others.delete(by.id);
  for (const userId of others)
    notify(world, userId, {
      by: by.id,
      code: ENotificationCode.UserStartedDiscussionInGroup,
      message: `{${fullName(by)}} started a discussion in {${group?.name}}.`,
      target: { groupId, discussionId: id },
    });
}

/** The members who like, or have seen, a discussion. The list is empty for callers outside the group. */
function viewers(
  { world, user, query }: { world: World; user: StoredUser; query: PageQuery },
  discussion: StoredDiscussion,
  list: 'likedBy' | 'seenBy',
) {
  // Callers who may not see the group's people get an empty page instead of a refusal, although
  // the discussion's record still shows them the counts.
  const memberIds = seesPeopleOf(world, user, discussion.groupId) ? discussion[list] : [];
  return pageOf(memberIds, query, (memberId) => viewerRecord(world, memberId));
}

const ofGroup = '/groups/#groupId/discussions';
/**
 * Without "as const" the type would widen to string, and the names of the path's parameters would
 * be lost to the type checker.
 */
const one = `${ofGroup}/#discussionId` as const;

/** Only the group's members take part in a discussion. In a public group, everybody may read it. */
export const discussionRoutes: Route[] = [
  get(
    '5.1',
    ofGroup,
    { who: withProfile, query: pageQuery.extend(readerQuery.shape) },
    ({ world, user, params, query }) => {
      if (!readsTalkOf(world, user, params.groupId)) throw forbidden();
      const reader = readerIn(world, user, params.groupId, query.memberId);
      // The filter's new array is what gets reversed. The stored list keeps its order, oldest
      // first.
      const discussions = world.discussions.filter(({ groupId }) => groupId === params.groupId).reverse();
      return pageOf(discussions, query, (discussion) => discussionRecord(world, discussion, reader));
    },
  ),
  post(
    '5.1',
    ofGroup,
    { who: withProfile, body: actorBody.extend({ body: messageText, defaultPhoto: z.string().default('') }) },
    ({ world, user, params: { groupId }, body: { memberId, ...content } }) => {
      // Runs before anything is stored, so a caller without a member in the group leaves nothing
      // behind.
      const author = actorIn(world, user, groupId, memberId);
      // The author is stored as a user, but seenBy takes the member's id. A new discussion thus
      // starts with a view count of 1, the author's own. Taking memberId out of the body keeps it
      // from being spread into the discussion.
      const discussion: StoredDiscussion = {
        id: newId(world),
        groupId,
        authorId: user.id,
        ...content,
        onCreated: now(),
        likedBy: [],
        seenBy: [author.id],
      };
      world.discussions.push(discussion);
      // Comes after the push, so that the discussion the notification points to is already stored.
      announce(world, discussion, user);
      return discussionRecord(world, discussion, author);
    },
  ),
  get('5.1', one, { who: withProfile, query: readerQuery }, ({ world, user, params, query }) => {
    // Passing the group as well refuses a discussion that exists but belongs to a group other than
    // the one in the path.
    const discussion = readableDiscussion(world, user, params.discussionId, params.groupId);
    return discussionRecord(world, discussion, readerIn(world, user, params.groupId, query.memberId));
  }),
  remove('5.1', one, { who: withProfile, body: actorBody }, ({ world, user, params, body }) => {
    const { id, groupId, authorId } = discussionOf(world, params.discussionId, params.groupId);
    // Applies to authors too: writing a discussion is not enough to delete it without an own
    // member in the group.
    actorIn(world, user, groupId, body.memberId);
    if (authorId !== user.id && !isAdminOf(world, user, groupId)) throw forbidden();
    world.discussions = world.discussions.filter((discussion) => discussion.id !== id);
    // Comments point to their discussion by id, so they go with it and don't stay behind
    // unreachable.
    world.discussionComments = world.discussionComments.filter(({ discussionId }) => discussionId !== id);
    // A pin left in place would name a discussion that can no longer be found.
    for (const group of world.groups) if (group.discussionPinId === id) group.discussionPinId = null;
    return true;
  }),
  put(
    '5.1',
    `${one}/pin`,
    { who: withProfile, body: actorBody.extend({ isPinned: z.boolean() }) },
    ({ world, user, params, body }) => {
      const { id, groupId } = discussionOf(world, params.discussionId, params.groupId);
      actorIn(world, user, groupId, body.memberId);
      if (!isAdminOf(world, user, groupId)) throw forbidden();
      const group = groupById(world, groupId);
      // A group has one pin, so pinning replaces the one before. Unpinning clears it only if it is
      // this discussion's: with 7 pinned, a call to unpin 9 leaves 7 where it is.
      if (group && body.isPinned) group.discussionPinId = id;
      else if (group?.discussionPinId === id) group.discussionPinId = null;
      return true;
    },
  ),
  post('5.1', `${one}/view`, { who: withProfile, body: actorBody }, ({ world, user, params, body }) => {
    const discussion = discussionOf(world, params.discussionId, params.groupId);
    const { id } = actorIn(world, user, params.groupId, body.memberId);
    // Each member is entered once, so opening a discussion again doesn't raise its view count. Two
    // members of the same user count as two.
    if (!discussion.seenBy.includes(id)) discussion.seenBy.push(id);
    return true;
  }),
  get('5.1', `${one}/seenby`, { who: withProfile, query: pageQuery }, (call) =>
    viewers(call, discussionOf(call.world, call.params.discussionId, call.params.groupId), 'seenBy'),
  ),

  get('5.1', '/discussions/#discussionId/favorites', { who: withProfile, query: pageQuery }, (call) =>
    viewers(call, discussionOf(call.world, call.params.discussionId), 'likedBy'),
  ),
  post('5.1', '/discussions/#discussionId/favorites', { who: withProfile, body: actorBody }, (call) => {
    // This path names no group, so the group for the rights check is taken from the discussion.
    const discussion = discussionOf(call.world, call.params.discussionId);
    return like(discussion, actorIn(call.world, call.user, discussion.groupId, call.body.memberId).id);
  }),
  remove('5.1', '/discussions/#discussionId/favorites', { who: withProfile, body: actorBody }, (call) => {
    const discussion = discussionOf(call.world, call.params.discussionId);
    // Takes back the acting member's like alone. That fits the reading side, where a discussion
    // shows as liked for one reader and not for all of the user's members.
    return unlike(discussion, actorIn(call.world, call.user, discussion.groupId, call.body.memberId).id);
  }),
];
