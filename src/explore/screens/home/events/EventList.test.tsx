// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, screen, waitFor, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { EventInfo } from '@/events/records';
import { EEventType, ERSVPStatus } from '@/foundation/enums';
import * as http from '@/foundation/http/send';
import { navigationRef } from '@/foundation/navigation/router';
import { getWebURL } from '@/foundation/settings';
import { action } from '@/foundation/store/actions';
import { shareText } from '@/platform/share';
import {
  back,
  control,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  stopClock,
} from '@/shell/testing/open-app';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { UserService } from '@/user/service';

// The page is needed as it is, since the list is tested through the whole app and not on its own.
vi.unmock('../HomeScreenContainer');
// Stands in for the platform's share dialog, so that a test can read the text that would be
// shared.
vi.mock('@/platform/share', () => ({ shareText: vi.fn() }));

/**
 * Leaves the value of isPast open, so it matches requests for upcoming and for past events alike.
 */
const OWN_EVENTS = /\/users\/\d+\/events\?isPast/;
/**
 * The texts that tell a user there is nothing to see, which must not appear while a list is still
 * being read or has failed.
 */
const NOTHING_HERE = /^No upcoming events$|^Build your community$/;

/**
 * The fields in more come last and replace whole defaults, schedule included. Times are in UTC and
 * shown in the zone of the event, and the year 2090 keeps the events in the future. The four
 * counts differ, so a text shows which one it was made from.
 */
const event = (id: number, title: string, more: object = {}, onStart = '2090-03-12T18:00:00') =>
  ({
    id,
    title,
    eventType: EEventType.PublicEvent,
    group: { name: 'Reds', slug: 'reds' },
    options: {},
    schedule: { onStart, onEnd: onStart, timeZone: 'America/Los_Angeles' },
    rsvpsSummary: { going: 3, notGoing: 1, none: 2, waiting: 4 },
    ...more,
  }) as EventInfo;

const nextReply = (...items: EventInfo[]) => testServer.answer(OWN_EVENTS, { items, metaData: { hasNextPage: false } });
/**
 * Climbs from the title to the nearest element that can take focus, which is the card, so its
 * textContent covers the whole row.
 */
const rowOf = async (title: string) => (await screen.findByText(title)).closest('[tabindex]') as HTMLElement;
const paramsOnShow = () => navigationRef.getCurrentRoute()?.params;

beforeEach(resetTestData);

test('at the start the list is asked for right after the profile, and no call is made twice', async () => {
  // What the page does five seconds later is no part of the start.
  stopClock();
  // The order in which calls leave the app: they reach the server in any.
  const sent = vi.spyOn(http, 'send');
  await openAppAs('organiser');
  expect(screen.getAllByTestId('home-event')).not.toEqual([]);
  const paths = sent.mock.calls.map(([{ url }]) => new URL(url).pathname);
  // The request for the events has to be the very next one after that for the current user;
  // anything sent in between would delay the list.
  expect(paths[paths.findIndex((path) => path.endsWith('/users/current')) + 1]).toMatch(/v6\/users\/\d+\/events$/);
  const calls = testServer.calls().map(({ method, path }) => `${method} ${path}`);
  // A Set drops repeats, so the two sides differ as soon as one method and path was called twice.
  expect(calls).toEqual([...new Set(calls)]);
  sent.mockRestore();
});

test('events stand under the month of their own zone, in the order of the reply', async () => {
  // 06:30 UTC on 1 April is 11:30 PM on 31 March in Los Angeles, so the first event belongs to
  // March. Early bird, on 12 March, joins the same month but stays behind it, as the reply's order
  // is kept within a month.
  nextReply(
    event(1, 'Late kick-off', {}, '2090-04-01T06:30:00'),
    event(2, 'Spring cup', {}, '2090-04-02T18:00:00'),
    event(3, 'Early bird'),
  );
  await openAppAs('player');
  await screen.findByText('Early bird');
  expect(screen.getAllByText(/ 2090$|^Late|^Spring|^Early/).map(({ textContent }) => textContent)).toEqual([
    'March 2090',
    'Late kick-off',
    'Early bird',
    'April 2090',
    'Spring cup',
  ]);
  // textContent has no gaps between elements: 31 and FRI come from the day column, and the second
  // FRI opens the date text.
  expect((await rowOf('Late kick-off')).textContent).toContain('31FRIFRI, 31 MAR 11:30 PM');
});

test('a row tells who comes and what the user has answered', async () => {
  const going = { rsvpStatus: ERSVPStatus.Going };
  // The index of a row is also its event's id and the number in its title. A public event leaves
  // out the 2 without an answer, a participant limit brings in the 4 waiting, and a group event
  // names the 2 who have not replied. A cancelled event says so even to a user who is going.
  const rows: [object, string][] = [
    [{}, 'Reds3 Going ・ 1 Not Going Going?'],
    [{ options: { hasParticipantLimit: true }, ...going }, '1 Not Going ・ 4 WaitlistYou are going'],
    [{ eventType: EEventType.GroupEvent, rsvpStatus: ERSVPStatus.NotGoing }, "・ 2 Not RepliedYou're not going."],
    [{ isCanceled: true, ...going }, 'Not Going Event is cancelled'],
    [{ eventType: EEventType.Game }, 'vs. Row 4'],
  ];
  nextReply(...rows.map(([more], id) => event(id, `Row ${id}`, more)));
  await openAppAs('player');
  for (const [id, [, text]] of rows.entries()) expect((await rowOf(`Row ${id}`)).textContent).toContain(text);

  await press("You're not going. Row 2");
  await standsOn('EventPage');
  expect(paramsOnShow()).toMatchObject({ eventInfo: { id: 2 } });
});

test('nobody is asked to come to an event that has begun', async () => {
  // Started in 2020 and ending in 2090, so the event is running: it still counts as upcoming but
  // can no longer be answered.
  const begun = { onStart: '2020-03-07T17:00:00', onEnd: '2090-03-08T17:00:00', timeZone: 'America/Los_Angeles' };
  nextReply(event(1, 'Spring cup', { schedule: begun }));
  await openAppAs('player');
  expect((await rowOf('Spring cup')).textContent).toContain('This event has begun');
  await seesNo('Going?');

  // The nearby events must follow the same rule. The server's own events are changed in place, and
  // the empty reply on return makes the page fall back to them.
  const { events } = await testServer.world();
  for (const { schedule } of events) Object.assign(schedule, begun);
  await open('Settings');
  nextReply();
  await back();
  await sees('Happening near you');
  await seesNo('Going?');
});

test("a row shows the answer that was just given on the event's page", async () => {
  nextReply(event(1, 'Spring cup'));
  await openAppAs('player');
  await press('Going? Spring cup');
  await standsOn('EventPage');
  // The answer is not given on the event's page here; it arrives with the reply that the list gets
  // on return.
  nextReply(event(1, 'Spring cup', { rsvpStatus: ERSVPStatus.Going }));
  await back();
  // It is no button: a press on it opens the event, like any other on the row.
  await press(await sees('You are going'));
  await standsOn('EventPage');
});

test('the upcoming events stay until the past ones have come', async () => {
  nextReply(event(1, 'Spring cup'));
  await openAppAs('player');
  // Holds back the reply for past events. Waiting for reached makes sure the request is out before
  // the old rows are checked.
  const past = testServer.hold('isPast=true');
  await press('Upcoming');
  await press('Past');
  await past.reached;
  await sees('Spring cup');
  // The button already reads "Past" while the rows below are still the upcoming ones, and the
  // spinner bridges the two.
  const sign = within(control('Past'));
  sign.getByLabelText('Loading');
  past.release();
  await seesNo('Spring cup');
  await seesNo('Going?');
  expect(sign.queryByLabelText('Loading')).toBeNull();
});

test('the list is read again with the profile, and stays when that fails', async () => {
  nextReply(event(1, 'Spring cup'));
  const { store } = await openAppAs('player');
  await screen.findByText('Spring cup');

  // The first reply is on show by now, so this failure hits the second reading, which the new
  // profile sets off. The message must come in addition to the old rows, not in their place.
  testServer.fail(OWN_EVENTS);
  const profile = await UserService.getProfile();
  act(() => void store.dispatch(action(GET_PROFILE_SUCCESS, { payload: { profile } })));
  await screen.findByText('The list could not be refreshed.');
  screen.getByText('Spring cup');
});

test('without events of their own, users see those nearby', async () => {
  // Without earlier answers in the test data, a nearby event still asks "Going?".
  (await testServer.world()).rsvps = [];
  nextReply();
  const { store } = await openAppAs('player');
  await screen.findByText('Happening near you');
  // The first ones may be running.
  const { id, title } = store.getState().event.items.at(-1) as EventInfo;
  // Once the event is there, its page has dealt with the wish to confirm.
  testServer.hold(/\/events\/\d+$/);
  await press(`Going? ${title}`);
  await standsOn('EventPage');
  expect(paramsOnShow()).toMatchObject({ eventInfo: { id }, openModalConfirm: true });
});

test('a nearby event tells the answer that was just given', async () => {
  (await testServer.world()).rsvps = [];
  nextReply();
  await openAppAs('player');
  await press(screen.getAllByText('Going?')[0] as HTMLElement);
  await press('Confirm');
  await sees('You are going.');
  // The user's own list stays empty on return, so the nearby events are shown again, now with the
  // answer. A press then opens the page without the wish to confirm, as there is nothing left to
  // confirm.
  nextReply();
  await back();
  await press(/^You are going /);
  await standsOn('EventPage');
  expect(paramsOnShow()).not.toHaveProperty('openModalConfirm');
});

test('nearby events stay while they are read again, and until the user comes back with one of their own', async () => {
  nextReply();
  await openAppAs('player');
  // Leaving for Settings and coming back makes the page read its events again. The reply must be
  // in place before the return.
  const returnWith = async (...events: EventInfo[]) => {
    await open('Settings');
    nextReply(...events);
    await back();
  };
  const reading = testServer.hold('/events/recommend');
  await returnWith();
  await reading.reached;
  await sees('Happening near you');
  // Set before the held call is released, so that this reading ends in an error while the earlier
  // nearby events are on show.
  testServer.fail('/events/recommend');
  reading.release();
  await sees('The list could not be refreshed.');
  await sees('Happening near you');

  await returnWith(event(1, 'Spring cup'));
  await sees('Spring cup');
  await seesNo('Happening near you');
});

test('who has no past events reads that, whatever is to come nearby', async () => {
  nextReply();
  await openAppAs('player');
  await sees('Happening near you');
  // This reply is for the past events. The nearby ones are already loaded, and they must not fill
  // in for an empty past.
  nextReply();
  await press('Upcoming');
  await press('Past');
  await sees('No past events');
  await seesNo('Happening near you');
});

test('who joins a first group finds its events, and not the news that there are none', async () => {
  Object.assign(await testServer.world(), { events: [], members: [], memberships: [] });
  await openAppAs('player');
  await sees('Communities & groups near you');
  // Held before the user joins, to look at the moment between joining and the arrival of the
  // group's events. Neither of the texts for an empty list may flash up then.
  const reading = testServer.hold(OWN_EVENTS);
  nextReply(event(1, 'Spring cup'));
  await press('Join Silver Lake Sunday Kickers');
  await reading.reached;
  await seesNo(NOTHING_HERE);
  reading.release();
  await sees('Spring cup');
});

test.each([
  ['their own', OWN_EVENTS],
  ['those nearby', '/events/recommend'],
])('nobody hears that there are no events when %s could not be read', async (_which, call) => {
  (await testServer.world()).events = [];
  testServer.fail(call);
  await openAppAs('player');
  await screen.findByText('Try again');
  expect(screen.queryByText(NOTHING_HERE)).toBeNull();

  // The second attempt succeeds and really finds no events, so the text for an empty list is right
  // this time.
  await press('Try again');
  await sees('No upcoming events');
});

test('only who has no groups, in an area without any, hears that there are no communities', async () => {
  const world = await testServer.world();
  Object.assign(world, { events: [], members: [], memberships: [] });
  await openAppAs('player');
  await sees('Communities & groups near you');
  // The first user had no groups but some nearby, and was offered those. Now the area is empty
  // too, and the app is opened again for another user.
  Object.assign(world, { groups: [], boards: [] });
  await openAppAs('parent');
  await sees(/^There are no sports communities/);
  await press(/^Start a group to teach/);
  await standsOn('CreateGroupStepOne');
});

async function shareEvent(more?: object) {
  // Two events are listed, so that sharing must pick the one whose button was pressed, id 7, and
  // not simply the first.
  nextReply(event(1, 'Early bird'), event(7, 'Spring cup', more));
  await openAppAs('player');
  await press('Share Spring cup');
  await screen.findByText('Copy Link');
}

test('an event that is not public is shared by its link only', async () => {
  // For a group event the choices of chat and board are missing. The link is built from the
  // group's slug and the event's id: /reds/events/7.
  await shareEvent({ eventType: EEventType.GroupEvent });
  expect(screen.queryByText(/^Share to/)).toBeNull();
  await press('More');
  await waitFor(() => {
    expect(shareText).toHaveBeenCalledWith(
      `Join me at Spring cup. Register on QUORVEL - the No.1 app for the real-time source for your local sports community.\n\nSpring cup\n\n${getWebURL()}/reds/events/7`,
    );
  });
});

test.each([
  [['Share to Chat'], 'SelectChat'],
  [['Share to Board', 'Start Posting'], 'CreatePost'],
] as const)('a public event is shared by %j', async (buttons, route) => {
  await shareEvent();
  for (const button of buttons) await press(button);
  await standsOn(route);
  expect(paramsOnShow()).toMatchObject({ event: { id: 7 } });
});
