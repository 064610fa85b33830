import type { FeeTypeInfo } from '@/payments/records';

export interface Price {
  /** The unit price in cents. */
  price: number;
  quantity: number;
  /** Whether the fee is charged on top of the price: the card processor then takes its share of the platform's share too. */
  isPlusFee: boolean;
}

/** What the platform and the card processor take for a card payment, in cents and fractions of a cent. */
export function calculateFee(feeType: FeeTypeInfo | undefined, { price, quantity, isPlusFee }: Price): number {
  if (!feeType || !(price > 0)) return 0;
  const base = price * quantity;
  const applicationFee = (base * feeType.applicationFeeRate) / 100;
  const charged = isPlusFee ? base + applicationFee : base;
  return applicationFee + (charged * feeType.transactionFeeRate) / 100 + feeType.transferFee;
}
