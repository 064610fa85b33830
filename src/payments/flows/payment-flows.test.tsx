// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { act } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import { closeGlobalConfirmModal } from '@/foundation/common/actions';
import { navigationRef } from '@/foundation/navigation/router';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { getRedirectroute, setRedirectRoute } from '@/foundation/storage/redirect-route';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { openAppAs, resetTestData } from '@/shell/testing/open-app';
import type { RunningApp } from '@/shell/testing/running-app';
import { EAccountStatus } from '../account-status';
import * as does from '../actions';
import type { CardEntryInfo } from '../records';
import { sellNothing } from '../testing/sell-nothing';

vi.mock('@/foundation/reporting/alert', () => ({ handleAlert: vi.fn() }));

let app: RunningApp;
const state = () => app.store.getState();
const money = () => state().stripe;
const dispatch = (request: { type: string }) => act(async () => void app.store.dispatch(request));
const open = (go: () => void) => act(async () => go());
const endings = () => money().cards?.map(({ last4 }) => last4);
const defaultCard = () => money().cards?.find(({ id }) => id === money().customer?.defaultSourceId)?.last4;
const alerts = () => vi.mocked(handleAlert).mock.calls.map(([title, message]) => [title, message]);

async function launch(name: string) {
  app = await openAppAs(name);
  await until(() => expect(navigationRef.getCurrentRoute()?.name).toBe('HomeScreen'));
  await until(() => expect(money()).toMatchObject({ cards: expect.anything(), customer: expect.anything() }));
  await allHeard();
}

beforeEach(async () => {
  vi.clearAllMocks();
  await resetTestData();
});

const typed: CardEntryInfo = {
  cardNumber: '5555555555554444',
  expMonth: 12,
  expYear: 40,
  cvc: '123',
  name: 'LEO PARK',
  currency: 'usd',
  addressZip: '90026',
};

const LEO = 'player';
const eventBelow = () => navigate('EventPage', { eventInfo: { id: 204 } });
const settingsBelow = () => navigate('PaymentSettings');

test.each([
  ['the event below', eventBelow, 'EventPage-{"eventInfo":{"id":9}}', 'EventPage', { eventInfo: { id: 204 } }],
  ['the stored event', settingsBelow, 'EventPage-{"eventInfo":{"id":205}}', 'EventPage', { eventInfo: { id: 205 } }],
  ['the screen below', settingsBelow, 'EventPage-{}', 'PaymentSettings', undefined],
  ['the screen below', settingsBelow, 'GroupHome-{"groupId":3}', 'PaymentSettings', undefined],
  ['the screen below', eventBelow, '', 'EventPage', { eventInfo: { id: 204 } }],
])('a new card leads to %s', async (_where, below, stored, name, params) => {
  await launch(LEO);
  await open(below);
  await open(() => navigate('AddCard'));
  if (stored) await setRedirectRoute(stored);
  const onAdded = vi.fn();
  await dispatch(does.addCardAction(typed, onAdded));
  await until(() => expect(endings()).toEqual(['4444', '4242', '0341']));

  expect(onAdded).toHaveBeenCalledWith(money().cards?.[0]);
  const route = navigationRef.getCurrentRoute();
  const asksAtOnce = stored && name === 'EventPage' && { openModalConfirm: true };
  expect([route?.name, route?.params]).toEqual([name, params && { ...params, ...asksAtOnce }]);
  expect(await getRedirectroute()).toBeNull();
});

test('a card that is saved while another page has opened above the form closes the form, not that page', async () => {
  await launch(LEO);
  await open(settingsBelow);
  await open(() => navigate('AddCard'));
  const late = testServer.holdAnswer(/^POST .*\/cards/);
  await dispatch(does.addCardAction(typed));
  await late.reached;
  await open(eventBelow);
  late.release();
  await until(() => expect(endings()).toHaveLength(3));
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual([
    'Main',
    'PaymentSettings',
    'EventPage',
  ]);
});

test.each([['known'], ['not known yet']])(
  'a new card is in the list at once, while an older read of a list that is %s is on its way',
  async (how) => {
    await launch(LEO);
    if (how !== 'known') await dispatch(action(does.DEHYDRATE_STRIPE_STORE));
    const older = testServer.holdAnswer(/^GET .*\/cards/);
    await dispatch(does.getCardsAction());
    await older.reached;
    await dispatch(does.addCardAction(typed));
    await until(() => expect(endings()?.[0]).toBe('4444'));
    older.release();
    await allHeard();
    expect(endings()).toEqual(['4444', '4242', '0341']);
  },
);

test('a refused card tells why, and leaves the saved ones and the form as they are', async () => {
  await launch(LEO);
  await open(() => navigate('AddCard'));
  const refusedWith = async (reason: unknown, card: CardEntryInfo) => {
    await dispatch(does.addCardAction(card));
    await until(() => expect(alerts().at(-1)).toEqual(['Card error', reason]));
  };
  // The back end refuses the first, the card processor the second.
  await refusedWith(expect.stringMatching(/declined/), { ...typed, cardNumber: '4000000000000002' });
  await refusedWith(expect.stringMatching(/expir/), { ...typed, expMonth: 13 });
  testServer.answer('/v1/tokens', null);
  await refusedWith(expect.stringMatching(/cannot be completed/), typed);
  expect(endings()).toEqual(['4242', '0341']);
  expect(navigationRef.getCurrentRoute()?.name).toBe('AddCard');
  expect(state().common.pending).toBe(false);
});

test('a saved card counts as saved, whatever fails after it', async () => {
  await launch(LEO);
  await dispatch(
    does.addCardAction(typed, () => {
      throw new Error('The screen has gone.');
    }),
  );
  await until(() => expect(endings()).toHaveLength(3));
  expect(alerts()).toEqual([]);
});

test('one card is always the default', async () => {
  await launch(LEO);
  await dispatch(does.dispatchChangeDefaultCard('card_2_0341'));
  await until(() => expect(defaultCard()).toBe('0341'));

  // Otherwise the next event would be paid for with another card.
  testServer.fail(/^GET .*\/customers/);
  await dispatch(does.getOrCreateCustomerIdAction());
  await act(allHeard);
  expect(defaultCard()).toBe('0341');

  await dispatch(does.dispatchRemoveCard('card_2_0341'));
  await until(() => expect(defaultCard()).toBe('4242'));
  expect(endings()).toEqual(['4242']);

  testServer.fail(/^DELETE/);
  await dispatch(does.dispatchRemoveCard('card_2_4242'));
  await until(() => expect(state().common.pending).toBe(false));
  expect(endings()).toEqual(['4242']);
});

const emptyAnswer = () => {
  testServer.rewrite = (body, { method, path }) => (method === 'POST' && path.endsWith('/cards') ? undefined : body);
};

test.each([
  ['lost', () => testServer.loseAnswer(/^POST .*\/cards/)],
  ['empty', emptyAnswer],
])('a card whose answer is %s is saved once, and the form closes', async (_how, disturb) => {
  await launch(LEO);
  await open(() => navigate('AddCard'));
  const onAdded = vi.fn();
  disturb();
  await dispatch(does.addCardAction(typed, onAdded));
  await until(() => expect(endings()).toEqual(['4444', '4242', '0341']));
  expect(onAdded).toHaveBeenCalledWith(money().cards?.[0]);
  expect([alerts(), navigationRef.getCurrentRoute()?.name]).toEqual([[], 'HomeScreen']);
});

test('a card that nobody can look for is not said to have failed', async () => {
  await launch(LEO);
  testServer.loseAnswer(/^POST .*\/cards/);
  testServer.fail(/^GET .*\/cards/, 500, '', 2);
  await dispatch(does.addCardAction(typed));
  await until(() => expect(alerts()).toEqual([['Card error', expect.stringMatching(/^We could not check whether/)]]));
});

test('a card list or default that was read before a change doesn’t undo it', async () => {
  await launch(LEO);
  const [cards, customer] = [testServer.holdAnswer('/cards'), testServer.holdAnswer('/customers')];
  await dispatch(does.getCardsAction());
  await dispatch(does.getOrCreateCustomerIdAction());
  await Promise.all([cards.reached, customer.reached]);
  await dispatch(does.dispatchChangeDefaultCard('card_2_0341'));
  await until(() => expect(defaultCard()).toBe('0341'));
  await dispatch(does.dispatchRemoveCard('card_2_4242'));
  await until(() => expect(endings()).toEqual(['0341']));
  cards.release();
  customer.release();
  await act(allHeard);
  expect([endings(), defaultCard()]).toEqual([['0341'], '0341']);
});

test('the first card becomes the default', async () => {
  await launch(LEO);
  const world = await testServer.world();
  world.cards = [];
  world.customers = [];
  await dispatch(does.getOrCreateCustomerIdAction());
  await until(() => expect(money().customer?.defaultSourceId).toBe(''));
  await dispatch(does.addCardAction(typed));
  await until(() => expect(defaultCard()).toBe('4444'));
});

test.each([
  ['404', () => undefined],
  ['an empty answer', () => testServer.answer(/^GET .*\/customers/, null)],
])('after %s the user becomes a payer', async (_answer, prepare) => {
  await launch(LEO);
  (await testServer.world()).customers = [];
  prepare();
  await dispatch(does.getOrCreateCustomerIdAction());
  await until(() => expect(money().customer).toEqual({ defaultSourceId: '' }));
});

const MAYA = 'organiser';
const dialog = () => state().common.globalModal;

test('a payout account that cannot be removed stays, and the reason is shown', async () => {
  await launch(MAYA);
  await until(() => expect(money().accountStatus).toBe(EAccountStatus.Completed));
  const refused = 'This payout method is associated with an ongoing event or an active training.';
  const unable = 'The request cannot be completed at this time.';
  for (const [status, text] of [
    [409, refused],
    [403, refused],
    [200, refused],
    [500, unable],
  ] as const) {
    testServer.fail('/deauthorize', status, null);
    await dispatch(action(does.STRIPE_DEAUTHORIZE_REQUEST));
    const shown = { headerText: "Can't delete", text: expect.stringContaining(text) };
    await until(() => expect(dialog()).toMatchObject(shown));
    await dispatch(closeGlobalConfirmModal());
  }
  expect(money()).toMatchObject({
    accountStatus: EAccountStatus.Completed,
    dashboardURL: expect.stringMatching(/^http/),
  });
});

test('a payout account is removed and connected anew', async () => {
  await launch(MAYA);
  await until(() => expect(money().accountStatus).toBe(EAccountStatus.Completed));
  const world = await testServer.world();
  await sellNothing();
  await dispatch(action(does.STRIPE_DEAUTHORIZE_REQUEST));
  await until(() => expect(dialog()).toMatchObject({ headerText: 'Deleted' }));
  expect(money()).toMatchObject({ account: null, accountStatus: null, dashboardURL: '' });

  await dispatch(does.authorizeStripeAccount('wrong'));
  await until(() => expect(alerts()).toEqual([['Network Error', 'Please try again with good network condition']]));
  const requirements = { disabled_reason: null, currently_due: ['individual.id_number'] };
  world.payoutCodes.push({ code: 'ac_1', requirements });
  await dispatch(does.authorizeStripeAccount('ac_1'));
  await until(() => expect(money().accountStatus).toBe(EAccountStatus.Enabled));
  await until(() => expect(money().dashboardURL).not.toBe(''));
  expect(money().scope).toBe('express');
});

test('a payout account whose answer is lost counts as connected', async () => {
  await launch(LEO);
  const requirements = { disabled_reason: null, currently_due: [] };
  (await testServer.world()).payoutCodes.push({ code: 'ac_1', requirements });
  testServer.loseAnswer('/accounts/authorize');
  await dispatch(does.authorizeStripeAccount('ac_1'));
  await until(() => expect(money().accountStatus).toBe(EAccountStatus.Completed));
  expect(alerts()).toEqual([]);
});

test('a payout account that was read before its removal doesn’t come back', async () => {
  await launch(MAYA);
  await sellNothing();
  const late = testServer.holdAnswer(/^GET .*\/accounts$/);
  await dispatch(does.getStripeAccount());
  await late.reached;
  await dispatch(action(does.STRIPE_DEAUTHORIZE_REQUEST));
  await until(() => expect(dialog()).toMatchObject({ headerText: 'Deleted' }));
  late.release();
  await act(allHeard);
  expect(money().account).toBeNull();
});

test('a message string in the response is not taken for an account', async () => {
  await launch(MAYA);
  await until(() => expect(money().account).toBeTruthy());
  const { account } = money();
  testServer.answer('/accounts', 'There is no account.');
  await dispatch(does.getStripeAccount());
  await act(allHeard);
  expect(money().account).toBe(account);
  testServer.answer('/accounts', { externalAccounts: { data: [] } });
  await dispatch(does.getStripeAccount());
  await until(() => expect(money().accountStatus).toBeNull());
});

test('cards that arrive after the sign-out are dropped', async () => {
  await launch(LEO);
  const late = testServer.holdAnswer('/cards');
  await dispatch(does.getCardsAction());
  await late.reached;
  await dispatch(SignOutRequest());
  await until(() => expect(state().user.profile).toBeNull());
  late.release();
  await act(allHeard);
  expect(money().cards).toBeUndefined();
});

test.each([
  [500, EAccountStatus.Completed],
  [404, null],
])('a read of the payout account that is answered with %i leaves its status %s', async (answer, status) => {
  await launch('organiser');
  testServer.fail(/^GET .*\/accounts$/, answer);
  await dispatch(does.getStripeAccount());
  await allHeard();
  expect(money().accountStatus).toBe(status);
});
