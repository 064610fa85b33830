import { expect, test } from 'vitest';
import { EPaymentProductType } from '@/foundation/enums';
import type { RootState } from '@/foundation/store/state';
import { accountSummary, displayAccountStatus } from '../account-rows';
import { EAccountStatus } from '../account-status';
import type { CardInfo, ConnectedAccountInfo, ProductPaymentInfo } from '../records';
import { usualCard } from '../selectors';
import { type CardDraft, canBeSaved, embossedNumber, expiryText, typedNumber } from './cards/card-draft';
import { readRedirect } from './payout/redirect';
import { historyTime, moneyRows, payersText, paymentCaption } from './transactions/transaction-texts';

const card: CardDraft = { number: '4242424242424242', expiry: '1227', cvc: '123', name: 'LEO', postalCode: '9' };

test.each<[Partial<CardDraft>, boolean]>([
  [{ number: '378282246310005', cvc: '1234' }, true],
  [{ number: '4222 222222222' }, true],
  [{ expiry: '1399' }, true],
  [{ name: "LEO O'NEIL-PARK JR." }, true],
  [{ name: 'MAYA TORRES 3RD' }, true],
  [{ number: '9999999999999999' }, false],
  [{ expiry: '122' }, false],
  [{ expiry: '12277' }, false],
  [{ cvc: '12' }, false],
  [{ name: 'PARK, LEO' }, false],
  [{ name: '' }, false],
  [{ postalCode: '' }, false],
])('a card with %o can be saved: %s', (change, expected) => {
  expect(canBeSaved({ ...card, ...change })).toBe(expected);
});

test.each(['4242 4242 4242 4242', ' 4242-4242-4242-4242 ', '42424242424242421'])('%j is pasted whole', (pasted) => {
  expect(typedNumber(pasted)).toBe('4242424242424242');
});

test('expiry and number are shown as on a card', () => {
  expect(['12', '122', '1227'].map(expiryText)).toEqual(['12', '12/2', '12/27']);
  expect(['42424', '378282246310005'].map(embossedNumber)).toEqual(['4242 4••• •••• ••••', '3782 822463 10005']);
});

test.each([
  ['https://a.test/back?code=ac%5F1&state=xy#top', { code: 'ac_1', state: 'xy' }],
  ['https://a.test/back?code=&state=', { code: '', state: '' }],
  ['https://a.test/back#page?code=1&state=xy', 'broken'],
  ['https://a.test/back?error=access_denied&state=xy', undefined],
  ['https://a.test/back?state=xy&code=1', undefined],
])('the address %s is read as %o', (address, expected) => {
  expect(readRedirect(address)).toEqual(expected);
});

const { Completed, Enabled, Restricted } = EAccountStatus;
const accountWith = (endings: string[], weekly_anchor = 'friday') =>
  ({
    externalAccounts: { data: endings.map((last4) => ({ id: last4, last4 })) },
    payoutSchedule: { weekly_anchor },
  }) as ConnectedAccountInfo;

test.each([
  [['1111', '2222'], Completed, ['**** 1111', '**** 2222']],
  [['1111', '2222'], Enabled, ['Enabled']],
  [['1111'], Restricted, ['Restricted']],
  [['1111'], null, ['-']],
  [[], Restricted, []],
])('the settings show the payout methods %j in status %s as %j', (endings, status, rows) => {
  expect(displayAccountStatus(accountWith(endings), status).map(({ value }) => value)).toEqual(rows);
});

const balance = { available: [{ amount: 1250, currency: 'usd' }] };

test.each([
  [Enabled, 'friday', balance, ['**** 1111', '$12.50', 'Every Friday', 'USD']],
  [Restricted, 'friday', balance, ['-', undefined, undefined, 'USD']],
  [Completed, '', { available: [] }, ['**** 1111', undefined, '-', '']],
  [Completed, '', { available: [{ amount: -66500, currency: 'usd' }] }, ['**** 1111', '-$665.00', '-', 'USD']],
])('the summary of an account in status %s', (status, day, balance, expected) => {
  const { methods, amount, schedule, currency } = accountSummary(accountWith(['1111'], day), status, balance);
  expect([...methods.map(({ value }) => value), amount, schedule, currency]).toEqual(expected);
});

test.each<[string, CardInfo['id'][] | undefined, string | undefined, CardInfo['id'] | null | undefined]>([
  ['the default one', ['a', 'b'], 'b', 'b'],
  ['the first, without a default one', ['a', 'b'], '', 'a'],
  ['none, where there is none', [], '', null],
  ['not known, while the default one is not', ['a', 'b'], undefined, undefined],
  ['not known, while the cards are not', undefined, 'b', undefined],
])('the card that pays is %s', (_which, ids, defaultSourceId, pays) => {
  const stripe = {
    cards: ids?.map((id) => ({ id })),
    customer: defaultSourceId === undefined ? undefined : { defaultSourceId },
  };
  expect(usualCard.valueOf({ stripe } as RootState)).toEqual(pays ? { id: pays } : pays);
});

test('payers are counted in words', () => {
  const counts = [{}, { chargeCount: 0 }, { chargeCount: 1 }, { chargeCount: 5, refundCount: 2 }];
  expect(counts.map(payersText)).toEqual([
    'No one paid.',
    'No one paid.',
    '1 person paid through the app.',
    '3 people paid through the app.',
  ]);
  expect(payersText({ chargeCount: 6, refundCount: 6 })).toBe('Refunded');
});

const onCreated = new Date(2024, 0, 5, 15, 4).toISOString();

test('a time without a zone is UTC, and an unreadable one shows nothing', () => {
  expect([onCreated.replace('Z', ''), 'soon'].map(historyTime)).toEqual(['5 Jan 3:04 PM', '']);
});

test.each([
  [EPaymentProductType.Event, ['$24.00', '$0.00', '($1.23)'], '$12.00 • Qty 2'],
  [EPaymentProductType.Course, ['$24.00', '$0.00'], '05 Jan 3:04 PM'],
])('what the seller of a product of type %s reads', (type, amounts, caption) => {
  expect(moneyRows({ type, paymentReceived: 2400, transactionCost: 123 }).map(([, value]) => value)).toEqual(amounts);
  expect(paymentCaption({ amount: 1200, order: { quantity: 2 }, onCreated } as ProductPaymentInfo, type)).toBe(caption);
});
