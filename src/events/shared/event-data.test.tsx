// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { PLAYER } from '@server/world/people';
import { act, renderHook, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { ERSVPStatus } from '@/foundation/enums';
import { signInAs } from '@/foundation/http/testing/calls';
import { EventService } from '../service';
import { useEventDetails, useEventRsvps, useUserRsvp } from './event-data';

const { Going, NotGoing } = ERSVPStatus;

// The tests below change the server's data and replies, so each one starts from a reset.
beforeEach(async () => {
  await testServer.reset();
  await signInAs('player');
});

/**
 * Throws instead of returning undefined, so that a world without a fitting event fails with a
 * clear message.
 */
const anEvent = async () => {
  const event = (await testServer.world()).events.findLast(({ groupId }) => groupId === KICKERS);
  if (!event) throw new Error('The group has no event.');
  return event;
};

test('an event stays on show when it cannot be read again', async () => {
  const { id, title } = await anEvent();
  const { result } = renderHook(() => useEventDetails(id));
  expect(result.current[1].loading).toBe(true);
  await waitFor(() => expect(result.current[0]).toMatchObject({ id, title }));

  // Set only after the first load has succeeded, so that there is an event to keep when the
  // refresh fails.
  testServer.fail(`/events/${id}`);
  const [, , { refresh }] = result.current;
  await act(refresh);
  expect(result.current[0]).toMatchObject({ title });
  expect(result.current[1].loading).toBe(false);
});

test('of the answers only those that were asked for are shown', async () => {
  const { id } = await anEvent();
  const { items, metaData } = await EventService.getRsvpsForEvent(id);
  // This reply holds answers of every status the event has, although the hook asks for "Going"
  // only. The hook's own filter must therefore do the sorting out.
  testServer.answer('/rsvps', { items, metaData });
  const { result } = renderHook(() => useEventRsvps(id, Going));
  await waitFor(() => expect(result.current[1]).toEqual(metaData));
  // With a single status in the data, the next check could pass without any filtering.
  expect(new Set(items.map(({ rsvpStatus }) => rsvpStatus)).size).toBeGreaterThan(1);
  expect(result.current[0]).toEqual(items.filter(({ rsvpStatus }) => rsvpStatus === Going));
});

test('a user sees the own answer, and that there is none', async () => {
  const { id } = await anEvent();
  const world = await testServer.world();
  // Without answers of their own the user gets an empty list, which `noResponse` has to report as
  // true after a successful read.
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== PLAYER);
  const { result } = renderHook(() => useUserRsvp(id, PLAYER));
  await waitFor(() => expect(result.current.noResponse).toBe(true));

  await EventService.createRsvpByMember(memberIdOf(KICKERS, PLAYER), id, KICKERS, NotGoing, 0);
  // The hook does not notice the new answer by itself; only `refresh` reads it.
  await act(result.current.refresh);
  expect(result.current).toMatchObject({ noResponse: false, guests: 0, items: [{ status: NotGoing }] });

  testServer.fail('/rsvps');
  await act(result.current.refresh);
  // After a failed read `noResponse` is true although `items` still holds the earlier answer, so
  // the two have to be read together.
  expect(result.current).toMatchObject({ noResponse: true, items: [{ status: NotGoing }] });
});
