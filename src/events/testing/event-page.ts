/*
 * Sets up and drives the event page in tests. `prepareEvents` has to run first, since it fills the
 * shared `world` and `pickup` that the other helpers use. A test then changes the world if it
 * needs to, opens the page with `visit` and presses its buttons.
 */
import { testServer } from '@server/testing/server';
import type { StoredEvent, StoredRsvp } from '@server/world/events';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { PLAYER } from '@server/world/people';
import { newId, type World } from '@server/world/world';
import type { ERSVPStatus } from '@/foundation/enums';
import { open, openAppAs, press, resetTestData } from '@/shell/testing/open-app';

export const FAILED = 'The request cannot be completed at this time. Please try again later';
/**
 * Matches a request written as method and path that creates or changes an answer; reading the
 * answers with GET does not match.
 */
export const ANSWERING = /^(POST|PUT) .*\/rsvps/;

/**
 * Assigned anew before each test, so read it inside a test and not while a module loads.
 */
export let world: World;
/** Of the player's group, paid by card or in cash. The player has not answered it. */
export let pickup: StoredEvent;

/** Before each test: the sample community, in which the player has answered and paid nothing. */
export async function prepareEvents() {
  // The reset must come before the world is fetched, or the event and the filters below would
  // belong to the old data.
  await resetTestData();
  world = await testServer.world();
  pickup = nextWeeks('After-work pickup');
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== PLAYER);
  world.payments = world.payments.filter(({ userId }) => userId !== PLAYER);
}

/**
 * Several events may share a title; the last one stored is taken. A wrong title throws here
 * instead of failing later on the page.
 */
export function nextWeeks(title: string): StoredEvent {
  const event = world.events.findLast((one) => one.title === title);
  if (!event) throw new Error(`There is no event "${title}".`);
  return event;
}

/**
 * The default event is looked up at each call, so it is the `pickup` of the current test.
 */
export async function visit(person: string, { id }: Pick<StoredEvent, 'id'> = pickup, openModalConfirm = false) {
  const app = await openAppAs(person);
  await open('EventPage', { eventInfo: { id }, openModalConfirm });
  return app;
}

export async function confirmGoing(button = 'Going?') {
  await press(button);
  await press('Confirm');
}

/**
 * Adds the answer to the world without a request, so a page that is already open does not hear of
 * it. A second call adds another answer and does not replace the first.
 */
export function hasAnswered(
  rsvpStatus: ERSVPStatus,
  whose: Pick<StoredRsvp, 'userId' | 'memberId'> = { userId: PLAYER, memberId: memberIdOf(KICKERS, PLAYER) },
  event = pickup,
) {
  world.rsvps.push({
    ...whose,
    id: newId(world),
    eventId: event.id,
    rsvpStatus,
    guests: 0,
    orderStatus: 'None',
    onCreated: '',
    onUpdated: '',
  });
}
