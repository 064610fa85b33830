/*
 * Turns stored listings, packages and bookings into the records that the app receives. Each
 * function takes out the fields that must not go along or that move elsewhere, spreads the rest,
 * and adds what it looks up in the world, such as ratings and payments. A field newly added to a
 * stored type therefore reaches the app unless it is taken out here.
 */
import { ratingOf } from '@server/api/records/group';
import { userSummary } from '@server/api/records/user';
import type { StoredEnrollment } from '@server/world/bookings';
import { packagesOf, type StoredListing, type StoredPackage } from '@server/world/coaching';
import { groupById } from '@server/world/groups';
import { paymentsFor } from '@server/world/payments';
import type { World } from '@server/world/world';
import type { CoachInfo, EnrollmentInfo, PackageInfo } from '@/coaching/records';
import { EOrderStatus, EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import { isMember } from './trainees';

export function listingRecord(world: World, listing: StoredListing): CoachInfo {
  // ownerId and onCreated are taken out just to be left out; gender moves into the user part of
  // the record.
  const { groupId, userId, gender, ownerId, onCreated, ...own } = listing;
  const { photo, ...user } = userSummary(world, userId);
  // The listing shows its lowest active price: 40 and 25 active with 10 switched off gives 25.
  // Without an active package it is 0, since Math.min of nothing would be Infinity.
  const prices = packagesOf(world, listing.id)
    .filter(({ isActive }) => isActive)
    .map(({ price }) => price);
  return {
    ...own,
    price: prices.length ? Math.min(...prices) : 0,
    user: { ...user, gender },
    group: {
      id: groupId,
      slug: groupById(world, groupId)?.slug ?? '',
      ...ratingOf(world, groupId),
    },
  };
}

export function packageRecord(world: World, { listingId, price, ...own }: StoredPackage): PackageInfo {
  // A refunded payment counts in both numbers: three payments with one refunded give chargeCount 3
  // and refundCount 1.
  const payments = paymentsFor(world, EPaymentProductType.Course, own.id);
  return {
    ...own,
    product: {
      price,
      chargeCount: payments.length,
      refundCount: payments.filter(({ status }) => status === EPaymentStatus.Refunded).length,
    },
  };
}

export function bookingRecord(world: World, listing: StoredListing, booking: StoredEnrollment): EnrollmentInfo {
  const { packageId, userId, paymentId, trainees, ...own } = booking;
  // The payment may be missing. The order then counts as succeeded and has an empty date.
  const payment = world.payments.find(({ id }) => id === paymentId);
  return {
    ...own,
    order: {
      status: payment?.status === EPaymentStatus.Refunded ? EOrderStatus.Refunded : EOrderStatus.Succeeded,
      onCreated: payment?.onCreated ?? '',
      user: userSummary(world, userId),
    },
    trainees: trainees.map((trainee) => ({ ...trainee, isMember: isMember(world, listing, booking, trainee) })),
  };
}
