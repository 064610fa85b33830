import type { ColorKey } from '@/foundation/colors';
import { EAccountStatus } from './account-status';
import { dollars } from './dollars';
import type { BalanceInfo, ConnectedAccountInfo } from './records';

type Account = ConnectedAccountInfo | null;
type Status = EAccountStatus | null;

interface MethodRow {
  id: string;
  value: string;
  color?: ColorKey;
}

const NO_METHOD: MethodRow = { id: 'none', value: '-' };

export const PAYOUT_DAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

export const dayLabel = (day: string) => day.charAt(0).toUpperCase() + day.slice(1);

const methodsOf = (account: Account): MethodRow[] =>
  (account?.externalAccounts?.data ?? []).map(({ id, last4 }) => ({ id, value: `**** ${last4}` }));

/** The payout method's rows in the payment settings; none while no bank account or debit card is connected. */
export function displayAccountStatus(account: Account, status: Status): MethodRow[] {
  const methods = methodsOf(account);
  if (methods.length === 0 || status === EAccountStatus.Completed) return methods;
  return [status ? { id: status, value: status, color: 'error' } : NO_METHOD];
}

/**
 * The values on the payout account screen. A restricted account shows no payout details, and its rows are not links.
 */
export function accountSummary(account: Account, status: Status, balance?: BalanceInfo) {
  const isRestricted = status === EAccountStatus.Restricted;
  const methods = isRestricted ? [] : methodsOf(account);
  const schedule = isRestricted ? undefined : account?.payoutSchedule;
  const available = balance?.available?.[0];
  return {
    methods: methods.length > 0 ? methods : [NO_METHOD],
    amount: available && !isRestricted ? dollars(available.amount) : undefined,
    schedule: schedule ? (schedule.weekly_anchor ? `Every ${dayLabel(schedule.weekly_anchor)}` : '-') : undefined,
    currency: available?.currency.toUpperCase() ?? '',
  };
}
