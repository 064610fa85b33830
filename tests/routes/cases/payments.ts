/*
 * Opens the routes for cards, payouts, balance and transactions. Most payer's routes run as the
 * player, while the earnings are seen without naming a person. For the routes that frame a page,
 * the expected text is a part of the frame's address, which `wordsIn` gathers too. The balance is
 * matched only by its form, a dollar sign, a space and a digit, so the amount may change.
 */
import type { RouteCases } from '../route-case';
import { press, sees, type } from '../steps';

/** A product that the sample organiser has sold several times. */
const PICKUP = 199;

export const cases: RouteCases = {
  PaymentSettings: [
    { shows: 'Payout methods are used to collect money.' },
    {
      as: 'player',
      stacks: ['settings'],
      shows: 'Add payout method',
      after: async () => {
        // Finds the payout method by digits within the button's name.
        await press(/0341/);
        await sees('Set as Default');
      },
    },
  ],
  AddCardForEvent: { as: 'player', shows: '****4242' },
  ChoosePayment: { as: 'player', shows: ['****4242', 'Cash'] },
  AddCard: {
    as: 'player',
    shows: 'Card Number',
    after: async () => {
      await type('Card Number', '5555555555554444');
      // The field groups the digits in fours, so 5555555555554444 must read back with three
      // spaces.
      await sees('5555 5555 5555 4444');
    },
  },

  Payout: { as: 'player', shows: 'Go to Stripe' },
  AddPayout: { shows: '/card-processor/express/' },
  AddPayoutForEvent: {
    as: 'player',
    shows: 'Go to Stripe',
    after: async () => {
      await press('Go to Stripe');
      // Proves that the press led on to the authorisation page, by its address.
      await sees('/oauth/authorize');
    },
  },
  StripeDashboard: { shows: '/card-processor/express/' },
  PayoutAccount: { shows: ['Completed', 'USD'] },
  PayoutSchedule: {
    shows: 'Weekly',
    after: async () => {
      // Opens the list of days, where Wednesday must be on offer.
      await press(/Select the day/);
      await sees('Wednesday');
    },
  },
  Balance: { shows: /^\$ \d/ },

  TransactionHistory: [
    { as: 'player', shows: 'Refund Requested' },
    { params: { chosen: 'received' }, shows: 'people paid through the app.' },
  ],
  EventTransactions: { params: { productId: PICKUP }, shows: ['Total (USD)', 'Leo Park'] },
};
