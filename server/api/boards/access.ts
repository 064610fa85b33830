import { isAdminOf, readsTalkOf } from '@server/core/guards';
import { forbidden, notFound } from '@server/core/refusal';
import { boardIdsOf, type StoredBoard, type StoredPost } from '@server/world/boards';
import { groupById } from '@server/world/groups';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import { EBoardPrivacy } from '@/foundation/enums';

const groupOf = (world: World, { groupId }: StoredBoard) => groupById(world, groupId);

export const mayRead = (world: World, user: StoredUser, { groupId }: StoredBoard): boolean =>
  groupId === null || readsTalkOf(world, user, groupId);

/**
 * On a city's board, those who have joined it may post. On a group's, its members may, or only its admins if it is
 * private.
 */
export function mayPost(world: World, user: StoredUser, board: StoredBoard): boolean {
  if (!boardIdsOf(world, user.id).has(board.id)) return false;
  if (board.groupId === null || isAdminOf(world, user, board.groupId)) return true;
  return groupOf(world, board)?.boardPrivacy !== EBoardPrivacy.Private;
}

/** The board that a path names: by the slug of its city or group, or by its id. */
export function readableBoard(world: World, user: StoredUser, key: string): StoredBoard {
  const group = world.groups.find(({ slug }) => slug === key);
  const board =
    world.boards.find(({ slug, groupId }) => slug === key || (group && groupId === group.id)) ??
    world.boards.find(({ id }) => String(id) === key);
  if (!board) throw notFound();
  if (!mayRead(world, user, board)) throw forbidden();
  return board;
}

export function readablePost(world: World, user: StoredUser, postId: number): StoredPost {
  const post = world.posts.find(({ id }) => id === postId);
  if (!post) throw notFound();
  readableBoard(world, user, String(post.boardId));
  return post;
}

/** A post or comment may be deleted by its author, and on a group's board by the group's admins. */
export function checkRemover(world: World, user: StoredUser, { boardId }: StoredPost, authorId: number): void {
  const groupId = world.boards.find(({ id }) => id === boardId)?.groupId ?? null;
  if (authorId !== user.id && !(groupId !== null && isAdminOf(world, user, groupId))) throw forbidden();
}
