import { EOrderStatus, EPaymentStatus } from '@/foundation/enums';
import { RecordGone, statusOf } from '@/foundation/http/failure';
import { newRecord } from '@/foundation/http/new-record';
import { SessionEnded } from '@/foundation/http/session';
import { findOpen, writeOnce } from '@/foundation/http/write-once';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import type { PaymentInfo } from '@/payments/records';
import { PaymentService } from '@/payments/service';
import type { CoachInfo, EnrollmentRequest, PackageInfo } from '../../records';
import { CoachService } from '../../service';

export type CheckoutPayload = Omit<EnrollmentRequest, 'sourceId'>;

/** The players' names and the request may stay empty. */
export const isCheckoutComplete = ({ email, phone, preferredDays, preferredTimes }: CheckoutPayload) =>
  email !== '' && phone !== '' && preferredDays.length > 0 && preferredTimes.length > 0;

/** A row that was added and left empty is no player. */
export function playersOf({ trainees }: CheckoutPayload): CheckoutPayload['trainees'] {
  const named = trainees.filter(({ firstName, lastName }) => `${firstName}${lastName}`.trim() !== '');
  return named.length > 0 ? named : trainees.slice(0, 1);
}

/** In cents. The fee comes in fractions of a cent, and is charged rounded. */
export function amountsOf({ product, sessions }: PackageInfo, exactFee: number) {
  const fee = Math.round(exactFee);
  return { fee, total: product.price * sessions + fee };
}

/** How many screens to pop after a booking: the coach page and all screens above it. */
export function countBookingScreens(stack: { name: string }[]): number {
  const first = stack.findLastIndex(({ name }) => name === 'CoachPage');
  if (first >= 0) return stack.length - first;
  return stack.at(-1)?.name === 'ConfirmCoachCheckout' ? 1 : 0;
}

const UNPAID = [EOrderStatus.Failed, EOrderStatus.Canceled];

/** The user has paid for the same training since the checkout began, for instance on another device. Nothing was sent. */
export class BookedMeanwhile extends Error {
  override name = 'BookedMeanwhile';
}

const paymentsOf = async (userId: number) => (await PaymentService.getPaymentsByUserId(userId)).items;
export const paymentIdsOf = async (userId: number) => (await paymentsOf(userId)).map(({ id }) => id);

export interface Booked {
  /** Unknown when the answer was lost, and only the payment tells of the booking. */
  id?: number;
}

/**
 * Books and pays. Returns null if the card was declined. With `earlierPayments`, a later one for the same training keeps it from
 * booking: it rejects with `BookedMeanwhile`.
 */
export async function book(
  userId: number,
  offer: PackageInfo,
  request: EnrollmentRequest,
  earlierPayments?: number[],
): Promise<Booked | null> {
  const booking = bookingOf(userId, offer, request);
  const booked = await writeOnce<Booked | null>({
    ...booking,
    before: async () => {
      const payments = await paymentsOf(userId);
      const isNew = (payment: PaymentInfo) => earlierPayments && !earlierPayments.includes(payment.id);
      if (payments.some((payment) => isNew(payment) && booking.isIt(payment))) throw new BookedMeanwhile();
      return payments.map(({ id }) => id);
    },
    send: async () => {
      const id = await CoachService.createEnrollment(offer.id, request);
      return id ? { id } : null;
    },
    isPayment: true,
  });
  if (!booked?.id) return booked;
  try {
    const booking = await CoachService.getEnrollmentById(offer.id, booked.id);
    return booking && !UNPAID.includes(booking.order?.status) ? booked : null;
  } catch (error) {
    if (error instanceof SessionEnded) throw error;
    // The card has already been charged. Reporting a failure here would make the user pay twice.
    noteFailure(error);
    return booked;
  }
}

/**
 * For the `catch` of a booking: the coach may have switched the package or the whole listing off while the user filled in the
 * checkout. Then no other try can help.
 */
export const ifWithdrawn =
  (offer: PackageInfo, { id, group }: CoachInfo) =>
  async (error: unknown) => {
    const status = statusOf(error) ?? 500;
    if (status >= 500) throw error;
    const [listing, packages] = await Promise.all([
      quietly(CoachService.getCoachById(group.id, id)),
      quietly(CoachService.getPackagesByCoachId(id)),
    ]);
    // What could not be read tells nothing.
    const isOffered = packages?.some((one) => one.id === offer.id && one.isActive) ?? true;
    throw listing?.isActive !== false && isOffered ? error : new RecordGone();
  };

/** Looks for a booking whose answer was lost. It never books. */
export const findBooking = (userId: number, offer: PackageInfo, request: CheckoutPayload) =>
  findOpen<Booked>(bookingOf(userId, offer, request));

/** The bookings of a package are for its organisers alone, so a lost one is looked for among the user's payments. */
function bookingOf(userId: number, offer: PackageInfo, { trainees }: CheckoutPayload) {
  // The history may also name a charge that was refused.
  const isIt = ({ order, paymentStatus }: PaymentInfo) =>
    isFor(offer, order) && paymentStatus !== EPaymentStatus.Unpaid;
  const { find } = newRecord({ list: () => paymentsOf(userId), isIt });
  return {
    isIt,
    find: async (before: Parameters<typeof find>[0]) => ((await find(before)) ? {} : undefined),
    whether: 'your training was booked',
    // Neither the card nor a corrected name or phone number makes it another booking.
    what: { userId, packageId: offer.id },
    details: trainees,
  };
}

/** Coaches give their packages the same names, but not every payment has the product's id. */
const isFor = ({ id, name }: PackageInfo, { product }: PaymentInfo['order']) =>
  product.id === undefined ? product.name === name : product.id === id;
