// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { ORGANISER, PLAYER } from '@server/world/people';
import { fireEvent, screen } from '@testing-library/react';
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { EEventType, ERSVPStatus, EYouthGroup } from '@/foundation/enums';
import { signInAs } from '@/foundation/http/testing/calls';
import { getYouthLabel } from '@/foundation/labels/youth-years';
import { isoTimeToTimeObj } from '@/foundation/time/zones';
import { GroupService } from '@/groups/service';
import {
  back,
  control,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '@/shell/testing/open-app';
import { returnToApp } from '@/user/testing/phone';
import type { EventInfo } from '../../records';
import { EventService } from '../../service';
import { draft, limitedTo } from '../../testing/draft';

const GENERAL_FAILURE = /request cannot be completed/;
const FEE_ROW = /^Registration Fee,/;
/**
 * The year lies far behind the clock set for these tests, so the event is listed among the past
 * ones.
 */
const LONG_AGO = { ...draft().schedule, onStart: '2020-07-06T18:00:00.000Z', onEnd: '2020-07-06T20:00:00.000Z' };

/**
 * Reads the event back after creating it, so the tests work with the stored record and not with
 * the draft that was sent.
 */
const newEvent = async (changes?: Parameters<typeof draft>[0]) =>
  EventService.getEventById(await EventService.createEvent(draft(changes)));

/**
 * The editor gets the event as it stands now. Whatever a test changes on the server afterwards
 * counts as done by somebody else meanwhile.
 */
async function edit(eventId: number) {
  await open('EditEvent', { eventId, currentEvent: await EventService.getEventById(eventId) });
}

/** Types into the date picker of a field, bit by bit. */
async function pick(name: RegExp, ...values: string[]) {
  // Each value fires its own change before Done is pressed, so the form passes through the
  // half-typed times as well.
  await press(name);
  for (const value of values) fireEvent.change(await screen.findByLabelText('Date'), { target: { value } });
  await press('Done');
}

/** What the clocks of Los Angeles will show then. */
const inMinutes = (minutes: number) =>
  isoTimeToTimeObj(dayjs().add(minutes, 'minute').toISOString(), 'America/Los_Angeles').toISOString();
/**
 * Cuts an ISO time down to what the date field takes: 2027-06-09T12:40:00.000Z becomes
 * 2027-06-09T12:40.
 */
const asTyped = (time: string) => time.slice(0, 16);
const startThere = ({ schedule }: EventInfo) =>
  asTyped(isoTimeToTimeObj(schedule.onStart, schedule.timeZone).toISOString());

/**
 * A game is created in one step, and the copied event fills the form, so a test can press Create
 * without typing the basics.
 */
async function openCopyOfGame() {
  const copyEvent = await newEvent({ eventType: EEventType.Game });
  await open('CreateEventStepOne', { groupId: KICKERS, eventType: EEventType.Game, copyEvent });
}

// At noon in Los Angeles, so that no start a few minutes or hours from now meets midnight or a change of the clocks.
beforeEach(async () => {
  // Fake timers are not switched on, so only the date is set. Timers go on running, and the
  // queries that wait for the page still work.
  vi.setSystemTime('2027-06-09T19:00:00Z');
  await resetTestData();
  await openAppAs('organiser');
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a card price is not sent without its fee type, and the form outlasts the failure', async () => {
  // The fees fail long enough to spoil the first Create, and are back for the second.
  testServer.fail(/\/fees/, 500, undefined, 4);
  await openCopyOfGame();
  const sent = vi.spyOn(EventService, 'createEvent');
  await press(FEE_ROW);
  await type('Amount*', '19.99');
  // A third decimal is not taken: the amount stays at 19.99, which is sent as 1999 below.
  await type('Amount*', '19.999');
  await press('Done');
  await sees('$ 19.99 Card Only');

  await press('Create');
  await sees(GENERAL_FAILURE);
  // The fee id is read before the draft is built, so the failure must leave createEvent untouched.
  expect(sent).not.toHaveBeenCalled();
  await press('Ok');
  await press('Create');
  await standsOn('EventPage');
  const product = sent.mock.lastCall?.[0].product;
  expect(product).toMatchObject({ price: 1999, isPlusFee: false });
  expect(product?.feeId).toBeGreaterThan(0);
});

test('an organiser is promised no income while the fee is not known', async () => {
  await openCopyOfGame();
  // The failure is set once the form is open, so it meets the fee page.
  testServer.fail(/\/fees/);
  await press(FEE_ROW);
  await seesNo('Actual amount you will receive');
  await press('Try again');
  await sees('Actual amount you will receive');
});

test('without a payout account an organiser can collect cash only', async () => {
  // A 404 stands for an organiser who has no payout account yet.
  testServer.fail(/\/account/, 404, undefined, 9);
  await openCopyOfGame();
  await press(FEE_ROW);
  await press(await sees('Just want to collect cash?'));
  await press('Allow card payment');
  await sees(/^We use Stripe/);
  // Cancelling the card explanation leaves the fee page on cash, so the amount typed next needs no
  // account.
  await press('Cancel');
  await type('Amount*', '5');
  await press('Done');
  await sees('$ 5.00 Cash Only');
});

test('a past event is copied through both steps, also when the group cannot be read', async () => {
  // The photo is borrowed from an event of the test world, because the first step refuses a public
  // event without one.
  const { photo } = (await testServer.world()).events[0] ?? {};
  await newEvent({ schedule: LONG_AGO, photo });
  // With the group unread, the second step gets null for its details and has to start from the
  // copied event.
  vi.spyOn(GroupService, 'getGroupById').mockRejectedValue(new Error('Network Error'));
  const sent = vi.spyOn(EventService, 'createEvent');

  await open('ChooseEventType', { groupId: KICKERS });
  await press(/^Copy Event/);
  await press(/^Mon, 6 Jul 6:00 PM.*Night game/);
  await press('Next');
  // A look at the second step leaves no draft behind.
  await standsOn('CreateEventStepTwo');
  // Two steps back lead to the list without a question, because an audience that was only looked
  // at is not reported to the first step.
  await back();
  await back();
  await standsOn('CopyEventList');
  await press(/^Mon, 6 Jul 6:00 PM.*Night game/);
  await press('Next');
  await press('Age*, Adult');
  await press('Youth');
  await standsOn('YouthSelect');
  // A new event opens the page with no age band ticked, even though Youth was chosen, so there is
  // nothing to confirm yet.
  expect(isEnabled('Done')).toBe(false);
  for (const band of [EYouthGroup.U12, EYouthGroup.Toddler, EYouthGroup.U16])
    await press(getYouthLabel(band, new Date().getFullYear()));
  // Ticked bands are a draft of their own. Cancelling the question stays on the page with the
  // ticks in place.
  await back();
  await sees('Discard this draft?');
  await press('Cancel');
  await press('Done');
  // What was chosen outlasts a look at the first step.
  await back();
  // The first step hands the kept audience back, so Create can be pressed at once.
  await press('Next');
  await press('Create');
  await standsOn('EventPage');
  // The host was never picked, so the creator stands in. Arrays are compared in order: U16 comes
  // first although it was ticked last, so the order of ticking is not what is sent.
  expect(sent.mock.lastCall?.[0]).toMatchObject({
    hostId: ORGANISER,
    sportId: 1,
    filters: { ageGroup: 'Youth', youthGroups: ['U16', 'U12', 'Toddler'] },
  });
});

test('a start that passes while the form is open is refused in words', async () => {
  await openCopyOfGame();
  await seesNo(/in the past/);
  // The start is a time at the event's place, which may be a day behind.
  vi.setSystemTime(dayjs().add(9, 'day').toDate());
  // Moving the clock alone tells the form nothing; the return to the app is what makes it look at
  // the time again.
  await returnToApp();
  await sees('An event can’t be created in the past.');
  expect(isEnabled('Create')).toBe(false);
});

test('the events to copy show a failure, not an empty list, when the membership cannot be read', async () => {
  await newEvent({ schedule: LONG_AGO });
  // Only the membership request fails. An empty list here would wrongly say that there are no past
  // events.
  testServer.fail(/^GET .*\/members/);
  await open('CopyEventList', { groupId: KICKERS });
  await sees(GENERAL_FAILURE);
  // Trying again must repeat the membership request, since the events cannot be asked for without
  // the member's id.
  await press('Try again');
  await sees('Night game');
});

test('the fee stays shut while it is not known who is going', async () => {
  const { id } = await newEvent();
  // The failures last through the first press on the fee row, which stays on the editor. The next
  // press asks again and opens the fee.
  testServer.fail(new RegExp(`/events/${id}/rsvps`), 500, undefined, 2);
  await edit(id);
  await press(FEE_ROW);
  await sees(GENERAL_FAILURE);
  await press('Ok');
  await standsOn('EditEvent');
  await press(FEE_ROW);
  await standsOn('Fee');
});

test('an edit is saved only after a change, and a new start takes the end along', async () => {
  const { id } = await newEvent();
  await edit(id);
  expect(isEnabled('Save')).toBe(false);
  // The event lasts two hours, so a start at 9:15 AM moves the end to 11:15 AM.
  await pick(/^Start\*/, '2030-07-06T09:15');
  await sees('Sat, 6 Jul 11:15 AM');

  // The first save fails when it reads the event again, before any update is sent. The typed title
  // must survive that.
  testServer.fail(new RegExp(`/events/${id}$`), 500);
  await type('Event Title*', 'Morning game');
  await press('Save');
  await press('Ok');
  expect(field('Event Title*').value).toBe('Morning game');
  await press('Save');
  await standsOn('EventPage');
  // Stored times are in UTC: 9:15 AM in Los Angeles in July is 16:15.
  expect(await EventService.getEventById(id)).toMatchObject({
    title: 'Morning game',
    schedule: { onStart: '2030-07-06T16:15:00', onEnd: '2030-07-06T18:15:00' },
  });
});

test('a start that is typed bit by bit moves end and deadline only as far as its last value asks', async () => {
  await openCopyOfGame();
  await press('Registration Deadline');
  const atOnce = asTyped(inMinutes(40));
  // The start passes through 12:40 PM today and 6 PM before it ends at 10 AM. End and deadline
  // must follow the last value only: two hours later is noon, one hour earlier is 9 AM.
  await pick(/^Start\*/, atOnce, '2130-07-07T18:00', '2130-07-07T10:00');
  await sees('Fri, 7 Jul 12:00 PM');
  await sees('Fri, 7 Jul 9:00 AM');
  await pick(/^Must Register by/, '2130-07-05T20:00');
  // The half-typed start lies before the chosen deadline, the final one after it. The deadline
  // must therefore stay at 5 July, 8 PM.
  await pick(/^Start\*/, atOnce, '2130-07-08T10:00');
  await sees('Wed, 5 Jul 8:00 PM');

  // With a start 40 minutes away, a deadline one hour before it has already passed. The button
  // stays enabled, and the refusal comes as an alert.
  await pick(/^Start\*/, atOnce);
  await press('Create');
  await sees(/give others at least an hour/);
  await standsOn('CreateEventStepOne');
});

test('what is still ahead where an event takes place is so for an organiser abroad too', async () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  onTestFinished(() => void vi.unstubAllEnvs());
  await openCopyOfGame();
  // Four hours from noon is 4 PM in Los Angeles, while the clock in Berlin already shows 9 PM.
  // Measured by the phone's clock, this start would be in the past.
  const soon = asTyped(inMinutes(240));
  await pick(/^Start\*/, soon);
  await press('Create');
  await standsOn('EventPage');
  // The event just created is the last one in the server's world.
  const id = (await testServer.world()).events.at(-1)?.id ?? 0;
  expect(startThere(await EventService.getEventById(id))).toBe(soon);
  await edit(id);
  await press('Registration Deadline');
  await sees(/^Must Register by/);
});

test('a game is put off on its own evening, and a look at its limit leaves that alone', async () => {
  // The game starts at 12:20 PM, and its registration closed at 11:20 AM, so the deadline has
  // passed before the editor opens.
  const { id } = await newEvent({
    schedule: { ...draft().schedule, onStart: inMinutes(20), onEnd: inMinutes(140) },
    options: { ...limitedTo(60), hasRegistrationDeadLine: true, rsvpDeadLine: inMinutes(-40) },
  });
  await edit(id);
  // Opening the limit and pressing Done without a choice must not replace the stored 60.
  await press(/^Max Participants/);
  await press('Done');
  // A start at 12:50 PM is less than an hour away. That is no obstacle here, unlike for a new
  // event with a deadline.
  const later = asTyped(inMinutes(50));
  await pick(/^Start\*/, later);
  await press('Save');
  await standsOn('EventPage');
  const saved = await EventService.getEventById(id);
  expect([startThere(saved), saved.options.participantLimit]).toEqual([later, 60]);
});

test('a fee that meets a new participant is given up, and the rest of the edit is saved', async () => {
  const { id } = await newEvent();
  await edit(id);
  await type('Event Title*', 'Morning game');
  await press(FEE_ROW);
  await type('Amount*', '5');
  await press('Done');
  // The player joins after the editor has opened and the fee has been typed, so only the check
  // made on save can notice it.
  await signInAs('player');
  await EventService.createRsvpByUser(PLAYER, id, ERSVPStatus.Going, 0);
  await signInAs('organiser');
  await press('Save');
  await sees('Fee cannot be changed when there are participants.');
  await press('Ok');
  // The first save has put the old fee back into the form, so this one sends the title alone.
  await press('Save');
  await standsOn('EventPage');
  expect(await EventService.getEventById(id)).toMatchObject({ title: 'Morning game', paymentType: 'Free' });
});

test('an edit leaves what another admin has changed meanwhile, and counts as saved when its reply is lost', async () => {
  const { id } = await newEvent();
  await edit(id);
  const moved = { ...draft().schedule, onStart: '2030-07-07T18:00:00.000Z', onEnd: '2030-07-07T20:00:00.000Z' };
  // Stands for the other admin, who changes the title and the time while the editor is open.
  await EventService.updateEvent(id, draft({ title: 'Sunday game', schedule: moved }));
  await type('Location Details*', 'Gate 5');
  // The server carries out the update, but its reply never arrives. The editor must still go on to
  // the event page.
  testServer.loseAnswer(/^PUT /);
  await press('Save');
  await standsOn('EventPage');
  // The title and the time come from the other admin, the location details from this edit. Sunday
  // 6 PM in Los Angeles is 01:00 UTC on Monday.
  expect(await EventService.getEventById(id)).toMatchObject({
    title: 'Sunday game',
    schedule: { onStart: '2030-07-08T01:00:00', onEnd: '2030-07-08T03:00:00', locationDetails: 'Gate 5' },
  });
});

test('an edit of an event that is gone says so, and keeps what was typed', async () => {
  const { id } = await newEvent();
  await edit(id);
  await type('Location Details*', 'Gate 5');
  const world = await testServer.world();
  // The event is taken out of the server's data, so reading it again on save fails.
  world.events = world.events.filter((event) => event.id !== id);
  await press('Save');
  await sees('This is no longer available.');
  await press('Ok');
  expect(field('Location Details*').value).toBe('Gate 5');
});

test('the new time of another admin is no draft of who takes it over', async () => {
  const { id } = await newEvent();
  await edit(id);
  const moved = { ...draft().schedule, onStart: '2030-07-07T18:00:00.000Z', onEnd: '2030-07-07T20:00:00.000Z' };
  await EventService.updateEvent(id, draft({ schedule: moved }));
  await pick(/^Start\*/, '2030-07-06T20:00');
  await press('Save');
  await press('Use the new time');
  // Taking the new time over sets both the saved state and the values, so nothing is left to
  // discard and no question comes up.
  await back();
  await standsOn('HomeScreen');
});

// Each row holds the choice and the stored UTC times it leads to. The user's 8 PM on 6 July is
// 03:00 on the 7th; the other admin's 6 PM on 7 July is 01:00 on the 8th.
test.each([
  ['Save my time', '2030-07-07T03:00:00', '2030-07-07T05:00:00'],
  ['Use the new time', '2030-07-08T01:00:00', '2030-07-08T03:00:00'],
])('who edits a time that another admin has changed meanwhile is asked: %s', async (choice, onStart, onEnd) => {
  const { id } = await newEvent();
  await edit(id);
  const moved = { ...draft().schedule, onStart: '2030-07-07T18:00:00.000Z', onEnd: '2030-07-07T20:00:00.000Z' };
  await EventService.updateEvent(id, draft({ schedule: moved }));
  await type('Location Details*', 'Gate 5');
  await pick(/^Start\*/, '2030-07-06T20:00');
  await press('Save');
  await sees('Meanwhile this event was set to Sun, 7 Jul 6:00 PM - Sun, 7 Jul 8:00 PM.');
  await press(choice);
  // Keeping one's own time submits by itself, while taking the new one only fills the form and
  // needs another save.
  if (choice === 'Use the new time') await press('Save');
  await standsOn('EventPage');
  expect((await EventService.getEventById(id)).schedule).toMatchObject({ onStart, onEnd, locationDetails: 'Gate 5' });
});

test('a host is searched among the admins, and one who is ruled out is not handed back', async () => {
  const [owner, other] = (await GroupService.getAdminsForGroup(KICKERS)).items;
  if (!owner || !other) throw new Error('The group needs two admins.');
  const setHost = vi.fn();
  // The owner is still listed although ruled out; the refusal comes only on saving.
  await open('ChangeHost', { groupId: KICKERS, setHost, noPicks: [owner.id] });
  expect(isEnabled('Save')).toBe(false);
  await press(owner.fullName);
  await press('Save');
  await sees(/can't list the same coach twice/);
  await press('Ok');

  // The capitals show that the search ignores case. It also filters out the owner, whose row can
  // no longer be found.
  await type('Search', other.lastName.toUpperCase());
  await press(other.fullName);
  expect(() => control(owner.fullName)).toThrow();
  await press('Save');
  await standsOn('HomeScreen');
  const { id: memberId, userId: id, firstName, lastName } = other;
  // Comparing all calls proves that setHost ran once only, and not for the refused owner. In what
  // it gets, id is the user's id, and the id of the admin entry becomes memberId.
  expect(setHost.mock.calls).toEqual([[{ id, memberId, firstName, lastName }]]);
});
