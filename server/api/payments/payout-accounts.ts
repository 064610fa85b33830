/*
 * Connects, shows, changes and removes the account through which a seller is paid, and reports its
 * balance and payouts. An account is opened by handing in a code that is waiting in the world,
 * which is used up in the process. Routes that need an account go through ownAccount and answer
 * 404 without one; reading the account and asking for a login link give an empty answer instead.
 * Both removal routes share disconnect, so the same condition applies to them.
 */
import { randomBytes } from 'node:crypto';
import { newLoginLink } from '@server/card-processor/login-links';
import { withProfile } from '@server/core/guards';
import { badInput, notFound, Refusal } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { isPast } from '@server/world/events';
import {
  balanceOf,
  changePayoutDay,
  openPayoutAccount,
  payoutAccountOf,
  payoutsOf,
  removePayoutAccount,
  type StoredPayoutAccount,
  WEEKDAYS,
} from '@server/world/payouts';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EVendor, EventPaymentType } from '@/foundation/enums';
import type { ConnectedAccountInfo, ConnectGrantInfo } from '@/payments/records';

/**
 * Whether cards can be taken is not stored but derived: a disabled_reason in the requirements
 * makes card_payments 'inactive'.
 */
const accountRecord = ({ externalAccounts, requirements, payoutDay }: StoredPayoutAccount): ConnectedAccountInfo => ({
  externalAccounts,
  requirements,
  payoutSchedule: { weekly_anchor: payoutDay },
  capabilities: { card_payments: requirements.disabled_reason ? 'inactive' : 'active', legacy_payments: false },
});

function ownAccount(world: World, user: StoredUser): StoredPayoutAccount {
  const account = payoutAccountOf(world, user.id);
  if (!account) throw notFound();
  return account;
}

/**
 * Sixteen random bytes give 32 hexadecimal characters, new on each call.
 */
const secret = () => randomBytes(16).toString('hex');

/** What the card processor hands the platform; the app reads none of it. */
const grantRecord = (): ConnectGrantInfo => ({
  access_token: secret(),
  refresh_token: secret(),
  token_type: 'bearer',
  stripe_publishable_key: secret(),
  stripe_user_id: `acct_${secret()}`,
  scope: 'express',
  livemode: false,
});

const takesCards = new Set([EventPaymentType.CardOnly, EventPaymentType.CardAndCash]);

/** A payout account cannot be removed while its owner takes card payments for an upcoming event or for a training. */
function disconnect({ world, user }: { world: World; user: StoredUser }) {
  // Called for its 404 alone: without an account there is nothing to remove, whatever the user
  // sells.
  ownAccount(world, user);
  // An event counts only if it takes cards, is not cancelled and is not past, so a cash event does
  // not stand in the way. An active listing counts without regard to dates or payment type.
  const isSelling =
    world.events.some(
      (event) => event.ownerId === user.id && takesCards.has(event.paymentType) && !event.isCanceled && !isPast(event),
    ) || world.listings.some(({ ownerId, isActive }) => ownerId === user.id && isActive);
  if (isSelling) throw new Refusal(409, [{ code: 'AccountInUse', description: 'Something is still to be paid for.' }]);
  removePayoutAccount(world, user.id);
  return true;
}

/**
 * Weekly is the one interval accepted, and the day must be in WEEKDAYS; a value such as 'someday'
 * is refused before the handler runs.
 */
const schedule = z.object({
  accountSettingsPayoutsScheduleOptions: z.object({ interval: z.literal('weekly'), weekly_anchor: z.enum(WEEKDAYS) }),
});

export const payoutAccountRoutes: Route[] = [
  // Whoever has none gets an empty answer.
  get('5.2', '/accounts', { who: withProfile }, ({ world, user }) => {
    const account = payoutAccountOf(world, user.id);
    return account && accountRecord(account);
  }),
  put('5.2', '/accounts', { who: withProfile, body: schedule }, ({ world, user, body }) => {
    const account = ownAccount(world, user);
    changePayoutDay(world, account, body.accountSettingsPayoutsScheduleOptions.weekly_anchor);
    // Built after the change, so the answer carries the new day.
    return accountRecord(account);
  }),
  remove('5.2', '/accounts', { who: withProfile }, disconnect),
  remove('5.2', '/accounts/deauthorize', { who: withProfile }, disconnect),
  get('5.2', '/accounts/loginLink', { who: withProfile }, ({ world, user, request }) => {
    const account = payoutAccountOf(world, user.id);
    // newLoginLink supplies the part after the origin, so the link leads back to the host the
    // request came to.
    return account && new URL(request.url).origin + newLoginLink(world, account);
  }),
  post(
    '5.2',
    '/accounts/authorize',
    { who: withProfile, body: z.object({ code: z.string(), vender: z.literal(EVendor.Stripe) }) },
    ({ world, user, body }) => {
      const proof = world.payoutCodes.find(({ code }) => code === body.code);
      if (!proof) throw badInput('The code is not valid, or was used before.', 'InvalidCode');
      // The code is taken out before the account opens, so a second request with it ends in the
      // 400 above.
      world.payoutCodes = world.payoutCodes.filter((other) => other !== proof);
      openPayoutAccount(world, user.id, proof);
      return grantRecord();
    },
  ),
  get('5.2', '/balances', { who: withProfile }, ({ world, user }) => balanceOf(world, ownAccount(world, user))),
  get('5.2', '/payouts', { who: withProfile }, ({ world, user }) => payoutsOf(world, ownAccount(world, user))),
];
