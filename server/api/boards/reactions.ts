import { seesPeopleOf, self, withProfile } from '@server/core/guards';
import { like, unlike } from '@server/core/likes';
import { pageOf, pageQuery } from '@server/core/paging';
import { notFound } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { fullName, type StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import type { BoardPostLikerInfo } from '@/boards/records';
import { readablePost } from './access';

const POST = '/users/#userId/boards/all/posts/#postId';
const COMMENT = '/users/#userId/boards/all/comments/#commentId';

function readableComment(world: World, user: StoredUser, commentId: number) {
  const comment = world.postComments.find(({ id }) => id === commentId);
  if (!comment) throw notFound();
  readablePost(world, user, comment.postId);
  return comment;
}

/** Likes and views of posts and comments. */
export const reactionRoutes: Route[] = [
  post('5.4', POST, { who: self }, ({ world, user, params }) =>
    like(readablePost(world, user, params.postId), user.id),
  ),
  remove('5.4', POST, { who: self }, ({ world, user, params }) =>
    unlike(readablePost(world, user, params.postId), user.id),
  ),
  put('5.4', POST, { who: self }, ({ world, user, params }) => {
    const { seenBy } = readablePost(world, user, params.postId);
    if (!seenBy.includes(user.id)) seenBy.push(user.id);
    return true;
  }),
  post('5.4', COMMENT, { who: self }, ({ world, user, params }) =>
    like(readableComment(world, user, params.commentId), user.id),
  ),
  remove('5.4', COMMENT, { who: self }, ({ world, user, params }) =>
    unlike(readableComment(world, user, params.commentId), user.id),
  ),
  get('5.3', '/boards/#boardId/posts/#postId/likes', { who: withProfile, query: pageQuery }, (call) => {
    const { world, user, params, query } = call;
    const liked = readablePost(world, user, params.postId);
    if (liked.boardId !== params.boardId) throw notFound();
    const groupId = world.boards.find(({ id }) => id === liked.boardId)?.groupId;
    const isOpen = !groupId || seesPeopleOf(world, user, groupId);
    const people = world.users.filter(({ id }) => liked.likedBy.includes(id) && (isOpen || id === user.id));
    return pageOf(
      people,
      query,
      (one): BoardPostLikerInfo => ({ id: one.id, name: fullName(one), photo: one.photo ?? '' }),
    );
  }),
];
