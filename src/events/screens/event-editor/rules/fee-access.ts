/*
 * Decides whether an organiser can take card payments, from the payout account's capabilities and
 * its status. A missing account or status means no.
 */
import { EAccountStatus } from '@/payments/account-status';
import type { ConnectedAccountInfo } from '@/payments/records';

export function canTakeCards(
  account: Partial<ConnectedAccountInfo> | null | undefined,
  status: EAccountStatus | null,
): boolean {
  const { card_payments, legacy_payments } = account?.capabilities ?? {};
  return Boolean((card_payments === 'active' || legacy_payments) && status && status !== EAccountStatus.Restricted);
}
