// @vitest-environment happy-dom
import { askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { customerOf, DECLINED } from '@server/world/cards';
import { answersTo, peopleGoing, type StoredEvent, type StoredRsvp } from '@server/world/events';
import { EASTSIDE_U12, groupById, KICKERS } from '@server/world/groups';
import { allMembersOf, memberIdOf, membershipOf, membersOf } from '@server/world/members';
import { paymentsFor } from '@server/world/payments';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import { newId, type World } from '@server/world/world';
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import {
  EEventType,
  EGroupPrivacy,
  EMemberStatus,
  EOrderStatus,
  EPaymentProductType,
  EPaymentStatus,
  ERole,
  ERSVPStatus,
  EventPaymentType,
} from '@/foundation/enums';
import type { PagedList } from '@/foundation/http/paged-list';
import { outlast } from '@/foundation/http/testing/calls';
import type { Routes } from '@/foundation/navigation/routes';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import { allHeard, finishCalls } from '@/foundation/testing/under-way';
import type { MemberInfo } from '@/members/records';
import {
  back,
  control,
  isEnabled,
  open,
  openAppAs,
  pass,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  stopClock,
  type,
} from '@/shell/testing/open-app';
import { dispatchCancelEvent } from '../../actions';
import type { EventInfo } from '../../records';
import { EventService } from '../../service';
import { openEvent } from '../../shared/open-event';

const FAILED = 'The request cannot be completed at this time. Please try again later';
const IN_DOUBT = /your card may have been charged/;
const OWN_ANSWERS = /^GET .*\/users\/\d+\/events\/\d+\/rsvps/;
const ANSWERING = /^(POST|PUT) .*\/rsvps/;

let world: World;
/** Of the player's group, paid by card or in cash. The player has not answered it. */
let pickup: StoredEvent;

function nextWeeks(title: string): StoredEvent {
  const event = world.events.findLast((one) => one.title === title);
  if (!event) throw new Error(`There is no event "${title}".`);
  return event;
}

async function visit(person: string, { id }: Pick<StoredEvent, 'id'> = pickup, openModalConfirm = false) {
  const app = await openAppAs(person);
  await open('EventPage', { eventInfo: { id }, openModalConfirm });
  return app;
}

async function confirmGoing(button = 'Going?') {
  await press(button);
  await press('Confirm');
}

function hasAnswered(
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

const charges = () =>
  paymentsFor(world, EPaymentProductType.Event, pickup.id).filter(({ userId }) => userId === PLAYER);

beforeEach(async () => {
  await resetTestData();
  world = await testServer.world();
  pickup = nextWeeks('After-work pickup');
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== PLAYER);
  world.payments = world.payments.filter(({ userId }) => userId !== PLAYER);
});
afterEach(() => void vi.restoreAllMocks());

describe('nobody pays twice', () => {
  test('with a double press; and the sheet stays until the reply is there', async () => {
    await visit('player');
    await press('Going?');
    await sees('Confirm');
    testServer.holdAnswer(ANSWERING);
    const confirm = control('Confirm');
    await act(async () => {
      confirm.click();
      confirm.click();
    });
    await allHeard();
    fireEvent.click(screen.getByTestId('test-backdrop'));
    await sees('Payment method');

    await finishCalls();
    await sees('You are going.');
    expect(testServer.calls(ANSWERING)).toHaveLength(1);
    expect(charges()).toHaveLength(1);
  });

  test('when the reply is lost and the answers cannot be read: the page shows it once they can', async () => {
    await visit('player');
    await press('Going?');
    testServer.loseAnswer(ANSWERING);
    const sent = testServer.holdAnswer(ANSWERING);
    await press('Confirm');
    await sent.reached;
    testServer.cut(OWN_ANSWERS, 3);
    sent.release();
    await sees(IN_DOUBT);
    await press(screen.getByText('Close'));
    await sees('You are going.');
    expect(charges()).toHaveLength(1);
  });

  test('when the card takes longer than the app waits: the page shows by itself what became of it', async () => {
    const late = outlast(EventService, 'createRsvpByMember', ANSWERING);
    await visit('player');
    stopClock();
    await confirmGoing();
    for (const _pause of ['looks again', 'the sheet goes', 'the dialog comes']) await pass(3000);
    await sees(IN_DOUBT);
    await press(screen.getByText('Close'));
    await sees('Going?');

    late.release();
    await pass(10_000);
    await sees('You are going.');
    expect(charges()).toHaveLength(1);
  });

  test('over a restart of the app; only the sign-out forgets the payment', async () => {
    outlast(EventService, 'createRsvpByMember', ANSWERING);
    const { stop } = await visit('player');
    await confirmGoing();
    await sees(IN_DOUBT);

    cleanup();
    stop();
    const { store } = await visit('player');
    await confirmGoing();
    await sees(IN_DOUBT);
    expect(testServer.calls(ANSWERING)).toHaveLength(1);

    await act(async () => store.dispatch(SignOutRequest()));
    await allHeard();
    cleanup();
    await visit('player');
    await confirmGoing();
    await sees('You are going.');
    expect(testServer.calls(ANSWERING)).toHaveLength(2);
  });

  test('while the own answers are unknown: the bar waits, and nothing is sent unless they can be read', async () => {
    testServer.hold(OWN_ANSWERS);
    testServer.fail(OWN_ANSWERS, 500, '', 2);
    await visit('player');
    await sees('After-work pickup');
    await seesNo('Going?');

    await finishCalls();
    await sees('The page could not be refreshed.');
    await confirmGoing();
    await sees(FAILED);
    expect(testServer.calls(ANSWERING)).toEqual([]);
  });
});

describe('a declined card is reported', () => {
  test('on a change of the answer', async () => {
    customerOf(world, PLAYER).defaultSourceId = `card_${PLAYER}_0341`;
    hasAnswered(ERSVPStatus.NotGoing);
    await visit('player');
    await confirmGoing('Going');
    await sees(DECLINED);
    await sees('You are not going.');
    expect(charges()).toEqual([]);
  });

  test('where only the order of the changed answer says so', async () => {
    hasAnswered(ERSVPStatus.NotGoing);
    testServer.answer(/^GET .*\/rsvps\/1/, { order: { status: EOrderStatus.Failed } });
    await visit('player');
    await confirmGoing('Going');
    await sees('Your card was declined');
  });

  test('and an order that cannot be read passes neither for paid nor for failed', async () => {
    testServer.fail(/^GET .*\/rsvps\/\d/);
    await visit('player');
    await confirmGoing();
    await sees(/^Your answer was saved, but we could not check the payment/);
    await sees('You are going.');
    await press('View history');
    await standsOn('TransactionHistory');
  });
});

test('an answer that arrives after the app has given it up shows by itself', async () => {
  hasAnswered(ERSVPStatus.Going);
  const late = outlast(EventService, 'changeRsvpByMember', ANSWERING);
  await visit('player');
  await press('Not going');
  await sees('Change your status?');
  stopClock();
  await press('Ok');
  for (const _pause of ['looks again', 'the dialog comes']) await pass(3000);
  await sees(FAILED);
  late.release();
  await pass(10_000);
  await sees('You are not going.');
});

test('an answer whose reply is lost counts as given', async () => {
  await visit('player');
  testServer.loseAnswer(ANSWERING);
  await confirmGoing();
  await sees('You are going.');
  await seesNo('Ok');
  expect(charges()).toHaveLength(1);
});

describe('what is shown is what is paid', () => {
  test('a new price is asked about before the card pays it', async () => {
    await visit('player');
    await press('Going?');
    await sees('$8.94');
    Object.assign(pickup.product ?? {}, { price: 8000, fee: 674, isPlusFee: true });
    await press('Confirm');
    await sees('The price has changed.');
    await sees('Total(USD) $86.74');
    expect(testServer.calls(ANSWERING)).toEqual([]);

    await press('Confirm and Pay');
    await sees('You are going.');
    expect(charges().map(({ amount }) => amount)).toEqual([8674]);
  });

  test('who has lost the role "Membership" meanwhile is asked before the card pays more than for the guests', async () => {
    Object.assign(pickup.options, { allowGuests: true, guests: 3 });
    const membership = membershipOf(world, KICKERS, memberIdOf(KICKERS, PLAYER));
    membership?.roles.push(ERole.Membership);
    await visit('player');
    await press('Going?');
    await press('Add a guest');
    await sees('$8.94');
    membership?.roles.pop();
    await press('Confirm');
    await sees('The price has changed.');
    expect(charges()).toEqual([]);

    await press('Confirm and Pay');
    await sees('You are going.');
    expect(charges().map(({ amount }) => amount)).toEqual([2 * 894]);
  });

  test('who has paid, declines and comes back pays only for who is new', async () => {
    Object.assign(pickup.options, { allowGuests: true, guests: 3 });
    await visit('player');
    await confirmGoing();
    await press('Not going');
    await press('Ok');
    await press('Going');
    await sees('You have paid already');
    await sees('$0.00');
    await press('Add a guest');
    await sees('$8.94');
    await press('Confirm');
    await sees('You are going.');
    expect(charges().map(({ amount }) => amount)).toEqual([894, 894]);
  });

  test.each<[string, string, (path: string) => unknown]>([
    ['was removed by an admin', 'Going?', (path) => askAs('organiser', `DELETE ${path}`)],
    [
      'has declined, and finds that only cash is taken by now',
      'Going',
      async (path) => {
        await askAs('organiser', `PUT ${path}`, { rsvpStatus: 'NotGoing', guests: 0 });
        pickup.paymentType = EventPaymentType.CashOnly;
      },
    ],
  ])('who has paid and %s is asked for nothing', async (_, button, leave) => {
    const answer = { rsvpStatus: 'Going', guests: 0, sourceId: `card_${PLAYER}_4242` };
    const { body: id } = await askAs('player', `POST 5.5/users/${PLAYER}/events/${pickup.id}/rsvps`, answer);
    await leave(`5.5/groups/${KICKERS}/events/${pickup.id}/rsvps/${id}`);
    await visit('player');
    await press(button);
    await sees('You have paid already');
    await sees('$0.00');
    await press('Confirm');
    await sees('You are going.');
    expect(charges()).toHaveLength(1);
  });

  test('a refund since then is noticed before the card pays again', async () => {
    await visit('player');
    await confirmGoing();
    await press('Not going');
    await press('Ok');
    await press('Going');
    await sees('$0.00');
    Object.assign(charges()[0] ?? {}, { status: EPaymentStatus.Refunded });
    await press('Confirm');
    await sees('The price has changed.');
    expect(charges()).toHaveLength(1);
  });

  test.each<[string, () => unknown, RegExp]>([
    [
      'takes place at another time',
      () => Object.assign(pickup.schedule, { onStart: '2035-06-02T01:00:00', onEnd: '2035-06-02T02:30:00' }),
      /^This event has a new time: FRI, 01 JUN 6 PM - 7:30 PM \(PDT\)/,
    ],
    ['is canceled', () => Object.assign(pickup, { isCanceled: true }), /^This event is canceled/],
  ])('nobody pays for an event that %s by now', async (_, change, told) => {
    await visit('player');
    await press('Going?');
    await sees('$8.94');
    change();
    await press('Confirm');
    await sees(told);
    expect(testServer.calls(ANSWERING)).toEqual([]);
  });

  test('where "Waitlist" finds a place after all, the sheet shows its price first', async () => {
    const participantLimit = peopleGoing(answersTo(world, pickup.id));
    Object.assign(pickup.options, { hasParticipantLimit: true, participantLimit });
    await visit('player');
    await sees('Are you going?');
    pickup.options.participantLimit += 1;
    await press('Waitlist');
    await sees('Payment method');
    await sees('A place has become free.');
    expect(testServer.calls(ANSWERING)).toEqual([]);
  });
});

test.each([EventPaymentType.Free, EventPaymentType.CashOnly])(
  'no card is sent to a %s event that once had a card price',
  async (paymentType) => {
    const create = vi.spyOn(EventService, 'createRsvpByMember');
    pickup.paymentType = paymentType;
    await visit('player');
    await confirmGoing();
    await sees('You are going.');
    expect(create).toHaveBeenCalledExactlyOnceWith(
      expect.any(Number),
      pickup.id,
      KICKERS,
      ERSVPStatus.Going,
      0,
      undefined,
    );
    expect(charges()).toEqual([]);
  },
);

test('the sheet stays until the page shows the new answer', async () => {
  await visit('player');
  await press('Going?');
  const reading = testServer.hold(new RegExp(`/events/${pickup.id}$`));
  await press('Confirm');
  await reading.reached;
  await sees('Payment method');

  await finishCalls();
  await seesNo('Payment method');
  await sees('You are going.');
});

test('a user who chooses cash in place of the card is not charged', async () => {
  await visit('player', pickup, true);
  await press(/^Payment method/);
  await press(/Cash/);
  await sees('$7.00');
  await press('Confirm');
  await sees('You are going.');
  expect(charges()).toEqual([]);
});

test('cash can be chosen without a saved card', async () => {
  world.cards = [];
  await visit('player');
  await confirmGoing();
  await press(/Cash/);
  await press('Confirm');
  await sees('You are going.');
  expect(charges()).toEqual([]);
});

test('for an event that takes only cards, a user without one is led to add it, and the sheet comes back with it', async () => {
  const saved = world.cards;
  world.cards = [];
  pickup.paymentType = EventPaymentType.CardOnly;
  await visit('player');
  await confirmGoing();
  await press('Add Card');
  const { onCardAdded } = (await standsOn('AddCard')) as NonNullable<Routes['AddCard']>;

  world.cards = saved;
  await back();
  await act(async () => onCardAdded?.({ id: `card_${PLAYER}_4242`, brand: 'Visa', last4: '4242' }));
  await sees('** 4242');
  await press('Confirm');
  await sees('You are going.');
  expect(charges()).toHaveLength(1);
});

test('cards that failed to load can be loaded again, and the user is not asked to add one', async () => {
  // At the launch, when the page needs them, and when the chooser does.
  testServer.fail(/^GET .*\/cards/, 500, '', 3);
  await visit('player', pickup, true);
  await sees('Choose payment');
  await press('Confirm');
  await sees('Your cards could not be loaded.');
  await press('Try again');
  await press(/4242/);
  await press('Confirm');
  await sees('You are going.');
  expect(charges()).toHaveLength(1);
});

test('a card that was replaced on another device gives way to the new one once it is refused', async () => {
  await visit('player', pickup, true);
  await press(/^Payment method/);
  await press(/4242/);
  const card = world.cards.find(({ id }) => id === `card_${PLAYER}_4242`);
  Object.assign(card ?? {}, { id: 'card_new', last4: '5555' });
  customerOf(world, PLAYER).defaultSourceId = 'card_new';
  await press('Confirm');
  await sees(FAILED);
  await press('Ok');
  await press('Going?');
  await sees('****5555');
  await press('Confirm');
  await sees('You are going.');
  expect(charges()).toHaveLength(1);
});

test('cards that arrive after the page has opened are offered', async () => {
  testServer.hold(/^GET .*card/i);
  await visit('player', pickup, true);
  await sees('Choose payment');
  await finishCalls();
  await sees('****4242');
});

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

test('a page that is sent to another event takes neither sheet nor guests along', async () => {
  await visit('player', pickup, true);
  await press('Add a guest');
  await open('EventPage', { eventInfo: { id: nextWeeks('Futsal, winner stays on').id } });
  await sees('Going?');
  await seesNo('Confirm');
  await press('Going?');
  await sees(/\(1 players\)/);
});

test('a parent answers for each member apart, and is asked before an answer is taken back', async () => {
  const clinic = nextWeeks('Finishing clinic');
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== clinic.id);
  await visit('parent', clinic);
  await confirmGoing();
  await press('RSVP as Dana Whitfield');
  await press('Theo Whitfield');
  await press('Done');
  await confirmGoing();
  await sees('Participants (2)');

  await press('Not going');
  await sees('Change your status?');
  await press('Ok');
  await sees('You are not going.');
  await sees('Participants (1)');
});

test('who views the group as one of the family answers its events as that person, and the sheet names everybody', async () => {
  const clinic = nextWeeks('Finishing clinic');
  const [dana = 0, theo = 0] = ['Dana', 'Theo'].map(
    (name) => membersOf(world, clinic.groupId).find(({ firstName }) => firstName === name)?.id,
  );
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== clinic.id);
  hasAnswered(ERSVPStatus.NotGoing, { userId: PARENT, memberId: dana }, clinic);
  await openAppAs('parent');
  await open('GroupHome', { groupId: clinic.groupId });
  await press('View as Dana Whitfield');
  await press('Theo Whitfield');
  await press('Done');
  await open('EventPage', { eventInfo: { id: clinic.id } });
  await press('Going?');
  await sees('Theo Whitfield');
  await press('Confirm');
  await sees('You are going.');
  expect(answersTo(world, clinic.id).map(({ memberId }) => memberId)).toEqual([dana, theo]);

  await press('RSVP as Theo Whitfield');
  await press('Dana Whitfield');
  await press('Done');
  await press('Going');
  await sees('RSVP as');
  await sees('Dana Whitfield');
});

test("the row behind the page has the new answer also while its list can't be read again", async () => {
  await openAppAs('player');
  await open('GroupSchedule', { info: { id: KICKERS } });
  await seesNo('You are going');
  await open('EventPage', { eventInfo: { id: pickup.id } });
  await confirmGoing();
  await sees('You are going.');
  testServer.cut(/^GET .*\/events\?/, 9);
  await back();
  await sees('You are going');
});

test('the row behind the page says at once that the event was cancelled', async () => {
  const { store } = await openAppAs('organiser');
  await open('GroupSchedule', { info: { id: KICKERS } });
  await open('EventPage', { eventInfo: { id: pickup.id } });
  testServer.cut(/^GET .*\/events\?/, 9);
  const memberId = memberIdOf(KICKERS, ORGANISER);
  act(() => void store.dispatch(dispatchCancelEvent(pickup.id, 'cancel', KICKERS, memberId)));
  await sees('Event is cancelled');
});

test('an invitation of a child is answered for the child', async () => {
  const lesson = nextWeeks('Shooting, one on one');
  const theo = membersOf(world, lesson.groupId).find(({ firstName }) => firstName === 'Theo')?.id ?? null;
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== lesson.id);
  hasAnswered(ERSVPStatus.Waiting, { userId: PARENT, memberId: theo }, lesson);
  await visit('parent', lesson);
  await press('Going');
  await sees('Theo Whitfield');
  await press('Confirm');
  await sees('You are going.');
  expect(answersTo(world, lesson.id)).toEqual([expect.objectContaining({ memberId: theo, rsvpStatus: 'Going' })]);
  await press('RSVP as Theo Whitfield');
  await sees('Theo Whitfield');
  await seesNo('Dana Whitfield');
});

test('the page speaks for whom its row does, and stays with that one after an answer', async () => {
  const clinic = nextWeeks('Finishing clinic');
  const [dana = 0, theo = 0] = ['Dana', 'Theo'].map(
    (name) => membersOf(world, clinic.groupId).find(({ firstName }) => firstName === name)?.id,
  );
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== clinic.id);
  hasAnswered(ERSVPStatus.Waiting, { userId: PARENT, memberId: dana }, clinic);
  hasAnswered(ERSVPStatus.Going, { userId: PARENT, memberId: theo }, clinic);
  await openAppAs('parent');
  // The group is viewed as Dana then, whom nobody has chosen.
  await open('GroupHome', { groupId: clinic.groupId });
  await sees('View as Dana Whitfield');
  await back();
  const openRowOf = async (list: Promise<PagedList<EventInfo> | null>) => {
    const row = (await list)?.items.find(({ id }) => id === clinic.id);
    await act(async () => row && openEvent(row));
    return row?.rsvpStatus;
  };

  expect(await openRowOf(EventService.getEventsByMemberId(clinic.groupId, dana, true))).toBe('Waiting');
  await sees('You are on the waitlist.');
  control('RSVP as Dana Whitfield');
  await back();

  expect(await openRowOf(EventService.getEventsByUserId(PARENT, false))).toBe('Going');
  await sees('You are going.');
  await press('Not going');
  await press('Ok');
  await sees('You are not going.');
  control('RSVP as Theo Whitfield');
});

test('an exempt child frees nobody else of the family', async () => {
  const clinic = nextWeeks('Finishing clinic');
  Object.assign(clinic, { paymentType: EventPaymentType.CardOnly });
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== clinic.id);
  world.payments = [];
  const theo = membersOf(world, clinic.groupId).find(({ firstName }) => firstName === 'Theo')?.id;
  const membership = world.memberships.find(({ groupId, memberId }) => groupId === clinic.groupId && memberId === theo);
  Object.assign(membership ?? {}, { roles: [ERole.Membership] });
  await visit('parent', clinic);
  await press('Going?');
  await seesNo('You are exempt');
  await press('Confirm');
  await sees('You are going.');
  expect(world.payments).toHaveLength(1);

  await press('RSVP as Dana Whitfield');
  await press('Theo Whitfield');
  await press('Done');
  await press('Going?');
  await sees('You are exempt');
  await press('Confirm');
  await sees('You are going.');
  expect(world.payments).toHaveLength(1);
});

test('a parent whose child alone is in the group sees for whom it answers, and can come too', async () => {
  const practice = Object.assign(nextWeeks('U10 practice'), { eventType: EEventType.PublicEvent });
  Object.assign(practice.options, { allowGuests: true, guests: 1 });
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== practice.id);
  await visit('parent', practice);
  await press('Going?');
  await sees('RSVP as');
  await sees('Theo Whitfield');
  await press('Add a guest');
  await press('Confirm');
  await sees('1 guest');

  await press('RSVP as Theo Whitfield');
  await press('Dana Whitfield');
  await press('Done');
  await press('Going?');
  await sees('Dana Whitfield');
  await seesNo('Theo Whitfield');
  await press('Confirm');
  await sees('You are going.');
  const theo = membersOf(world, practice.groupId).find(({ firstName }) => firstName === 'Theo')?.id;
  const answers = world.rsvps.filter(({ eventId }) => eventId === practice.id);
  expect(answers.map(({ memberId, guests }) => [memberId, guests])).toEqual([
    [theo, 1],
    [null, 0],
  ]);
});

test('a child who has moved up a team keeps the place that is paid for, until the parent gives it back', async () => {
  const practice = nextWeeks('U10 practice');
  Object.assign(practice, { paymentType: EventPaymentType.CardOnly, product: pickup.product });
  const theo = membersOf(world, practice.groupId).find(({ firstName }) => firstName === 'Theo')?.id;
  world.rsvps = world.rsvps.filter(({ eventId }) => eventId !== practice.id);
  await visit('parent', practice);
  await confirmGoing('Going');
  await sees('You are going.');
  await askAs('organiser', `DELETE 5.1/groups/${practice.groupId}/members/${theo}`);
  cleanup();

  await visit('parent', practice);
  await sees('You are going.');
  control('RSVP as Theo Whitfield');
  await press('Not going');
  await press('Ok');
  await sees('You are not going.');
  await sees('No one is going yet.');
});

test('a full private event says so, and can be declined', async () => {
  const lesson = nextWeeks('Shooting, one on one');
  Object.assign(lesson.options, { hasParticipantLimit: true, participantLimit: 1 });
  const own = world.rsvps.find(({ eventId, userId }) => eventId === lesson.id && userId === PARENT);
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
  world.rsvps = answers.filter(({ eventId, userId }) => eventId !== lesson.id || userId !== PARENT);
  await visit('parent', lesson);
  await sees('By invitation only');
  await seesNo('Going');
  await press('Show the participants');
  world.rsvps = answers;
  await back();
  await seesNo('By invitation only');
});

test('an approved request to join shows when the user returns to the page', async () => {
  const practice = nextWeeks('U10 practice');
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
  const faces = () => document.querySelectorAll('img[src*="/user-"]').length;
  expect(faces()).toBe(0);
  await press('Join this group');
  await sees('You are now a member of Eastside United U10');
  await press('Ok');
  expect(faces()).toBeGreaterThan(0);
  await press('Not Going');
  await sees('You are not going.');
  expect(testServer.calls(ANSWERING).map(({ path }) => path)).toEqual([expect.stringContaining('/members/')]);
});

test('a user who skips joining after it has failed answers as a non-member', async () => {
  await visit('player', nextWeeks('Sunrise trail run'));
  await press('Going?');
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
  fireEvent.click(screen.getByTestId('test-backdrop'));
  await seesNo('Join this group');
  await allHeard();
  expect(testServer.calls(ANSWERING)).toEqual([]);

  await press('Waitlist');
  await press('Skip');
  await sees('You are on the waitlist.');
});

test('the reads of the page start together, and a member is marked once as having seen it', async () => {
  testServer.hold(new RegExp(`/events/${pickup.id}$`));
  await visit('player');
  expect(testServer.calls(`/${pickup.id}`)).toHaveLength(5);

  await finishCalls();
  await press('See all');
  await back();
  await allHeard();
  expect(testServer.calls(/^POST .*\/members\/\d+\/events\/\d+$/)).toHaveLength(1);
});

test('a page that is opened from a row needs one round trip, the bar included, and asks nothing twice', async () => {
  await openAppAs('player');
  const event = await EventService.getEventById(pickup.id);
  const before = testServer.calls(/^GET/).length;
  const reads = () => testServer.calls(/^GET/).slice(before);
  testServer.hold(new RegExp(`/events/${pickup.id}$`));
  await act(async () => openEvent(event));
  await standsOn('EventPage');
  await allHeard();
  expect(reads()).toHaveLength(6);

  await finishCalls();
  await sees('Going?');
  expect(reads()).toHaveLength(6);
});

test('a page that is opened again shows its event at once, but is answered only as the event stands now', async () => {
  await visit('player');
  await sees('Going?');
  await back();
  const reading = testServer.hold(new RegExp(`/events/${pickup.id}$`));
  await open('EventPage', { eventInfo: { id: pickup.id } });
  await sees(pickup.title);
  await seesNo('Going?');
  reading.release();
  await sees('Going?');
});

test.each([Number.NaN, 987_654])('there is no event %s', async (id) => {
  await visit('player', { id });
  await sees('Event not found');
});

test('for whoever is outside the group and not invited there is no private event', async () => {
  pickup.eventType = EEventType.PrivateEvent;
  await visit('parent');
  await sees('Event not found');
});

test('a page that cannot be drawn still has a way back', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(ErrorReporter, 'captureException').mockImplementation(() => undefined);
  await openAppAs('player');
  await open('EventPage', {} as never);
  await sees(FAILED);
  await press('Close');
  await standsOn('HomeScreen');
});

test('an event that cannot be reached does not pass for missing, and the next try also reads the membership', async () => {
  const { id } = nextWeeks('Alhambra Rangers');
  await openAppAs('organiser');
  testServer.fail(new RegExp(`/events/${id}$`));
  testServer.fail(/^GET .*\/members/);
  await open('EventPage', { eventInfo: { id, group: { id: EASTSIDE_U12 } } });
  await sees(FAILED);
  await seesNo('Event not found');
  await press('Try again');
  await sees('You are going.');
});

test('a member whose membership cannot be read is not asked to join', async () => {
  pickup.eventType = EEventType.GroupEvent;
  testServer.fail(/^GET .*\/users\/.*\/members/);
  await visit('player');
  await seesNo('Join this group');
  await press('Try again');
  await sees('Going');
});

test('outsiders see nothing of the comments in a private group, whose members find them once they are let in', async () => {
  pickup.eventType = EEventType.GroupEvent;
  Object.assign(groupById(world, KICKERS) ?? {}, { groupPrivacy: EGroupPrivacy.Private });
  await visit('parent');
  await press('Join this group');
  await press('Ok');
  await sees('Pending');
  await seesNo(/comment|could not be/i);

  const [asked] = allMembersOf(world, KICKERS).filter(({ userId }) => userId === PARENT);
  Object.assign(membershipOf(world, KICKERS, asked?.id ?? 0) ?? {}, { status: EMemberStatus.Enabled });
  await open('GroupPage', { groupId: KICKERS });
  await back();
  await sees('Is there parking close to the field?');
  await press('Add Comment');
  await sees('Reply');
});

test('whoever was invited by mail joins a closed group from its event, and at once finds the comments', async () => {
  pickup.eventType = EEventType.GroupEvent;
  Object.assign(groupById(world, KICKERS) ?? {}, { groupPrivacy: EGroupPrivacy.Closed });
  const invited = world.members.find(({ id }) => id === memberIdOf(KICKERS, PLAYER));
  Object.assign(invited ?? {}, { userId: null });
  Object.assign(invited?.memberUsers[0] ?? {}, { email: 'parent@quorvel.test' });
  await visit('parent');
  await press('Join this group');
  await press('Ok');
  await sees('Is there parking close to the field?');
});

test('participants and comments that fail to load are not shown as empty', async () => {
  testServer.fail('status=Going');
  testServer.fail(/^GET .*\/comments/);
  await visit('player');
  await sees(/^Participants \([1-9]\d*\)$/);
  await seesNo('No one is going yet.');
  await seesNo('No comments yet.');
  await press('Try again');
  await sees('See all');
});

test('a comment that was on its way when its writer came back appears once it is stored', async () => {
  await visit('player');
  await press('Add Comment');
  const sending = testServer.hold(/^POST .*\/comments/);
  await type('Add a comment', 'Is there a tap?');
  await press('Reply');
  await press('Back');
  await standsOn('EventPage');
  await seesNo('Is there a tap?');
  sending.release();
  await sees('Is there a tap?');
});

test('an admin who finds the last place gone is told, and keeps the answer', async () => {
  const own = { userId: ORGANISER, memberId: memberIdOf(KICKERS, ORGANISER) };
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== ORGANISER);
  hasAnswered(ERSVPStatus.NotGoing, own);
  await visit('organiser');
  const sending = testServer.hold(ANSWERING);
  await confirmGoing('Going');
  await sending.reached;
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
      world.events = world.events.filter((event) => event !== pickup);
    },
    'This is no longer available.',
  ],
])('"Not going" to an event that %s by now is refused with that reason', async (_, change, told) => {
  hasAnswered(ERSVPStatus.Going);
  await visit('player');
  await press('Not going');
  change();
  await press('Ok');
  await sees(told);
  await press('Ok');
  await seesNo('Not going');
});

test('an open page says that its event is gone, and offers nothing', async () => {
  await visit('player');
  await sees('Going?');
  world.events = world.events.filter((event) => event !== pickup);
  await open('Settings');
  await back();
  await sees('Event not found');
  for (const text of ['Going?', 'Try again', 'After-work pickup']) await seesNo(text);
});

test('somebody who has lost the admin role meanwhile is refused, and then sees what the place costs', async () => {
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== ORGANISER);
  await visit('organiser');
  for (const membership of world.memberships) membership.roles = [];
  await press('Going?');
  await sees('You are an admin');
  await press('Confirm');
  await sees('You are no longer an admin of this group. Please answer again.');
  await press('Ok');
  await press('Going?');
  await seesNo('You are an admin');
  await sees('Payment method');
});

test.each([
  ['coach', 'Invite'],
  ['parent', undefined],
])('the %s is offered to invite to a private event: %s', async (person, invite) => {
  await visit(person, nextWeeks('Shooting, one on one'));
  await sees('Attendances (1)');
  if (!invite) return seesNo('Invite');
  await press(invite);
  await standsOn('InviteMembers');
});

test('an event without coordinates gives no directions', async () => {
  Object.assign(pickup.schedule.location, { latitude: null, longitude: null });
  await visit('player');
  await sees('Map');
  await seesNo('Directions');
});

describe('the menu', () => {
  const choose = async (entry: string) => {
    await press('More');
    await press(entry);
  };

  test('deletes an event only when it is known that nobody comes', async () => {
    world.rsvps = [];
    testServer.fail('status=Going');
    await visit('organiser');
    await choose('Delete');
    await sees('This event cannot be deleted when there are participants.');
    await press('Ok');

    await press('See all');
    await back();
    await choose('Delete');
    hasAnswered(ERSVPStatus.Going);
    await press('Delete Event');
    await sees(FAILED);
    await press('Ok');
    await choose('Delete');
    await sees('This event cannot be deleted when there are participants.');
    await press('Ok');

    world.rsvps = [];
    await press('See all');
    await back();
    await choose('Delete');
    await press('Delete Event');
    await standsOn('HomeScreen');
    expect(world.events).not.toContain(pickup);
  });

  test.each([
    ['to come', '2090-03-07T18:00:00', false, 2],
    ['over', '2020-03-07T18:00:00', false, 1],
    ['canceled', '2090-03-07T18:00:00', true, 1],
  ])('calls off only an event that is to come and not yet canceled: %s', async (_, time, isCanceled, count) => {
    Object.assign(pickup, { isCanceled });
    Object.assign(pickup.schedule, { onStart: time, onEnd: time });
    await visit('organiser');
    await press('More');
    await sees('Edit');
    // One of them closes the menu.
    expect(screen.getAllByRole('button', { name: 'Cancel' })).toHaveLength(count);
  });

  test('offers a member only the report, which never passes for sent', async () => {
    await visit('player');
    await press('More');
    await seesNo('Edit');
    await press('Report this group');
    await press('Report');
    await sees(FAILED);
  });

  test('offers nothing before it is known who is asking', async () => {
    await openAppAs('organiser');
    testServer.hold(/^GET .*\/members/);
    await open('EventPage', { eventInfo: { id: pickup.id } });
    await press('More');
    await seesNo('Report this group');
    await finishCalls();
    await sees('Edit');
  });

  test('can be asked for again where the event is only known from an earlier visit', async () => {
    await visit('organiser');
    await back();
    testServer.fail(new RegExp(`/events/${pickup.id}$`));
    await open('EventPage', { eventInfo: { id: pickup.id } });
    await press('More');
    await sees('The menu could not be loaded.');
    await press('Try again', screen.getByRole('dialog'));
    await sees('Edit');
  });

  test('leads to the score, which takes digits only and outlasts a failure', async () => {
    const game = nextWeeks('Alhambra Rangers');
    await visit('organiser', game);
    await choose('Update Score');
    await type('Alhambra Rangers', '007');
    await type('Alhambra Rangers', '7.');
    await press('Overtime');
    testServer.fail(/^PUT .*competitions/);
    await press('Update');
    await sees('There was an error updating the scores. Please try again later.');
    await press('Ok');

    await press('Update');
    await standsOn('EventPage');
    expect(game.score).toEqual({ own: 0, opponent: 7, isOverTime: true });
  });
});

test('the screen that chooses a member hands back the one pressed last', async () => {
  await openAppAs('parent');
  const myMemberItems = ['Dana', 'Theo'].map((fullName, id) => ({ id, fullName }) as MemberInfo);
  const setSelectedEventMemberItem = vi.fn();
  await open('ChooseRsvpMember', { myMemberItems, selectedEventMemberItem: null, setSelectedEventMemberItem });
  expect(isEnabled('Next')).toBe(false);
  await press('Dana');
  await press('Theo');
  await press('Next');
  await standsOn('HomeScreen');
  expect(setSelectedEventMemberItem).toHaveBeenCalledExactlyOnceWith(myMemberItems[1]);
});
