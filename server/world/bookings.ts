/*
 * Keeps the paid bookings of training packages and undoes them when they are canceled. Removal
 * works from the inside out: to remove a listing its packages must go first, and before them their
 * bookings, which are refunded and announced while everything is still in place. That order
 * matters, because the messages to coaches are put together from the listings and packages in the
 * world. A booking holds only the id of its payment, so the samples add both together.
 */
import { sum } from '@server/core/lists';
import type { EnrollmentInfo, TraineeInfo } from '@/coaching/records';
import {
  ENotificationCode,
  EPaymentProductType,
  EPaymentStatus,
  EPreferredDays,
  EPreferredTimes,
} from '@/foundation/enums';
import { dollarText } from '@/foundation/money';
import type { Named } from '@/foundation/text/same-name';
import { ago } from './clock';
import { packagesOf, type StoredPackage, saleOfPackage } from './coaching';
import { groupById } from './groups';
import { notify, OWN_PAYMENTS, receivedFor } from './notifications';
import { feeOf, netOf, refundPayment, type StoredPayment } from './payments';
import { PARENT, personById } from './people';
import { fullName, userById } from './users';
import type { Seed, World } from './world';

/** A paid booking of a package. Its payment says whether it was refunded. */
export interface StoredEnrollment extends Omit<EnrollmentInfo, 'order' | 'trainees'> {
  packageId: number;
  /** Who booked. */
  userId: number;
  paymentId: number;
  trainees: Omit<TraineeInfo, 'isMember'>[];
}

declare module './world' {
  interface World {
    enrollments: StoredEnrollment[];
  }
}

/** What a booking costs. The buyer pays the fee on top of the price, as the app shows it. */
export function costOf({ price, sessions }: StoredPackage) {
  // The amount includes the fee: at a price of 40 for 5 sessions and a fee of 6, it is 40 * 5 + 6
  // = 206.
  const fee = feeOf(EPaymentProductType.Course, { price, quantity: sessions, isPlusFee: true });
  return { amount: price * sessions + fee, fee };
}

/** Tells those who are paid for a training how much of it was paid back. An earlier payment may have had another seller. */
function notifySellers(world: World, by: number, refunded: StoredPayment[]): void {
  // The map leaves one entry for each seller, so two refunds of one seller and one of another make
  // two messages. The amount adds up all refunds of that seller, while title and target are those
  // of the last one.
  for (const [sellerId, { title, productId }] of new Map(refunded.map(({ sale }) => [sale.sellerId, sale]))) {
    const amount = sum(refunded.filter(({ sale }) => sale.sellerId === sellerId).map(netOf));
    notify(world, sellerId, {
      by,
      code: ENotificationCode.RefundIssued,
      message: `Bookings of {${title}} were canceled. {$${dollarText(amount)}} and the fees went back to the customers.`,
      target: receivedFor(productId),
    });
  }
}

/** Tells the coaches which bookings they have lost, but for those who know it already. */
function notifyCoaches(world: World, by: number, bookings: StoredEnrollment[], informed: number[]): void {
  for (const { id, userId, groupId, title } of world.listings) {
    const packages = packagesOf(world, id).map((offer) => offer.id);
    const lost = bookings.filter(({ packageId }) => packages.includes(packageId));
    // The name is needed only where a single booking was lost, so the first one's customer is
    // enough. Without a customer, as for a listing that lost nothing, there is nothing to tell.
    const customer = userById(world, lost[0]?.userId);
    if (!customer || informed.includes(userId)) continue;
    const what = lost.length > 1 ? `${lost.length} bookings` : `the booking of {${fullName(customer)}}`;
    notify(world, userId, {
      by,
      code: ENotificationCode.RefundIssued,
      message: `{${groupById(world, groupId)?.name}} canceled ${what} for {${title}}.`,
      target: { url: `/groups/${groupId}` },
    });
  }
}

/** Removes bookings and pays them back. Those who had booked hear of it, and so do the sellers and the coaches. */
export function cancelBookings(world: World, bookings: StoredEnrollment[], by: number): void {
  const refunded: StoredPayment[] = [];
  for (const { userId, paymentId } of bookings) {
    const payment = world.payments.find(({ id }) => id === paymentId);
    if (!payment) continue;
    const { groupName, name } = payment.sale;
    // The seller may have refunded it before, and then that was told.
    const isRefundedNow = refundPayment(world, paymentId);
    if (isRefundedNow) refunded.push(payment);
    notify(world, userId, {
      by,
      code: ENotificationCode.RefundIssued,
      message: `{${groupName}} canceled your training {${name}}${isRefundedNow ? ' and refunded your fee' : ''}.`,
      target: OWN_PAYMENTS,
    });
  }
  notifySellers(world, by, refunded);
  // Left out are the one who canceled and the sellers who have just been told. Sellers of payments
  // that were refunded earlier do not count as told.
  notifyCoaches(world, by, bookings, [by, ...refunded.map(({ sale }) => sale.sellerId)]);
  // Compares the objects themselves, so the caller must pass bookings taken from
  // `world.enrollments`; copies would be refunded but stay in the list.
  world.enrollments = world.enrollments.filter((booking) => !bookings.includes(booking));
}

/** Removes packages with their bookings. */
export function removePackages(world: World, ids: number[], by: number): void {
  // Must come before the packages go, since `notifyCoaches` finds the lost bookings through them.
  cancelBookings(
    world,
    world.enrollments.filter(({ packageId }) => ids.includes(packageId)),
    by,
  );
  world.packages = world.packages.filter(({ id }) => !ids.includes(id));
}

export function removeListing(world: World, listingId: number, by: number): void {
  // The listing itself goes last: `notifyCoaches` walks `world.listings` and would otherwise not
  // find the coach to tell.
  removePackages(
    world,
    packagesOf(world, listingId).map(({ id }) => id),
    by,
  );
  world.listings = world.listings.filter(({ id }) => id !== listingId);
}

interface Sample {
  packageId: number;
  userId: number;
  /** The trainees' names. */
  names: string[];
  days: EPreferredDays[];
  times: EPreferredTimes[];
  hours: number;
  request?: string;
}

const { Monday, Wednesday, Friday, Saturday } = EPreferredDays;
const { ThreeToSixPM, SixToNinePM, NineToTwelveAM } = EPreferredTimes;

const SAMPLES: Sample[] = [
  {
    packageId: 612,
    userId: PARENT,
    names: ['Theo Whitfield'],
    days: [Monday, Wednesday],
    times: [ThreeToSixPM],
    hours: 214,
    request: 'He is shy with new people, but loves to shoot.',
  },
  {
    packageId: 613,
    userId: 26,
    names: ['Mateo Luna', 'Oscar Ibarra'],
    days: [Saturday],
    times: [NineToTwelveAM],
    hours: 27,
    request: 'Could we meet at Brookside Park?',
  },
  { packageId: 611, userId: 16, names: ['Iris Carver'], days: [Friday], times: [ThreeToSixPM, SixToNinePM], hours: 70 },
  { packageId: 614, userId: 14, names: ['Caleb Baptiste'], days: [Wednesday], times: [ThreeToSixPM], hours: 120 },
  { packageId: 616, userId: 20, names: ['Lily Chen'], days: [Saturday], times: [NineToTwelveAM], hours: 50 },
];

/**
 * Bookings and payments are numbered in step by their place in the samples: the second is booking
 * 622 with payment 7502.
 */
const FIRST_BOOKING_ID = 621;
const FIRST_PAYMENT_ID = 7501;

/** Adds the payment of a sample booking directly, since most sample people have no saved card. */
function pay(world: World, id: number, trainees: Named[], { packageId, userId, hours }: Sample): void {
  const booked = world.packages.find((known) => known.id === packageId);
  if (!booked) return;
  world.payments.push({
    id,
    userId,
    trainees,
    ...costOf(booked),
    quantity: booked.sessions,
    sale: saleOfPackage(world, booked),
    card: { brand: 'Visa', last4Digits: '4242' },
    status: EPaymentStatus.Paid,
    onCreated: ago({ hours }),
  });
}

export const bookingSeed: Seed = {
  // Also pushes the payments into `world.payments`, which must therefore exist before this runs.
  enrollments: (world) =>
    SAMPLES.map((sample, index) => {
      const { packageId, userId, names, days, times, request = '' } = sample;
      const { firstName, lastName } = personById(userId);
      const [id, paymentId] = [FIRST_BOOKING_ID + index, FIRST_PAYMENT_ID + index];
      // Booking 622 gives its trainees the ids 6220 and 6221, which leaves room for ten before
      // those of 623 begin. Only the first two words of a name are kept, and a single word leaves
      // the last name empty.
      const trainees = names.map((name, place) => {
        const [first = '', last = ''] = name.split(' ');
        return { id: id * 10 + place, firstName: first, lastName: last };
      });
      // The payment gets the very same list of trainees as the booking, so a change made in place
      // shows in both.
      pay(world, paymentId, trainees, sample);
      return {
        id,
        packageId,
        userId,
        paymentId,
        trainees,
        email: `${firstName}.${lastName}@example.com`.toLowerCase(),
        phone: `32355501${userId + 20}`,
        preferredDays: days,
        preferredTimes: times,
        specialRequest: request,
      };
    }),
};
