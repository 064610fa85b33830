import type { ConnectedAccountInfo } from '@/payments/records';

/** The status of an organiser's payout account. */
export enum EAccountStatus {
  /** It receives payouts, and nothing is due. */
  Completed = 'Completed',
  /** It receives payouts, but the card processor still asks for something. */
  Enabled = 'Enabled',
  /** The card processor has stopped the payouts. */
  Restricted = 'Restricted',
}

export function getAccountStatus({ requirements }: Partial<ConnectedAccountInfo>): EAccountStatus {
  if (!requirements) throw new Error('cannot find the requirements property in stripe account');
  if (requirements.disabled_reason) return EAccountStatus.Restricted;
  return requirements.currently_due.length > 0 ? EAccountStatus.Enabled : EAccountStatus.Completed;
}
