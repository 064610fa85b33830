import { self, withProfile } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { get, post, type Route } from '@server/core/route';
import { near, nearQuery } from '@server/places/query';
import { now } from '@server/world/clock';
import type { World } from '@server/world/world';
import * as z from 'zod';
import type { BoardInfo } from '@/boards/records';

/** The boards of cities: those of groups are reached through their group. */
const cityBoards = ({ boards }: World) => boards.flatMap((board) => (board.groupId === null ? [board] : []));

const boardsFor = (world: World, userId: number): BoardInfo[] =>
  cityBoards(world).map(({ groupId, joinedBy, ...board }) => ({ ...board, isJoined: joinedBy.includes(userId) }));

export const cityBoardRoutes: Route[] = [
  // Without a place in the query, it lists all city boards, joined or not.
  get('5.7', '/boards', { who: withProfile, query: nearQuery }, ({ world, user, query }) =>
    near(boardsFor(world, user.id), query, ({ location }) => location),
  ),
  get('6', '/users/#userId/boards', { who: self }, ({ world, user }) =>
    boardsFor(world, user.id).filter(({ isJoined }) => isJoined),
  ),
  post('5.7', '/users/#userId/boards', { who: self, body: z.object({ boardId: z.int() }) }, (call) => {
    const board = cityBoards(call.world).find(({ id }) => id === call.body.boardId);
    if (!board) throw notFound();
    if (!board.joinedBy.includes(call.user.id)) board.joinedBy.push(call.user.id);
    return true;
  }),
  post('5.4', '/boards', { who: withProfile, body: z.object({ city: z.string().min(1) }) }, (call) => {
    call.world.boardWishes.push({ userId: call.user.id, city: call.body.city, onCreated: now() });
    return true;
  }),
];
