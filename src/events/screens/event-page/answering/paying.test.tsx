// @vitest-environment happy-dom
import { askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { customerOf, DECLINED } from '@server/world/cards';
import { answersTo, peopleGoing } from '@server/world/events';
import { KICKERS } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import { paymentsFor } from '@server/world/payments';
import { ORGANISER, PLAYER } from '@server/world/people';
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import {
  EOrderStatus,
  EPaymentProductType,
  EPaymentStatus,
  ERole,
  ERSVPStatus,
  EventPaymentType,
} from '@/foundation/enums';
import { outlast } from '@/foundation/http/testing/calls';
import type { Routes } from '@/foundation/navigation/routes';
import { allHeard, finishCalls } from '@/foundation/testing/under-way';
import { back, control, pass, press, sees, seesNo, standsOn, stopClock } from '@/shell/testing/open-app';
import { EventService } from '../../../service';
import {
  ANSWERING,
  confirmGoing,
  FAILED,
  hasAnswered,
  pickup,
  prepareEvents,
  visit,
  world,
} from '../../../testing/event-page';

const IN_DOUBT = /your card may have been charged/;
/**
 * Matches the reads of one user's own answers to an event, but neither the group's list of answers
 * nor the call that sends an answer.
 */
const OWN_ANSWERS = /^GET .*\/users\/\d+\/events\/\d+\/rsvps/;

/**
 * A function, so that each expectation counts the payments as they are at that moment. Other
 * people's payments for the same event are left out.
 */
const charges = () =>
  paymentsFor(world, EPaymentProductType.Event, pickup.id).filter(({ userId }) => userId === PLAYER);

beforeEach(prepareEvents);
// Spies on `EventService` sit on an object that all these tests share, so one left in place would
// go on recording calls in the next test.
afterEach(() => void vi.restoreAllMocks());

describe('nobody pays twice', () => {
  test('with a double press; and the sheet stays until the reply is there', async () => {
    await visit('player');
    await press('Going?');
    await sees('Confirm');
    // The reply is held back so that the second click and the press on the backdrop both fall into
    // the time when the payment is under way.
    testServer.holdAnswer(ANSWERING);
    const confirm = control('Confirm');
    // Both clicks happen in one `act`, before React renders what the first one changed. A button
    // that is merely disabled on the next render would let the second through.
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
    // The reads may break only after the answer has reached the server. Cut any earlier, they
    // could stop the app from sending at all, since it sends nothing while the own answers can't
    // be read.
    await sent.reached;
    testServer.cut(OWN_ANSWERS, 6);
    sent.release();
    await sees(IN_DOUBT);
    await press(screen.getByText('Close'));
    // The number of cut reads is limited, so a later one succeeds. It finds the answer that the
    // server had stored, and the page corrects itself without a second payment.
    await sees('You are going.');
    expect(charges()).toHaveLength(1);
  });

  test('when the card takes longer than the app waits: the page shows by itself what became of it', async () => {
    const late = outlast(EventService, 'createRsvpByMember', ANSWERING);
    await visit('player');
    // From here time moves only through `pass`, so the waiting of the app is played through
    // without real delay.
    stopClock();
    await confirmGoing();
    // The strings only name the stage that each pause is meant for. Time passes in three steps of
    // 3 seconds, as a stage may start its own timer only after the one before it has ended.
    for (const _pause of ['looks again', 'the sheet goes', 'the dialog comes']) await pass(3000);
    await sees(IN_DOUBT);
    await press(screen.getByText('Close'));
    await sees('Going?');

    // Only now does the late call go on. Nobody presses anything afterwards, so "You are going."
    // can only come from the page looking again by itself within the 10 seconds.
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

    // Taking down the page and stopping the app stands for a restart. What is known about the
    // doubtful payment has to outlive both.
    cleanup();
    stop();
    const { store } = await visit('player');
    await confirmGoing();
    await sees(IN_DOUBT);
    // The second "Confirm" has led to the same message without sending anything: the one call is
    // still that from before the restart.
    expect(testServer.calls(ANSWERING)).toHaveLength(1);

    await act(async () => store.dispatch(SignOutRequest()));
    await allHeard();
    cleanup();
    await visit('player');
    await confirmGoing();
    await sees('You are going.');
    // One call from before the restart and one from after the sign-out. The attempt between them
    // added none.
    expect(testServer.calls(ANSWERING)).toHaveLength(2);
  });

  test('while the own answers are unknown: the bar waits, and nothing is sent unless they can be read', async () => {
    // The read is first held and then fails, which tests two states: no button while the answers
    // are on their way, and a button again once it is clear that they did not come.
    testServer.hold(OWN_ANSWERS);
    testServer.fail(OWN_ANSWERS, 500, '', 2);
    await visit('player');
    await sees('After-work pickup');
    await seesNo('Going?');

    await finishCalls();
    await sees('The page could not be refreshed.');
    // The bar offers "Going?" even though the own answers are unknown, so the check has to happen
    // on confirming. Sending blindly could pay for a place that the user already has.
    await confirmGoing();
    await sees(FAILED);
    expect(testServer.calls(ANSWERING)).toEqual([]);
  });
});

describe('a declined card is reported', () => {
  test('on a change of the answer', async () => {
    // This makes a card that the server declines the player's default, so the sheet offers it
    // without any choice by the user.
    customerOf(world, PLAYER).defaultSourceId = `card_${PLAYER}_0341`;
    hasAnswered(ERSVPStatus.NotGoing);
    await visit('player');
    await confirmGoing('Going');
    await sees(DECLINED);
    // The earlier answer has to survive the declined card. Showing "You are going." here would
    // promise a place that nobody has paid for.
    await sees('You are not going.');
    expect(charges()).toEqual([]);
  });

  test('where only the order of the changed answer says so', async () => {
    hasAnswered(ERSVPStatus.NotGoing);
    // The change itself is accepted here, and only the later read of that single answer carries
    // the failed order. The app must therefore look at the order before it reports success.
    testServer.answer(/^GET .*\/rsvps\/1/, { order: { status: EOrderStatus.Failed } });
    await visit('player');
    await confirmGoing('Going');
    await sees('Your card was declined');
  });

  test('and an order that cannot be read passes neither for paid nor for failed', async () => {
    // Only reads of a single answer fail, as the pattern wants a number after the slash. The list
    // of own answers still loads, so the page can show the saved answer while the payment stays
    // unknown.
    testServer.fail(/^GET .*\/rsvps\/\d/);
    await visit('player');
    await confirmGoing();
    await sees(/^Your answer was saved, but we could not check the payment/);
    await sees('You are going.');
    await press('View history');
    await standsOn('TransactionHistory');
  });
});

test('an answer whose reply is lost counts as given', async () => {
  await visit('player');
  // The server carries out the call and only its reply is missing. As the own answers can still be
  // read here, the app finds the new one among them and has no need for a message.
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
    // The price changes on the server while the sheet still shows the old one. The new total is
    // 8000 + 674 = 8674 cents, the $86.74 expected below.
    Object.assign(pickup.product ?? {}, { price: 8000, fee: 674, isPlusFee: true });
    await press('Confirm');
    await sees('The price has changed.');
    await sees('Total(USD) $86.74');
    expect(testServer.calls(ANSWERING)).toEqual([]);

    // The first "Confirm" only brought the new price to light. It takes this second press, under
    // the new total, to charge the card.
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
    // The role is gone on the server, while the open page still counts the player as exempt and
    // shows the price for the guest alone.
    membership?.roles.pop();
    await press('Confirm');
    await sees('The price has changed.');
    expect(charges()).toEqual([]);

    await press('Confirm and Pay');
    await sees('You are going.');
    // Player and guest both pay now: 2 × 894 = 1788 cents in one payment, and not a second payment
    // beside an earlier one.
    expect(charges().map(({ amount }) => amount)).toEqual([2 * 894]);
  });

  test('who has paid, declines and comes back pays only for who is new', async () => {
    Object.assign(pickup.options, { allowGuests: true, guests: 3 });
    await visit('player');
    await confirmGoing();
    await press('Not going');
    await press('Ok');
    // Declining has left one paid place unused. Coming back alone therefore costs nothing, and
    // with a guest it is two people less one paid place, so $8.94 once more.
    await press('Going');
    await sees('You have paid already');
    await sees('$0.00');
    await press('Add a guest');
    await sees('$8.94');
    await press('Confirm');
    await sees('You are going.');
    expect(charges().map(({ amount }) => amount)).toEqual([894, 894]);
  });

  // Each row gives the title, the button that the bar then shows, and how the place is lost. A
  // removal leaves no answer and so "Going?", while a declined one shows "Going". The last entry
  // is a function because it needs the path of an answer that doesn't exist until the test runs.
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
    // The place is paid for through the server directly, before any page is open. The page thus
    // has to learn of the payment from the server and can't remember it from an earlier step.
    const answer = { rsvpStatus: 'Going', guests: 0, sourceId: `card_${PLAYER}_4242` };
    const { body: id } = await askAs('player', `POST 5.5/users/${PLAYER}/events/${pickup.id}/rsvps`, answer);
    await leave(`5.5/groups/${KICKERS}/events/${pickup.id}/rsvps/${id}`);
    await visit('player');
    await press(button);
    await sees('You have paid already');
    await sees('$0.00');
    await press('Confirm');
    await sees('You are going.');
    // The one payment is that of the preparation, so confirming on the page has added none.
    expect(charges()).toHaveLength(1);
  });

  test('a refund since then is noticed before the card pays again', async () => {
    await visit('player');
    await confirmGoing();
    await press('Not going');
    await press('Ok');
    await press('Going');
    await sees('$0.00');
    // The refund happens while the sheet still shows $0.00 on the strength of the paid place. The
    // refunded payment stays in the list, so the length of 1 below means that no new one was made.
    Object.assign(charges()[0] ?? {}, { status: EPaymentStatus.Refunded });
    await press('Confirm');
    await sees('The price has changed.');
    expect(charges()).toHaveLength(1);
  });

  // The changes are functions, as the table is built before `prepareEvents` runs and each must
  // happen only once the sheet is open. The new times are in UTC: 01:00 on 2 June is 6 PM on 1
  // June in PDT, which is 7 hours behind.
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
    // A limit equal to the number of people going makes the event exactly full, so the bar offers
    // the waitlist.
    const participantLimit = peopleGoing(answersTo(world, pickup.id));
    Object.assign(pickup.options, { hasParticipantLimit: true, participantLimit });
    await visit('player');
    await sees('Are you going?');
    // One place becomes free on the server, unseen by the open page. Sending the press on
    // "Waitlist" as it is could now take a place that costs money, at a price the user was never
    // shown.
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
    // The spy has no implementation of its own, so the real call still goes out while its
    // arguments are recorded.
    const create = vi.spyOn(EventService, 'createRsvpByMember');
    pickup.paymentType = paymentType;
    await visit('player');
    await confirmGoing();
    await sees('You are going.');
    // The undefined at the end is the point: no card goes along, even though the event's product
    // still has a price. The 0 before it is the number of guests.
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

test('a user who chooses cash in place of the card is not charged', async () => {
  await visit('player', pickup, true);
  await press(/^Payment method/);
  await press(/Cash/);
  // The total follows the way of paying: this place costs $8.94 by card in the tests above, and
  // $7.00 in cash.
  await sees('$7.00');
  await press('Confirm');
  await sees('You are going.');
  expect(charges()).toEqual([]);
});

test('cash can be chosen without a saved card', async () => {
  world.cards = [];
  await visit('player');
  // Without a card, confirming can't send the answer yet. It leads to the choice of payment, where
  // cash is still on offer because this event takes both.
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
  // The screen for adding a card is not filled in here. Its route holds the callback that the
  // sheet passed along, which the test calls itself in place of the form.
  const { onCardAdded } = (await standsOn('AddCard')) as NonNullable<Routes['AddCard']>;

  // The cards have to be back on the server before the app returns to the event, so that any read
  // from then on finds the card that the callback reports.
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
  // With no card loaded, confirming opens the chooser. It has to tell a failed load from an empty
  // list, or the user would be told to add a card that is already saved.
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
  // The saved card changes its id on the server after the user has picked it, so the sheet goes on
  // to send an id that no longer exists there.
  Object.assign(card ?? {}, { id: 'card_new', last4: '5555' });
  customerOf(world, PLAYER).defaultSourceId = 'card_new';
  await press('Confirm');
  await sees(FAILED);
  await press('Ok');
  // The refused choice must not be kept. If the sheet held on to the old id, each further
  // "Confirm" would fail in the same way.
  await press('Going?');
  await sees('****5555');
  await press('Confirm');
  await sees('You are going.');
  expect(charges()).toHaveLength(1);
});

test('cards that arrive after the page has opened are offered', async () => {
  // The pattern ignores case and holds back every read with "card" in its address, so the page and
  // its sheet open before any card is known.
  testServer.hold(/^GET .*card/i);
  await visit('player', pickup, true);
  await sees('Choose payment');
  await finishCalls();
  await sees('****4242');
});

test('somebody who has lost the admin role meanwhile is refused, and then sees what the place costs', async () => {
  // The organiser's own answer has to go, or the bar would show it and not ask "Going?".
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== ORGANISER);
  await visit('organiser');
  // The roles vanish on the server only after the page has read them. The sheet therefore still
  // says "You are an admin", and it is the server's refusal that makes the app read them again.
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
