import { EAccountStatus } from '@/payments/account-status';
import type { ConnectedAccountInfo } from '@/payments/records';
import type { RsvpInfo } from '../../../records';

export function canTakeCards(account: Partial<ConnectedAccountInfo> | null, status: EAccountStatus | null): boolean {
  const { card_payments, legacy_payments } = account?.capabilities ?? {};
  return Boolean((card_payments === 'active' || legacy_payments) && status && status !== EAccountStatus.Restricted);
}

export const placesTakenBy = (going: Pick<RsvpInfo, 'guests'>[]): number =>
  going.reduce((places, { guests }) => places + 1 + guests, 0);
