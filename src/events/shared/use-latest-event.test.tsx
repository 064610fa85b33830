// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { answersTo } from '@server/world/events';
import { EASTSIDE } from '@server/world/groups';
import { allMembersOf } from '@server/world/members';
import { PARENT } from '@server/world/people';
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { ERSVPStatus } from '@/foundation/enums';
import type { PagedList } from '@/foundation/http/paged-list';
import { signInAs } from '@/foundation/http/testing/calls';
import type { EventInfo } from '../records';
import { EventService } from '../service';
import { useLatestEvent } from './use-latest-event';

const { Going, NotGoing } = ERSVPStatus;

// The order of the steps is the point of this test: the three lists are read first, then answers
// are given and read singly, and at the end one list is read again. What a row says shows which of
// its reads began later.
test('a row takes what was read of its event after its list, and of the answers that of the person it is for', async () => {
  await testServer.reset();
  await signInAs('parent');
  const world = await testServer.world();
  const { id } = world.events.findLast(({ groupId }) => groupId === EASTSIDE) ?? { id: 0 };
  // Without earlier answers the rows begin undefined, and the counts checked below come from the
  // two answers given here.
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== id);
  const memberCalled = (name: string) =>
    allMembersOf(world, EASTSIDE).find(({ firstName }) => firstName === name)?.id ?? 0;
  const [theo, ada] = [memberCalled('Theo'), memberCalled('Ada')];

  // The result object of the rendered hook stays the same while its `current` follows each render,
  // so the rows can be checked again after every read without a new list.
  const rowIn = async (list: Promise<PagedList<EventInfo> | null>) => {
    const event = (await list)?.items.find((event) => event.id === id);
    if (!event) throw new Error('The list lacks the event.');
    return renderHook(() => useLatestEvent(event)).result;
  };
  const rows = {
    home: await rowIn(EventService.getEventsByUserId(PARENT, false)),
    ofTheo: await rowIn(EventService.getEventsByMemberId(EASTSIDE, theo, true)),
    ofAda: await rowIn(EventService.getEventsByMemberId(EASTSIDE, ada, true)),
  };
  const answers = () => Object.values(rows).map(({ current }) => current.rsvpStatus);
  // The first read brings the event with its summary, the second the answers of the user's family.
  // `act` lets the rows render again before anything is expected of them.
  const readEvent = () => act(() => Promise.all([EventService.getEventById(id), EventService.getRsvp(id, PARENT)]));

  await EventService.createRsvpByMember(ada, id, EASTSIDE, NotGoing, 0);
  await readEvent();
  // Ada's answer is the only one, so the home row takes it. Theo's row stays undefined, because
  // the answer is not his.
  expect(answers()).toEqual([NotGoing, undefined, NotGoing]);
  await EventService.createRsvpByMember(theo, id, EASTSIDE, Going, 0);
  await readEvent();
  // The home row now says Going although Ada is not, while Ada's own row keeps her answer.
  expect(answers()).toEqual([Going, Going, NotGoing]);
  expect(rows.home.current.rsvpsSummary).toMatchObject({ going: 1, notGoing: 1 });

  // An admin changes the answer, and then the list is read.
  for (const answer of answersTo(world, id)) answer.rsvpStatus = NotGoing;
  // The answers were changed in the world directly, so the single reads still hold Theo's Going.
  // Only the new list knows better, and it began after them. The home row has no newer list and
  // stays at Going.
  rows.ofTheo = await rowIn(EventService.getEventsByMemberId(EASTSIDE, theo, true));
  expect(answers()).toEqual([Going, NotGoing, NotGoing]);
});
