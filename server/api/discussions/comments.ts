/*
 * Reads, writes, deletes and likes the comments on discussions. Reading is open to whoever may
 * read the group's talk, while the other calls go through actorIn, which demands a member of the
 * caller's own in the discussion's group. Authorship is stored by user id but likes by member id,
 * so one user can appear in likedBy through several members.
 */
import { isAdminOf, ownMembers, withProfile } from '@server/core/guards';
import { like, unlike } from '@server/core/likes';
import { pageOf, pageQuery } from '@server/core/paging';
import { forbidden, notFound } from '@server/core/refusal';
import { get, post, type Route, remove } from '@server/core/route';
import { now } from '@server/world/clock';
import { newId, type World } from '@server/world/world';
import { actorBody, actorIn, discussionOf, messageText, readableDiscussion } from './access';
import { commentRecord } from './records';

/**
 * Returns the discussion along with the comment, because the group that decides the caller's
 * rights is known only to the discussion.
 */
function commentOf(world: World, commentId: number) {
  const comment = world.discussionComments.find(({ id }) => id === commentId);
  if (!comment) throw notFound();
  return { comment, discussion: discussionOf(world, comment.discussionId) };
}

const comments = '/discussions/#discussionId/comments';
const likes = '/discussioncomments/#commentId/favorites';

export const discussionCommentRoutes: Route[] = [
  // The newest first. The call names no member, so a like by any of the caller's members counts as the caller's.
  get('5.1', comments, { who: withProfile, query: pageQuery }, ({ world, user, params, query }) => {
    const { id, groupId } = readableDiscussion(world, user, params.discussionId);
    const readers = ownMembers(world, user, groupId);
    // New comments are pushed at the end, so reversing puts the newest first. The filter has made
    // a new array, which keeps reverse from turning the stored list around.
    const all = world.discussionComments.filter(({ discussionId }) => discussionId === id).reverse();
    return pageOf(all, query, (comment) => commentRecord(world, comment, readers));
  }),
  post('5.1', comments, { who: withProfile, body: actorBody.extend({ body: messageText }) }, (call) => {
    const { world, user, params, body } = call;
    const { id: discussionId, groupId } = discussionOf(world, params.discussionId);
    // Called for its refusal alone: the comment stores the user's id, not the member's.
    actorIn(world, user, groupId, body.memberId);
    const comment = {
      id: newId(world),
      discussionId,
      authorId: user.id,
      body: body.body,
      onCreated: now(),
      likedBy: [],
    };
    world.discussionComments.push(comment);
    // A new comment has no likes, so no readers are needed to find out whether the caller likes
    // it.
    return commentRecord(world, comment, []);
  }),
  remove('5.1', `${comments}/#commentId`, { who: withProfile, body: actorBody }, ({ world, user, params, body }) => {
    const { comment, discussion } = commentOf(world, params.commentId);
    // The comment is found by its id alone, so a path that names a different discussion has to be
    // refused here.
    if (discussion.id !== params.discussionId) throw notFound();
    actorIn(world, user, discussion.groupId, body.memberId);
    // Authors may delete their own comments, and the group's admins those of others.
    if (comment.authorId !== user.id && !isAdminOf(world, user, discussion.groupId)) throw forbidden();
    world.discussionComments = world.discussionComments.filter((other) => other !== comment);
    return true;
  }),
  post('5.1', likes, { who: withProfile, body: actorBody }, ({ world, user, params, body }) => {
    const { comment, discussion } = commentOf(world, params.commentId);
    return like(comment, actorIn(world, user, discussion.groupId, body.memberId).id);
  }),
  remove('5.1', likes, { who: withProfile, body: actorBody }, ({ world, user, params, body }) => {
    const { comment, discussion } = commentOf(world, params.commentId);
    actorIn(world, user, discussion.groupId, body.memberId);
    // Passes the ids of all the caller's members in the group, not just the acting one. The list
    // shows a like by any of them as the caller's, so one left behind would still show after the
    // caller has taken it back.
    return unlike(comment, ...ownMembers(world, user, discussion.groupId).map(({ id }) => id));
  }),
];
