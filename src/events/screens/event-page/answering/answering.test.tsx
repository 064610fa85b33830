// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import { fireEvent, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EEventType, EMemberStatus, ERSVPStatus } from '@/foundation/enums';
import { outlast } from '@/foundation/http/testing/calls';
import { allHeard, finishCalls } from '@/foundation/testing/under-way';
import { back, open, openAppAs, pass, press, sees, seesNo, stopClock } from '@/shell/testing/open-app';
import { EventService } from '../../../service';
import {
  ANSWERING,
  confirmGoing,
  FAILED,
  hasAnswered,
  nextWeeks,
  pickup,
  prepareEvents,
  visit,
  world,
} from '../../../testing/event-page';

beforeEach(prepareEvents);
afterEach(() => void vi.restoreAllMocks());

// Two things must hold in turn: the user is told of the failure while the answer is outstanding,
// and the page corrects itself once it arrives, without another press.
test('an answer that arrives after the app has given it up shows by itself', async () => {
  hasAnswered(ERSVPStatus.Going);
  const late = outlast(EventService, 'changeRsvpByMember', ANSWERING);
  await visit('player');
  await press('Not going');
  await sees('Change your status?');
  // The clock stops only when the dialog is on screen. From here time moves by `pass`, which makes
  // the moment of giving up predictable.
  stopClock();
  await press('Ok');
  for (const _pause of ['looks again', 'the dialog comes']) await pass(3000);
  await sees(FAILED);
  late.release();
  await pass(10_000);
  await sees('You are not going.');
});

test('the sheet stays until the page shows the new answer', async () => {
  await visit('player');
  await press('Going?');
  // Set after the sheet has opened, so the page's first reading is not held. The `$` limits it to
  // the event itself and leaves out longer paths below it.
  const reading = testServer.hold(new RegExp(`/events/${pickup.id}$`));
  await press('Confirm');
  await reading.reached;
  // The answer has been given and the page is reading the event again. Closing the sheet at this
  // point would uncover a bar that still shows the old answer.
  await sees('Payment method');

  await finishCalls();
  await seesNo('Payment method');
  await sees('You are going.');
});

test('the page and the row behind it show the new answer also while nothing can be read', async () => {
  hasAnswered(ERSVPStatus.Going);
  await openAppAs('player');
  await open('GroupSchedule', { info: { id: KICKERS } });
  await sees('You are going');
  await open('EventPage', { eventInfo: { id: pickup.id } });
  await press('Not going');
  // The order matters: the answer is held until all reading is cut, so nothing the page reads
  // afterwards can supply the new status. Page and row must take it from the answer itself.
  const sent = testServer.holdAnswer(ANSWERING);
  await press('Ok');
  await sent.reached;
  testServer.cut(/^GET/, 99);
  sent.release();
  await sees('You are not going.');
  await back();
  await seesNo('You are going');
});

// The rows hold functions because a table is built before `beforeEach` runs; a change made
// directly in it would come before the preparation.
test.each<[string, () => unknown]>([
  ['You are going.', () => hasAnswered(ERSVPStatus.Going)],
  ['Event is canceled', () => Object.assign(pickup, { isCanceled: true })],
  ['Are you going?', () => Object.assign(pickup.options, { hasParticipantLimit: true, participantLimit: 1 })],
])('"Going?" from another screen opens no sheet where the bar says "%s"', async (bar, prepare) => {
  prepare();
  await visit('player', pickup, true);
  await sees(bar);
  await seesNo('Confirm');
});

// The same screen is opened again with other event data, so what belonged to the first event could
// survive. One player in the new sheet means that the added guest is gone.
test('a page that is sent to another event takes neither sheet nor guests along', async () => {
  await visit('player', pickup, true);
  await press('Add a guest');
  await open('EventPage', { eventInfo: { id: nextWeeks('Futsal, winner stays on').id } });
  await sees('Going?');
  await seesNo('Confirm');
  await press('Going?');
  await sees(/\(1 players\)/);
});

test("the row behind the page has the new answer also while its list can't be read again", async () => {
  await openAppAs('player');
  await open('GroupSchedule', { info: { id: KICKERS } });
  // Makes sure that the row starts without the answer, so that seeing it at the end proves
  // something.
  await seesNo('You are going');
  await open('EventPage', { eventInfo: { id: pickup.id } });
  await confirmGoing();
  await sees('You are going.');
  // The `\?` matches the list, which is read with a query, but not the reading of a single event.
  // It is cut only after the answer has gone through.
  testServer.cut(/^GET .*\/events\?/, 9);
  await back();
  await sees('You are going');
});

test('a full private event says so, and can be declined', async () => {
  const lesson = nextWeeks('Shooting, one on one');
  Object.assign(lesson.options, { hasParticipantLimit: true, participantLimit: 1 });
  const own = world.rsvps.find(({ eventId, userId }) => eventId === lesson.id && userId === PARENT);
  // At a private event a waiting answer is an open invitation, so the parent may answer, and what
  // stands in the way is only the missing place.
  if (own) own.rsvpStatus = ERSVPStatus.Waiting;
  await visit('parent', lesson);
  await sees('This event is full.');
  await seesNo('Waitlist');
  await press('Not Going');
  await sees('You are not going.');
});

test('a member who is not invited to a private event is offered no answer; who is invited later is', async () => {
  const lesson = nextWeeks('Shooting, one on one');
  const answers = world.rsvps;
  // `filter` makes a new array, so `answers` still contains the parent's invitation. Putting it
  // back further down is what invites the parent.
  world.rsvps = answers.filter(({ eventId, userId }) => eventId !== lesson.id || userId !== PARENT);
  await visit('parent', lesson);
  await sees('By invitation only');
  await seesNo('Going');
  // Leaving for another screen and coming back is what makes the page look again.
  await press('Show the participants');
  world.rsvps = answers;
  await back();
  await seesNo('By invitation only');
});

test('an approved request to join shows when the user returns to the page', async () => {
  const practice = nextWeeks('U10 practice');
  // The first membership only lends its remaining fields; those that matter here are overwritten.
  // The new record goes to the end of the list, where `at(-1)` finds it to approve it.
  world.memberships.push({
    ...(world.memberships[0] as (typeof world.memberships)[0]),
    groupId: practice.groupId,
    memberId: memberIdOf(KICKERS, PLAYER),
    roles: [],
    status: EMemberStatus.Requested,
  });
  await visit('player', practice);
  await sees('Pending');
  const request = world.memberships.at(-1);
  await press('Show the participants');
  if (request) request.status = EMemberStatus.Enabled;
  await back();
  await sees('Not Going');
});

test('a stranger to a group event joins from the bar, and then answers as the new member', async () => {
  await visit('player', nextWeeks('U10 practice'));
  // Counts the participants' photos, which a stranger to the group doesn't get to see and a new
  // member does.
  const faces = () => document.querySelectorAll('img[src*="/user-"]').length;
  expect(faces()).toBe(0);
  await press('Join this group');
  await sees('You are now a member of Eastside United U10');
  await press('Ok');
  expect(faces()).toBeGreaterThan(0);
  await press('Not Going');
  await sees('You are not going.');
  // Comparing the whole list also proves that just one answer was sent, and that it named the
  // member created by joining.
  expect(testServer.calls(ANSWERING).map(({ path }) => path)).toEqual([expect.stringContaining('/members/')]);
});

test('a user who skips joining after it has failed answers as a non-member', async () => {
  await visit('player', nextWeeks('Sunrise trail run'));
  await press('Going?');
  // Only the joining fails, as the pattern ends in `/members`. The answer itself can still go
  // through, and its path has to name the user, since no member came about.
  testServer.fail(/^POST .*\/members$/);
  await press('Join and Next');
  await sees('This request cannot be completed at this time. Please try again later.');
  await press('Ok');
  await press('Skip');
  await press('Confirm');
  await sees('You are going.');
  expect(testServer.calls(ANSWERING).map(({ path }) => path)).toEqual([expect.stringContaining('/users/')]);
});

test('the join prompt of a full event leads to the waitlist when it is skipped, but not when it is dismissed', async () => {
  const run = nextWeeks('Sunrise trail run');
  Object.assign(run.options, { hasParticipantLimit: true, participantLimit: 1 });
  await visit('player', run);
  await press('Waitlist');
  await sees('Join this group');
  // Dismissing the prompt is no decision, so nothing may be sent. Skipping it, further down, is a
  // decision to answer without joining.
  fireEvent.click(screen.getByTestId('test-backdrop'));
  await seesNo('Join this group');
  await allHeard();
  expect(testServer.calls(ANSWERING)).toEqual([]);

  await press('Waitlist');
  await press('Skip');
  await sees('You are on the waitlist.');
});

test('a member whose membership cannot be read is not asked to join', async () => {
  // A group event is where a known stranger would be offered to join. A failed reading must not be
  // taken for that.
  pickup.eventType = EEventType.GroupEvent;
  testServer.fail(/^GET .*\/users\/.*\/members/);
  await visit('player');
  await seesNo('Join this group');
  await press('Try again');
  await sees('Going');
});

test('an admin who finds the last place gone is told, and keeps the answer', async () => {
  const own = { userId: ORGANISER, memberId: memberIdOf(KICKERS, ORGANISER) };
  // Leaves the organiser with one answer only, the declined one added next, so the last check
  // can't be met by another.
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== ORGANISER);
  hasAnswered(ERSVPStatus.NotGoing, own);
  await visit('organiser');
  const sending = testServer.hold(ANSWERING);
  await confirmGoing('Going');
  await sending.reached;
  // The place goes while the answer is under way. The page still saw room when it sent, so it
  // asked for Going and not for the waitlist.
  Object.assign(pickup.options, { hasParticipantLimit: true, participantLimit: 1 });
  sending.release();
  await sees('This event is full.');
  await sees('You are not going.');
});

test.each<[string, () => unknown, string]>([
  ['is canceled', () => Object.assign(pickup, { isCanceled: true }), 'This event is canceled.'],
  ['has begun', () => Object.assign(pickup.schedule, { onStart: '2020-01-01T10:00:00' }), 'RSVP is closed.'],
  [
    'is gone',
    () => {
      // Replaces the list without touching `pickup`, so the page keeps an event that the server no
      // longer has.
      world.events = world.events.filter((event) => event !== pickup);
    },
    'This is no longer available.',
  ],
])('"Not going" to an event that %s by now is refused with that reason', async (_, change, told) => {
  hasAnswered(ERSVPStatus.Going);
  await visit('player');
  await press('Not going');
  // Changed while the dialog is open, so the page still offers "Not going" from what it read
  // before, and the refusal has to come from sending it.
  change();
  await press('Ok');
  await sees(told);
  await press('Ok');
  await seesNo('Not going');
});
