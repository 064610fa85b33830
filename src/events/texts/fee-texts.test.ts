/*
 * Checks the price texts of an event for each way of paying, and the total with the calculation
 * behind it for guests, members and admins.
 */
import { expect, test } from 'vitest';
import { EventPaymentType } from '@/foundation/enums';
import type { EventInfo } from '../records';
import { getFeeString, getTotalPlayerString, getTotalString } from './fee-texts';

const { None, Free, CashOnly, CardOnly, CardAndCash } = EventPaymentType;
/**
 * Amounts are in cents. The fee counts only with `isPlusFee`: 1000 + 120 gives $11.20 by card,
 * otherwise $10.00. Cash has its own price and no fee.
 */
const priced = (paymentType: EventPaymentType, isPlusFee = true) =>
  ({ paymentType, product: { price: 1000, fee: 120, cash: 1500, isPlusFee } }) as EventInfo;

test.each([
  [priced(CardOnly), '$11.20 Card Only'],
  [priced(CardOnly, false), '$10.00 Card Only'],
  [priced(CashOnly), '$15.00 Cash only'],
  [priced(CardAndCash), '$11.20 Card  / $15.00 Cash'],
  [priced(Free), 'Free'],
  [priced(None), 'Free'],
])('the fee of %o reads %s', (event, expected) => {
  expect(getFeeString(event)).toBe(expected);
});

// Two guests and the user are three players: 3 * $11.20 = $33.60. A membership covers the user but
// not the guests, which leaves 2 * $11.20 = $22.40. With no method chosen, an event that takes
// both is reckoned at the cash price.
test.each<[string, Parameters<typeof getTotalString>, string, string]>([
  ['a card', [priced(CardAndCash), 2, 'card', false, false], '$33.60', '$11.20 * (3 players)'],
  ['cash', [priced(CardAndCash), 2, 'cash', false, false], '$45.00', '$15.00 * (3 players)'],
  ['nothing chosen', [priced(CardAndCash), 0, '', false, false], '$15.00', '$15.00 * (1 players)'],
  ['a membership and guests', [priced(CardAndCash), 2, 'card', false, true], '$22.40', '$11.20 * (2 players)'],
  ['a membership alone', [priced(CardOnly), 0, 'card', false, true], 'Free', ''],
  ['an admin', [priced(CardOnly), 2, 'card', true, false], 'Free', ''],
  ['a free event', [priced(Free), 2, 'card', false, false], 'Free', ''],
])('with %s the total is right', (_case, args, total, players) => {
  // Both texts get the same arguments, so the total and its calculation cannot drift apart.
  expect(getTotalString(...args)).toBe(total);
  expect(getTotalPlayerString(...args)).toBe(players);
});
