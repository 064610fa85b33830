import { randomBytes } from 'node:crypto';
import { sum } from '@server/core/lists';
import { EPaymentStatus } from '@/foundation/enums';
import type { BalanceInfo, ConnectedAccountInfo, PayoutInfo } from '@/payments/records';
import { now } from './clock';
import { netOf, type StoredPayment } from './payments';
import { COACH, ORGANISER } from './people';
import type { Seed, World } from './world';

export const WEEKDAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const;
export type Weekday = (typeof WEEKDAYS)[number];

/** The account at the card processor through which a user is paid. */
export interface StoredPayoutAccount extends Pick<ConnectedAccountInfo, 'externalAccounts' | 'requirements'> {
  userId: number;
  payoutDay: Weekday;
  /** Part of the address of the account's page at the card processor, to which a login link leads. */
  key: string;
}

/** The single-use code with which the card processor's sign-up page redirects back to the app. */
export interface PayoutCode extends Pick<StoredPayoutAccount, 'requirements'> {
  code: string;
}

declare module './world' {
  interface World {
    payoutAccounts: StoredPayoutAccount[];
    payoutCodes: PayoutCode[];
  }
}

export const NOTHING_DUE: StoredPayoutAccount['requirements'] = { disabled_reason: null, currently_due: [] };

/** The bank account that everybody has here. */
const BANK_ACCOUNT = { id: 'ba_sample', last4: '6789' };

const newAccount = (userId: number, requirements: StoredPayoutAccount['requirements']): StoredPayoutAccount => ({
  userId,
  externalAccounts: { data: [BANK_ACCOUNT] },
  requirements,
  payoutDay: 'monday',
  key: randomBytes(24).toString('base64url'),
});

export const payoutSeed: Seed = {
  payoutAccounts: () => [ORGANISER, COACH].map((userId) => newAccount(userId, NOTHING_DUE)),
  payoutCodes: () => [],
};

export const payoutAccountOf = (world: World, userId: number): StoredPayoutAccount | undefined =>
  world.payoutAccounts.find((account) => account.userId === userId);

export function removePayoutAccount(world: World, userId: number): void {
  world.payoutAccounts = world.payoutAccounts.filter((account) => account.userId !== userId);
}

export function openPayoutAccount(world: World, userId: number, { requirements }: PayoutCode): StoredPayoutAccount {
  removePayoutAccount(world, userId);
  const account = newAccount(userId, requirements);
  world.payoutAccounts.push(account);
  return account;
}

const DAY_MS = 24 * 60 * 60 * 1000;
/** A payment is held back for the day of the sale and seven more, in which buyers may ask for a refund. */
const DAYS_HELD = 8;

/** When a payment reaches the seller's bank: on the first payout day after it has been held back. */
function arrivalOf({ onCreated, paidOutOn }: StoredPayment, payoutDay: Weekday): string {
  if (paidOutOn) return paidOutOn;
  const free = new Date(`${onCreated}Z`).getTime() + DAYS_HELD * DAY_MS;
  const wait = (WEEKDAYS.indexOf(payoutDay) - new Date(free).getUTCDay() + 7) % 7;
  return `${new Date(free + wait * DAY_MS).toISOString().slice(0, 10)}T19:00:00`;
}

const soldBy = (world: World, { userId }: StoredPayoutAccount) =>
  world.payments.filter(({ sale, status }) => sale.sellerId === userId && status !== EPaymentStatus.Unpaid);

/** The payments that have reached the seller's bank, each with its time of arrival. */
const arrived = (world: World, account: StoredPayoutAccount) =>
  soldBy(world, account)
    .map((payment) => ({ payment, arrival: arrivalOf(payment, account.payoutDay) }))
    .filter(({ payment, arrival }) => arrival <= now() && !(payment.refundedOn && payment.refundedOn < arrival));

/** The newest first. */
export function payoutsOf(world: World, account: StoredPayoutAccount): PayoutInfo[] {
  const amounts = new Map<string, number>();
  for (const { payment, arrival } of arrived(world, account))
    amounts.set(arrival, (amounts.get(arrival) ?? 0) + netOf(payment));
  return [...amounts]
    .map(([arrivalDate, amount]) => ({ arrivalDate, amount }))
    .sort((one, other) => other.arrivalDate.localeCompare(one.arrivalDate));
}

/** What was sold and not given back, less what has been paid out. */
export function balanceOf(world: World, account: StoredPayoutAccount): BalanceInfo {
  const kept = soldBy(world, account).filter(({ status }) => status !== EPaymentStatus.Refunded);
  const amount = sum(kept.map(netOf)) - sum(payoutsOf(world, account).map((payout) => payout.amount));
  return { available: [{ amount, currency: 'usd' }] };
}

/** Past payouts keep their dates. */
export function changePayoutDay(world: World, account: StoredPayoutAccount, payoutDay: Weekday): void {
  for (const { payment, arrival } of arrived(world, account)) payment.paidOutOn = arrival;
  account.payoutDay = payoutDay;
}
