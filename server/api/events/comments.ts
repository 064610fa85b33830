import { isAdminOf } from '@server/core/guards';
import { like, unlike } from '@server/core/likes';
import { pageOf, pageQuery } from '@server/core/paging';
import { forbidden, notFound } from '@server/core/refusal';
import { get, post, type Route, remove } from '@server/core/route';
import { now } from '@server/world/clock';
import type { StoredEventComment } from '@server/world/events';
import { fullName } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { ENotificationCode } from '@/foundation/enums';
import { notifyAboutEvent } from './notify';
import { commentRecord } from './records';
import { atComments, atEvent, selfAtComments } from './rights';

const LONGEST = 1000;

function commentOf(world: World, eventId: number, commentId: number): StoredEventComment {
  const comment = world.eventComments.find(({ id, ...other }) => id === commentId && other.eventId === eventId);
  if (!comment) throw notFound();
  return comment;
}

const A_COMMENT = '/users/#userId/events/#eventId/comments/#commentId';

export const eventCommentRoutes: Route[] = [
  // The newest first.
  get('6.0', '/events/#eventId/comments', { who: atComments, query: pageQuery }, ({ world, user, event, query }) =>
    pageOf(world.eventComments.filter(({ eventId }) => eventId === event.id).reverse(), query, (comment) =>
      commentRecord(world, comment, user.id),
    ),
  ),
  post(
    '6.0',
    '/events/#eventId/comments',
    { who: atComments, body: z.object({ message: z.string().max(LONGEST).regex(/\S/) }) },
    ({ world, user, event, body }) => {
      const id = newId(world);
      world.eventComments.push({ id, eventId: event.id, userId: user.id, ...body, onCreated: now(), likedBy: [] });
      notifyAboutEvent(world, event, [event.hostId], {
        by: user.id,
        code: ENotificationCode.CommentPostedOnEvent,
        message: `{${fullName(user)}} commented on {${event.title}}.`,
      });
      return id;
    },
  ),
  remove('6.0', '/events/#eventId/comments/#commentId', { who: atEvent }, ({ world, user, event, params }) => {
    const comment = commentOf(world, event.id, params.commentId);
    if (comment.userId !== user.id && !isAdminOf(world, user, event.groupId)) throw forbidden();
    world.eventComments = world.eventComments.filter((other) => other !== comment);
    return true;
  }),
  post('6.0', A_COMMENT, { who: selfAtComments }, ({ world, user, event, params }) =>
    like(commentOf(world, event.id, params.commentId), user.id),
  ),
  remove('6.0', A_COMMENT, { who: selfAtComments }, ({ world, user, event, params }) =>
    unlike(commentOf(world, event.id, params.commentId), user.id),
  ),
];
