import { dollars } from '@/payments/dollars';
import type { PackageInfo } from '../records';

type Booked = Pick<PackageInfo, 'sessions' | 'product'>;

/** The paid bookings of a package, without those that were refunded. */
export const bookedCount = ({ product }: Pick<Booked, 'product'>) => product.chargeCount - product.refundCount;

/** What a booking costs, without the fee that comes on top of it. */
export const priceOf = ({ product, sessions }: Booked) => product.price * sessions;

/** What is added to the question before a booking is deleted. The price may be unknown. */
export const refundOfOne = (price?: number) =>
  ` ${price === undefined ? 'The whole payment goes' : `${dollars(price)} and the fee go`} back to the customer.`;

/** What is added to the question before packages are deleted: nothing where nobody has paid. */
export function refundsOf(packages: Booked[]): string {
  const count = packages.reduce((sum, offer) => sum + bookedCount(offer), 0);
  const amount = packages.reduce((sum, offer) => sum + bookedCount(offer) * priceOf(offer), 0);
  if (!(count > 0)) return '';
  if (count === 1) return ` This cancels 1 paid booking.${refundOfOne(amount)}`;
  return ` This cancels ${count} paid bookings. ${dollars(amount)} and the fees go back to their customers.`;
}
