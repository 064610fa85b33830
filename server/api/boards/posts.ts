import { self, withProfile } from '@server/core/guards';
import { newestFirst } from '@server/core/lists';
import { pageOf, pageQuery } from '@server/core/paging';
import { badInput, forbidden } from '@server/core/refusal';
import { type Caller, get, post, type Route, remove } from '@server/core/route';
import { boardIdsOf, removePost, type StoredPost } from '@server/world/boards';
import { now } from '@server/world/clock';
import type { StoredUser } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import { z } from 'zod';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import { checkRemover, mayPost, mayRead, readableBoard, readablePost } from './access';
import { checkTags, postBody } from './body';
import { postDetails, postRecord } from './records';

/** Newest first. */
const postsOn = ({ posts }: World, boards: Set<number>): StoredPost[] =>
  posts.filter(({ boardId }) => boards.has(boardId)).sort(newestFirst);

const readableIds = (world: World, user: StoredUser) =>
  new Set(world.boards.filter((board) => mayRead(world, user, board)).map(({ id }) => id));

function storedPhoto({ world, pictures }: Caller, file: string): PhotoInfo {
  const [name = '', extension] = file.split('.');
  if (!pictures.has(name)) throw badInput('The picture was never stored.');
  return { id: newId(world), name, extension, container: EPhotoContainer.Board, size: EPhotoSize.Normal };
}

const boardPosts = (version: string) =>
  get(version, '/boards/:board/posts', { who: withProfile, query: pageQuery }, ({ world, user, params, query }) => {
    const { id } = readableBoard(world, user, params.board);
    return pageOf(postsOn(world, new Set([id])), query, (one) => postRecord(world, one, user));
  });

const allPosts = (version: string, path: string) =>
  get(version, path, { who: withProfile, query: pageQuery }, ({ world, user, query }) =>
    pageOf(postsOn(world, readableIds(world, user)), query, (one) => postRecord(world, one, user)),
  );

const onePost = (version: string, path: '/boards/all/posts/#postId' | '/posts/#postId') =>
  get(version, path, { who: withProfile }, ({ world, user, params }) =>
    postDetails(world, readablePost(world, user, params.postId), user),
  );

/** Returns the id of the new post. */
function publish(call: Caller & { user: StoredUser; body: z.infer<typeof postBody> }, boardKey: string) {
  const { world, user, body } = call;
  const board = readableBoard(world, user, boardKey);
  if (!mayPost(world, user, board)) throw forbidden();
  checkTags(world, user, body.tags);
  const photo = body.photo === null ? undefined : storedPhoto(call, body.photo);
  const id = newId(world);
  world.posts.push({
    ...body,
    id,
    boardId: board.id,
    userId: user.id,
    photo,
    onCreated: now(),
    likedBy: [],
    seenBy: [],
  });
  return id;
}

function withdraw(world: World, user: StoredUser, postId: number): void {
  const gone = readablePost(world, user, postId);
  checkRemover(world, user, gone, gone.userId);
  removePost(world, gone.id);
}

export const postRoutes: Route[] = [
  boardPosts('5.7'),
  boardPosts('6'),
  get('6', '/users/#userId/posts', { who: self, query: pageQuery }, ({ world, user, query }) =>
    pageOf(postsOn(world, boardIdsOf(world, user.id)), query, (one) => postRecord(world, one, user)),
  ),
  allPosts('5.4', '/boards/all/posts'),
  onePost('5.4', '/boards/all/posts/#postId'),
  post('5.7', '/boards/:board/posts', { who: withProfile, body: postBody }, (call) => publish(call, call.params.board)),
  remove('5.4', '/boards/all/posts/#postId', { who: withProfile }, ({ world, user, params }) => {
    withdraw(world, user, params.postId);
    return true;
  }),

  // The older versions of these routes have no board in their path.
  allPosts('5.2', '/posts'),
  onePost('5.2', '/posts/#postId'),
  post('5.2', '/posts', { who: withProfile, body: postBody.extend({ boardId: z.int() }) }, (call) =>
    publish(call, String(call.body.boardId)),
  ),
  remove('5.2', '/posts/#postId', { who: withProfile }, ({ world, user, params }) =>
    withdraw(world, user, params.postId),
  ),
];
