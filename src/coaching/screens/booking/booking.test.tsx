// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { KICKERS, REED_TRAINING } from '@server/world/groups';
import { COACH, PLAYER } from '@server/world/people';
import { fireEvent, screen, within } from '@testing-library/react';
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { TrainingList } from '@/explore/screens/home/training/TrainingList';
import { EOrderStatus, EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import { outlast, signInAs } from '@/foundation/http/testing/calls';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { GONE_MESSAGE } from '@/foundation/text/messages';
import { getCardsAction } from '@/payments/actions';
import {
  back,
  control,
  isEnabled,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  show,
  standsOn,
  type,
} from '@/shell/testing/open-app';
import type { PackageInfo } from '../../records';
import { CoachService } from '../../service';
import { book } from './booking';

// Tests change the server's world in place, for example by switching packages off, so each one has
// to start from fresh data.
beforeEach(resetTestData);

const MARCUS = { groupSlug: String(REED_TRAINING), coachSlug: 'one-on-one-with-marcus' };
/**
 * The end anchor keeps this to the request that books. The pattern below needs an id after the
 * path, so the two do not count each other's calls.
 */
const BOOKING = /^POST .*\/enrollments$/;
const READ_BACK = /^GET .*\/enrollments\/\d+/;
const IN_DOUBT = /your card may have been charged/;
const FAILED = 'There was an error processing your request. Please try again later.';

/** What the player's cards have paid for trainings, in cents. */
const charges = async () =>
  (await testServer.world()).payments
    .filter(({ userId, status }) => userId === PLAYER && status === EPaymentStatus.Paid)
    .filter(({ sale }) => sale.productType === EPaymentProductType.Course)
    .map(({ amount }) => amount);

/** Up to the confirmation of five sessions at $54, from a coach page that lies on another screen. */
async function checkOut() {
  // The history is opened first to lie beneath the coach page; tests go back to it to see which
  // screens a booking has closed.
  const app = await openAppAs('player');
  await open('TransactionHistory');
  await open('CoachPage', MARCUS);
  await press('Book Five sessions');
  await type('Phone number*', '3235550100');
  await press('Monday');
  // A day alone is not enough; the time chosen next completes the form. The names and the special
  // request are left as they are.
  expect(isEnabled('Next')).toBe(false);
  await press('6 - 9 AM');
  await press('Next');
  await standsOn('ConfirmCoachCheckout');
  return app;
}

test('however often it is pressed, a booking is charged once, at the total that was shown', async () => {
  await checkOut();
  await sees('$292.02');
  // Holding the answer keeps the first booking under way while the later presses come.
  const answer = testServer.holdAnswer(BOOKING);
  const pay = control('Confirm and Pay');
  fireEvent.click(pay);
  fireEvent.click(pay);
  await answer.reached;
  // Not from a confirmation that is opened anew either.
  await back();
  // This opens a new confirmation, so what stops a second charge has to outlive the screen that
  // began the first.
  await press('Next');
  await press('Confirm and Pay');
  answer.release();

  await standsOn('BookedPage');
  expect(testServer.calls(BOOKING)).toHaveLength(1);
  // The $292.02 shown above, in cents.
  expect(await charges()).toEqual([29202]);
  await back();
  await standsOn('TransactionHistory');
});

// Neither null nor an empty object has a list of items. The answer is set after the checkout has
// opened, so it is met on confirming.
test.each([null, {}])('who has paid for nothing yet can book, also when the history comes as %j', async (history) => {
  await checkOut();
  testServer.answer(/^GET .*\/payments/, history);
  await press('Confirm and Pay');
  await standsOn('BookedPage');
});

// The server has made the booking by then. Failing to read its order must not look like a failed
// payment, or the user would pay twice.
test('a booking stands when it cannot be read back', async () => {
  await checkOut();
  testServer.fail(READ_BACK);
  await press('Confirm and Pay');
  await standsOn('BookedPage');
  await seesNo('Oops!');
});

test.each([
  [
    'its order has failed',
    () => {
      // The number 999 is taken as the new booking's id, and reading that booking back gives the
      // failed order. Both answers serve one call, which is why the second try below succeeds.
      testServer.answer(BOOKING, 999);
      testServer.answer(READ_BACK, { order: { status: EOrderStatus.Failed } });
    },
    'Your card was declined.',
  ],
  ['the request is refused', () => testServer.fail(BOOKING, 400), FAILED],
])('nothing shows as booked when %s, and the user may try again', async (_when, disturb, text) => {
  await checkOut();
  disturb();
  await press('Confirm and Pay');
  await sees(text);
  await press('Ok');
  await press('Confirm and Pay');
  await standsOn('BookedPage');
});

test('a booking whose answer was lost is found among the payments, and the coach is told of it', async () => {
  await checkOut();
  testServer.loseAnswer(BOOKING);
  await press('Confirm and Pay');
  await standsOn('BookedPage');
  // The charge went through although the app got no answer, so the booking page can only come from
  // looking at the payments.
  expect(await charges()).toEqual([29202]);
  const { chatChannels } = await testServer.world();
  // The message to the coach may arrive after the page has changed, hence the wait.
  await until(() => {
    const chat = chatChannels.find(({ id }) => id === `private-${PLAYER}-${COACH}`);
    expect(chat?.messages.at(-1)?.text).toMatch(/booked Five sessions. The preferred days are Monday .* 6 - 9 AM/);
  });
});

test.each([
  ['does not answer', undefined],
  ['fails in the middle', 500],
])('while the back end %s, no other card books again; back from the history, the booking shows', async (_, status) => {
  // Without a status the request gets no answer at all; with 500 it gets an error while the back
  // end is still at work. The booking takes effect on release.
  const late = outlast(CoachService, 'createEnrollment', BOOKING, status);
  await checkOut();
  await press('Confirm and Pay');
  await sees(IN_DOUBT);
  await press(screen.getByText('Close'));
  // The first press opens the chooser from the card shown, the second picks the other card. The
  // open booking must block that one too.
  await press(/4242/);
  await press(/0341/);
  await press('Confirm and Pay');
  await sees(IN_DOUBT);
  await press('View history');
  await standsOn('TransactionHistory');

  // The booking arrives while the history is on top. Coming back to the confirmation is enough to
  // find it, without another press or request.
  late.release();
  await back();
  await standsOn('BookedPage');
  expect(await charges()).toEqual([29202]);
  expect(testServer.calls(BOOKING)).toHaveLength(1);
});

describe('a booking that may still arrive', () => {
  const request = { email: '', phone: '', preferredDays: [], preferredTimes: [], specialRequest: '' };
  // Calls book directly, without the screens, and turns an error into its name, so that a booking
  // and a refusal can be checked in the same way. Only the id and the name of the package are
  // filled in.
  const pay = ({ id, name }: { id: number; name: string }, firstName: string) =>
    book(PLAYER, { id, name } as PackageInfo, {
      ...request,
      trainees: [{ firstName, lastName: '' }],
      sourceId: `card_${PLAYER}_4242`,
    }).catch((error: Error) => error.name);
  const OPEN = 'UncheckedWrite';
  const BOOKED = { id: expect.any(Number) };

  // Signs in first, as the bookings are made for that user. The check also tells the compiler that
  // both packages exist.
  async function twoPackages() {
    await signInAs('player');
    const [offer, other] = (await testServer.world()).packages.filter(({ isActive }) => isActive);
    if (!offer || !other) throw new Error('There are too few packages.');
    return [offer, other] as const;
  }

  test('is not taken for that of another package with the same name', async () => {
    const [offer, other] = await twoPackages();
    // With equal names, a payment's product name cannot tell the two packages apart.
    other.name = offer.name;
    testServer.cut(BOOKING);
    expect(await pay(offer, 'Ada')).toBe(OPEN);
    expect(await pay(other, 'Ada')).toEqual(BOOKED);
    // The other package's payment is there by now, but it must not settle this one.
    expect(await pay(offer, 'Ada')).toBe(OPEN);
    // Moves the clock on by two minutes, after which the unanswered booking no longer blocks a new
    // one. Only Date is faked, so requests and waits run on real timers.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 120_000 });
    onTestFinished(() => void vi.useRealTimers());
    expect(await pay(offer, 'Ada')).toEqual(BOOKED);
  });

  test('keeps a corrected name from being charged, and passes for no other player once it is there', async () => {
    const [offer] = await twoPackages();
    const late = outlast(CoachService, 'createEnrollment', BOOKING);
    expect(await pay(offer, 'Teo')).toBe(OPEN);
    // The corrected name makes a different request, yet it may be the same child, so it is held
    // back while the first booking is open.
    expect(await pay(offer, 'Theo')).toBe(OPEN);
    late.release();
    await allHeard();
    // Ada is a different player, so Teo's booking must not be reported as hers. This call only
    // reports the arrival and charges nothing.
    expect(await pay(offer, 'Ada')).toBe('EarlierArrived');
    expect(await charges()).toHaveLength(1);
    // The user has been told that nothing was booked for her.
    expect(await pay(offer, 'Ada')).toEqual(BOOKED);
  });
});

test('a second child is not taken for booked once the late booking of the first one has arrived', async () => {
  await checkOut();
  const late = outlast(CoachService, 'createEnrollment', BOOKING);
  await press('Confirm and Pay');
  await sees(IN_DOUBT);
  await press('View history');
  await back();
  // The first step back leaves the history, the second leaves the confirmation for the form.
  await back();
  await type('First Name*', 'Ada');
  await press('Next');
  // Released before the press, so that the confirmation for Ada meets the first child's booking as
  // one that has just arrived.
  late.release();
  await press('Confirm and Pay');
  await sees('Your earlier booking has arrived. Nothing was booked just now.');
  expect(await charges()).toHaveLength(1);
  await press('Cancel');
  await back();
  await press('Next');
  await press('Confirm and Pay');
  // The earlier payments were read when the checkout began, so the first child's booking still
  // counts as newer and needs a clear yes.
  await sees('You have booked this already. Book it again?');
  await press('Book again');
  await standsOn('BookedPage');
  expect(await charges()).toHaveLength(2);
});

test.each([
  ['since the checkout began', async () => {}],
  [
    'after this one’s card was declined',
    async () => {
      // Picks the card that gets declined, and after the refusal goes back to the one that works.
      // The failed try must not make the app forget which payments it knew at the start.
      await press(/4242/);
      await press(/0341/);
      await press('Confirm and Pay');
      await sees('Your card was declined.');
      await press('Ok');
      await press(/0341/);
      await press(/4242/);
    },
  ],
  [
    'after a try that did not get through',
    async () => {
      // When the payments cannot be read, the try ends before anything is charged.
      testServer.fail(/^GET .*\/payments/);
      await press('Confirm and Pay');
      await sees(FAILED);
      await press('Ok');
    },
  ],
])('what another device has booked %s is only booked again on purpose', async (_when, tryHere) => {
  await checkOut();
  await tryHere();
  const offer = (await testServer.world()).packages.find(({ name }) => name === 'Five sessions');
  const trainees = [{ firstName: 'Ada', lastName: 'Whitfield' }];
  const request = { email: 'ada@quorvel.test', phone: '3235550100', specialRequest: '', trainees };
  const days = { preferredDays: [], preferredTimes: [], sourceId: `card_${PLAYER}_4242` };
  // Goes to the service directly and so plays the other device: this app's own record of bookings
  // learns nothing of it.
  await CoachService.createEnrollment(offer?.id ?? 0, { ...request, ...days });
  await press('Confirm and Pay');
  await sees('You have booked this already. Book it again?');
  await press('Cancel');
  // Cancelling is no consent, so the next press has to ask again.
  await press('Confirm and Pay');
  await sees('You have booked this already. Book it again?');
  expect(await charges()).toHaveLength(1);
  await press('Book again');
  await standsOn('BookedPage');
  expect(await charges()).toHaveLength(2);
});

test('a refused charge in the payment history does not pass for a booking', async () => {
  await checkOut();
  testServer.fail(BOOKING, 400);
  // Two answers are lined up: the first reading shows no payments, the next a new one with the
  // right package name that is unpaid. Matching by name alone would take it for the booking.
  testServer.answer(/^GET .*\/payments/, { items: [], metaData: {} });
  testServer.answer(/^GET .*\/payments/, {
    items: [{ id: 1, order: { product: { name: 'Five sessions' } }, paymentStatus: EPaymentStatus.Unpaid }],
    metaData: {},
  });
  await press('Confirm and Pay');
  await sees(FAILED);
});

test('nobody is told to pay again when it is not known whether the card was charged', async () => {
  await checkOut();
  testServer.loseAnswer(BOOKING);
  const answer = testServer.holdAnswer(BOOKING);
  await press('Confirm and Pay');
  await answer.reached;
  // The payments may fail only once the booking has reached the server, because an earlier failure
  // would stop it from being sent. The count is high enough to outlast repeated readings.
  testServer.fail(/\/payments/, 500, '', 9);
  answer.release();
  await sees(IN_DOUBT);
  await press('View history');
  await standsOn('TransactionHistory');
});

test('nothing is charged before the user has seen the total', async () => {
  // One failure is for the page, the other for the first press. The second press gets the fee, and
  // has to show the total before it books.
  testServer.fail(/\/fees/, 500, '', 2);
  await checkOut();
  await sees('The fee could not be loaded.');
  await press('Confirm and Pay');
  await sees(FAILED);
  await press('Ok');

  await press('Confirm and Pay');
  const question = await screen.findByRole('dialog', { name: /^Total/ });
  within(question).getByText('$292.02');
  expect(testServer.calls(BOOKING)).toEqual([]);
  // Pressed inside the dialog, since the page beneath has a button of the same name.
  await press('Confirm and Pay', question);
  await standsOn('BookedPage');
  expect(await charges()).toEqual([29202]);
});

test('the card that the user picked pays, also after the cards were read again', async () => {
  const { store } = await checkOut();
  await press(/4242/);
  await press(/0341/);
  store.dispatch(getCardsAction());
  await press('Confirm and Pay');
  // Only the picked card is declined, so this message proves that the usual card did not take its
  // place.
  await sees('Your card was declined.');
  expect(await charges()).toEqual([]);
});

test('a card that was replaced on another device gives way to the new one once it is refused', async () => {
  await checkOut();
  const { cards, customers } = await testServer.world();
  // Changes the server alone; the app still holds the old card's id, which is now refused. The new
  // card then has to show up without being picked.
  Object.assign(cards.find(({ id }) => id === `card_${PLAYER}_4242`) ?? {}, { id: 'card_new', last4: '5555' });
  Object.assign(customers.find(({ userId }) => userId === PLAYER) ?? {}, { defaultSourceId: 'card_new' });
  await press('Confirm and Pay');
  await sees(/^There was an error processing your request/);
  await press('Ok');
  await sees(/5555/);
  await press('Confirm and Pay');
  await standsOn('BookedPage');
});

test('cards that failed to load can be loaded again, and the user is not asked to add one', async () => {
  // At the launch, when the page needs them, and when the chooser does.
  testServer.fail(/^GET .*\/cards/, 500, '', 3);
  await checkOut();
  await sees('Your cards could not be loaded.');
  await seesNo('Add card');
  // The cards are unknown here, not absent, so the press leads to the chooser and not to the
  // question to add one.
  await press('Confirm and Pay');
  await standsOn('ChoosePayment');
  await press('Try again');
  await press(/4242/);
  await press('Confirm and Pay');
  await standsOn('BookedPage');
});

test('a package says how many athletes train together', async () => {
  await openAppAs('player');
  await open('CoachPage', MARCUS);
  await press('Select Package');
  await sees('In-Person training with 2 athletes');
});

test('the page of a training that was deleted says so, and offers nothing that cannot help', async () => {
  await openAppAs('player');
  await open('CoachPage', { ...MARCUS, coachSlug: 'two-on-one-with-marcus' });
  await sees('This listing is not available.');
  await seesNo('Try again');
  await seesNo('Select Package');
});

test('packages wait for a listing that was only read on an earlier visit, but not without a way on', async () => {
  await openAppAs('player');
  await open('CoachPage', MARCUS);
  await sees('Five sessions');
  await back();
  testServer.fail(new RegExp(`/coaches/${MARCUS.coachSlug}`));
  await open('CoachPage', MARCUS);
  await sees('The page could not be refreshed.');
  // Both the listing and its packages offer to try again; the second button belongs to the
  // packages.
  const [, ofPackages] = screen.getAllByRole('button', { name: 'Try again' });
  await press(ofPackages ?? 'Try again in place of the packages');
  await sees('Five sessions');
});

test('what is switched off is not for sale', async () => {
  // Those who manage a listing are answered all of its packages.
  await openAppAs('organiser');
  await open('CoachPage', { groupSlug: '102', coachSlug: 'small-groups-with-grace' });
  await sees('Game review');
  await seesNo('Group session, 2 hours');

  // Here the listing itself is switched off: its packages can be seen, but there is no way to book
  // them.
  await open('CoachPage', { groupSlug: '102', coachSlug: 'goalkeeping-for-beginners' });
  await sees('Three sessions');
  await seesNo('Book');
  await seesNo('Select Package');
});

test.each([
  ['package', 'packages'],
  ['listing', 'listings'],
] as const)('nobody is asked to try again with a %s that was switched off meanwhile', async (_what, kind) => {
  await checkOut();
  // Switched off after the confirmation has opened, so the app learns of it from the refused
  // booking.
  for (const one of (await testServer.world())[kind]) one.isActive = false;
  await press('Confirm and Pay');
  await sees(GONE_MESSAGE);
  await seesNo(FAILED);
  expect(await charges()).toEqual([]);
});

test('users whose groups list no trainings see those near home, asked for when the tab first shows', async () => {
  await openAppAs('player');
  // A hidden tab must not ask for trainings. The pattern below matches the list of coaches and not
  // the page of a single one.
  await show(<TrainingList visible={false} />);
  expect(testServer.calls(/\/coaches(\?|$)/)).toEqual([]);
  testServer.fail('/groups/all/coaches');
  await show(<TrainingList visible />);
  await press('Try again');
  await sees('Experts near you');
  // Looks at the last call, as the first was made to fail.
  expect(testServer.calls('/groups/all/coaches').at(-1)?.path).toMatch(/distance=25&limit=5/);
  await press('One-on-one with Marcus');
  await sees('15+ years of experience');

  const { listings } = await testServer.world();
  // Moves the training into a group, so that the user's groups now list one and the search near
  // home has to give way to it.
  for (const listing of listings) if (listing.title === 'One-on-one with Marcus') listing.groupId = KICKERS;
  await back();
  await seesNo('Experts near you');
  await sees('One-on-one with Marcus');
});
