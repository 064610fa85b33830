import { EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import { timeText } from '../../components/time-text';
import { dollars } from '../../dollars';
import type { ProductDetailsInfo, ProductInfo, ProductPaymentInfo } from '../../records';

export const historyTime = (text: string) => timeText(text, 'D MMM h:mm A');

export const REFUND_LABELS: Partial<Record<EPaymentStatus, string>> = {
  [EPaymentStatus.Refunded]: 'Refunded',
  [EPaymentStatus.RefundRequested]: 'Refund Requested',
};

/** The training of a package, whose own name says only how many sessions it has. An event's title is its name. */
export const trainingOf = ({ name, title }: Partial<ProductInfo>) => (title === name ? undefined : title);

/** What was paid back doesn't count. */
export function payersText({
  chargeCount = 0,
  refundCount = 0,
}: Pick<Partial<ProductInfo>, 'chargeCount' | 'refundCount'>): string {
  const count = chargeCount - refundCount;
  if (count === 0) return refundCount > 0 ? 'Refunded' : 'No one paid.';
  return `${count} ${count === 1 ? 'person' : 'people'} paid through the app.`;
}

/** The rows above a product's total. Only events show the transaction cost. */
export function moneyRows(product: Partial<ProductDetailsInfo>): [label: string, value: string][] {
  const rows: [string, string][] = [
    ['Payment received ', dollars(product.paymentReceived)],
    ['Refund Issued ', dollars(product.refundIssued)],
  ];
  if (product.type === EPaymentProductType.Event)
    rows.push(['Transaction cost', `(${dollars(product.transactionCost)})`]);
  return rows;
}

/** The caption under the payer's name. */
export const paymentCaption = ({ amount, order, onCreated }: ProductPaymentInfo, type: EPaymentProductType) =>
  type === EPaymentProductType.Event
    ? `${dollars(amount)} • Qty ${order.quantity}`
    : timeText(onCreated, 'DD MMM h:mm A');
