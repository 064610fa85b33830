import { EOrderStatus } from '@/foundation/enums';
import { noteFailure } from '@/foundation/reporting/faults';
import type { EnrollmentRequest, PackageInfo } from '../../records';
import { CoachService } from '../../service';

export type CheckoutPayload = Omit<EnrollmentRequest, 'sourceId'>;

/** The players' names and the request may stay empty. */
export const isCheckoutComplete = ({ email, phone, preferredDays, preferredTimes }: CheckoutPayload) =>
  email !== '' && phone !== '' && preferredDays.length > 0 && preferredTimes.length > 0;

/** In cents. The fee comes in fractions of a cent, and is charged rounded. */
export function amountsOf({ product, sessions }: PackageInfo, exactFee: number) {
  const fee = Math.round(exactFee);
  return { fee, total: product.price * sessions + fee };
}

/** The card that the user picked, if it is still saved; otherwise the default card, or the first. */
export const cardToPay = <Card extends { id: string }>(cards: Card[], defaultId: string, pickedId?: string) =>
  cards.find(({ id }) => id === pickedId) ?? cards.find(({ id }) => id === defaultId) ?? cards[0];

/** How many screens to pop after a booking: the coach page and all screens above it. */
export function countBookingScreens(stack: { name: string }[]): number {
  const first = stack.findLastIndex(({ name }) => name === 'CoachPage');
  if (first >= 0) return stack.length - first;
  return stack.at(-1)?.name === 'ConfirmCoachCheckout' ? 1 : 0;
}

const UNPAID = [EOrderStatus.Failed, EOrderStatus.Canceled];

/** Books and pays. Returns the booking's id, or null if the card was declined. */
export async function book(packageId: number, request: EnrollmentRequest): Promise<number | null> {
  const id = await CoachService.createEnrollment(packageId, request);
  if (!id) return null;
  try {
    const booking = await CoachService.getEnrollmentById(packageId, id);
    return booking && !UNPAID.includes(booking.order?.status) ? id : null;
  } catch (error) {
    // The card has already been charged. Reporting a failure here would make the user pay twice.
    noteFailure(error);
    return id;
  }
}
