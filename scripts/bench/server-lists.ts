/*
 * Starts a local server, fills its world with a crowd of events and times a set of list calls for
 * two people, to report the slowest one. benchServerLists signs each person in, has listsOf write
 * the paths for that user, has timeOf measure them and keeps the largest median. The requests go
 * one after the other, so none competes with another for the server.
 */
import { startServer } from '@server/start';
import { crowd } from '@server/testing/crowd';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER, PLAYER } from '@server/world/people';
import { median } from './median';
import { type Line, ms } from './report';

const EVENTS = 5000;
const ROUNDS = 9;

const PEOPLE = [
  ['organiser@quorvel.test', ORGANISER],
  ['player@quorvel.test', PLAYER],
] as const;

/** The lists that grow with the events, or are picked from what does. */
function listsOf(userId: number, eventId: number): string[] {
  // getMonth counts from 0, hence the 1 added: in March it gives 2 and the query says
  // startMonth=3.
  const months = `startYear=${new Date().getFullYear()}&startMonth=${new Date().getMonth() + 1}`;
  const nearby = 'latitude=34.05&longitude=-118.24&distance=50';
  return [
    `5.6/events?${nearby}`,
    `5.6/events/recommend?${nearby}`,
    `5.6/groups/${KICKERS}/events?includePrivate=true`,
    `5.6/groups/${KICKERS}/members/${memberIdOf(KICKERS, userId)}/events?includePrivate=true`,
    `6/users/${userId}/events`,
    `5.6/users/${userId}/groups/all/events?${months}`,
    `5.6/users/${userId}/rsvps/all/events?${months}`,
    `5.5/events/${eventId}/rsvps`,
    `6.0/events/${eventId}/comments`,
    `1.1/Calendar/${KICKERS}/group`,
    `5.5/users/${userId}/payments`,
    `5.5/users/${userId}/products`,
  ];
}

async function timeOf(address: string, token: string): Promise<number> {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const began = performance.now();
    const reply = await fetch(address, { headers: { Authorization: `Bearer ${token}` } });
    // The body is read to its end before the clock stops, so the figure covers the whole answer
    // and not just its headers.
    await reply.arrayBuffer();
    if (!reply.ok) throw new Error(`${address} answered ${reply.status}.`);
    times.push(performance.now() - began);
  }
  return median(times);
}

/** The line of the report that tells how long the local server takes for its slowest list in a large community. */
export async function benchServerLists(): Promise<Line[]> {
  const server = await startServer();
  try {
    const world = await server.hooks.world();
    crowd(world, EVENTS);
    const eventId = world.events.find(({ groupId }) => groupId === KICKERS)?.id ?? 0;
    let slowest = { list: '', time: 0 };
    for (const [email, userId] of PEOPLE) {
      const { access_token: token } = await server.hooks.signIn(email);
      for (const list of listsOf(userId, eventId)) {
        const time = await timeOf(`${server.url}/api/v${list}`, token);
        if (time > slowest.time) slowest = { list, time };
      }
    }
    // The query is cut off for the report: a list that begins `5.6/events?latitude` is shown as
    // `v5.6/events`.
    return [
      [
        'slowest list of the server',
        `${ms(slowest.time)} at ${EVENTS} events`,
        `under 50 ms; it is v${slowest.list.split('?')[0]}`,
      ],
    ];
  } finally {
    // Runs on failure too, as timeOf throws when a list answers with an error status.
    await server.stop();
  }
}
