import type { EnrollmentInfo, TraineeInfo } from '@/coaching/records';
import {
  ENotificationCode,
  EPaymentProductType,
  EPaymentStatus,
  EPreferredDays,
  EPreferredTimes,
} from '@/foundation/enums';
import { ago } from './clock';
import { packagesOf, type StoredPackage, saleOfPackage } from './coaching';
import { notify, OWN_PAYMENTS } from './notifications';
import { feeOf, refundPayment } from './payments';
import { PARENT, personById } from './people';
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
  const fee = feeOf(EPaymentProductType.Course, { price, quantity: sessions, isPlusFee: true });
  return { amount: price * sessions + fee, fee };
}

/** Removes bookings, pays them back, and tells those who had booked. */
export function cancelBookings(world: World, bookings: StoredEnrollment[]): void {
  for (const { userId, paymentId } of bookings) {
    refundPayment(world, paymentId);
    const sale = world.payments.find(({ id }) => id === paymentId)?.sale;
    if (!sale) continue;
    notify(world, userId, {
      by: sale.sellerId,
      code: ENotificationCode.RefundIssued,
      message: `{${sale.groupName}} canceled your training {${sale.name}} and refunded your fee.`,
      target: OWN_PAYMENTS,
    });
  }
  world.enrollments = world.enrollments.filter((booking) => !bookings.includes(booking));
}

/** Removes packages with their bookings. */
export function removePackages(world: World, ids: number[]): void {
  cancelBookings(
    world,
    world.enrollments.filter(({ packageId }) => ids.includes(packageId)),
  );
  world.packages = world.packages.filter(({ id }) => !ids.includes(id));
}

export function removeListing(world: World, listingId: number): void {
  removePackages(
    world,
    packagesOf(world, listingId).map(({ id }) => id),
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

const FIRST_BOOKING_ID = 621;
const FIRST_PAYMENT_ID = 7501;

/** Adds the payment of a sample booking directly, since most sample people have no saved card. */
function pay(world: World, id: number, { packageId, userId, hours }: Sample): void {
  const booked = world.packages.find((known) => known.id === packageId);
  if (!booked) return;
  world.payments.push({
    id,
    userId,
    ...costOf(booked),
    quantity: booked.sessions,
    sale: saleOfPackage(world, booked),
    card: { brand: 'Visa', last4Digits: '4242' },
    status: EPaymentStatus.Paid,
    onCreated: ago({ hours }),
  });
}

export const bookingSeed: Seed = {
  enrollments: (world) =>
    SAMPLES.map((sample, index) => {
      const { packageId, userId, names, days, times, request = '' } = sample;
      const { firstName, lastName } = personById(userId);
      const [id, paymentId] = [FIRST_BOOKING_ID + index, FIRST_PAYMENT_ID + index];
      pay(world, paymentId, sample);
      return {
        id,
        packageId,
        userId,
        paymentId,
        trainees: names.map((name, place) => {
          const [first = '', last = ''] = name.split(' ');
          return { id: id * 10 + place, firstName: first, lastName: last };
        }),
        email: `${firstName}.${lastName}@example.com`.toLowerCase(),
        phone: `32355501${userId + 20}`,
        preferredDays: days,
        preferredTimes: times,
        specialRequest: request,
      };
    }),
};
