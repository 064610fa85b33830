/*
 * Reads and writes the score of one game. Both routes answer with the same competition record, in
 * which the group is one side and the event's title names the other. Writing needs an admin of the
 * event's group, and the body must name that group and a member of the caller's own.
 */
import { badInput } from '@server/core/refusal';
import { get, put, type Route } from '@server/core/route';
import * as z from 'zod';
import { EEventType } from '@/foundation/enums';
import { competitionRecord, OPPONENT, OWN_SIDE } from './records';
import { atEvent, checkActing, eventAdmin } from './rights';

const competition = z.object({
  groupId: z.int(),
  memberId: z.int(),
  isOverTime: z.boolean(),
  competitors: z.array(z.object({ id: z.int(), score: z.int().min(0) })),
});

/** The scores of games. The app asks for the score of every event, and gets null for one that is no game. */
export const scoreRoutes: Route[] = [
  get('5.6', '/competitions/#eventId', { who: atEvent }, ({ world, event }) =>
    event.eventType === EEventType.Game ? competitionRecord(world, event) : null,
  ),
  put('5.6', '/competitions/#eventId', { who: eventAdmin, body: competition }, ({ world, body, event, ...who }) => {
    checkActing(world, { ...who, event }, body);
    // Sides are matched by id, so their order in the body is free and other ids are ignored.
    const scoreOf = (side: number) => body.competitors.find(({ id }) => id === side)?.score;
    const [own, opponent] = [scoreOf(OWN_SIDE), scoreOf(OPPONENT)];
    // A score of 0 is valid, so a missing side is told by undefined, not by a falsy value.
    if (event.eventType !== EEventType.Game || own === undefined || opponent === undefined)
      throw badInput('This is no score of a game.');
    event.score = { isOverTime: body.isOverTime, own, opponent };
    return competitionRecord(world, event);
  }),
];
