import { withProfile } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { get, post, type Route, remove } from '@server/core/route';
import { cancelBookings, costOf, type StoredEnrollment } from '@server/world/bookings';
import { saleOfPackage } from '@server/world/coaching';
import { charge } from '@server/world/payments';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { EOrderStatus, EPreferredDays, EPreferredTimes } from '@/foundation/enums';
import { bookingRecord } from './records';
import { manages, packageManager, packagesFor, packageWithListing } from './rights';
import { addToGroup } from './trainees';

const bookingBody = z.object({
  email: z.string(),
  phone: z.string(),
  preferredDays: z.array(z.enum(EPreferredDays)),
  preferredTimes: z.array(z.enum(EPreferredTimes)),
  specialRequest: z.string(),
  // Names may be left empty.
  trainees: z.array(z.object({ firstName: z.string(), lastName: z.string() })),
  sourceId: z.string(),
});

function bookingOf(world: World, params: { packageId: number; bookingId: number }): StoredEnrollment {
  const booking = world.enrollments.find(
    ({ id, packageId }) => id === params.bookingId && packageId === params.packageId,
  );
  if (!booking) throw notFound();
  return booking;
}

/** The API calls a package a "course" and a booking an "enrollment". */
export const bookingRoutes: Route[] = [
  // An empty response tells the app that the card was declined.
  post(
    '5.5',
    '/course/#packageId/enrollments',
    { who: withProfile, body: bookingBody },
    ({ world, user, params, body }) => {
      const { offer, listing } = packageWithListing(world, params.packageId);
      if (!listing.isActive || !packagesFor(world, user, listing).includes(offer))
        throw badInput('The training is not offered any more.', 'NotOffered');
      const { sourceId, trainees, ...details } = body;
      const { status, paymentId } = charge(world, {
        userId: user.id,
        trainees,
        sourceId,
        ...costOf(offer),
        quantity: offer.sessions,
        sale: saleOfPackage(world, offer),
      });
      if (status !== EOrderStatus.Succeeded) return undefined;
      const id = newId(world);
      const players = trainees.map((trainee) => ({ id: newId(world), ...trainee }));
      world.enrollments.push({ ...details, id, packageId: offer.id, userId: user.id, paymentId, trainees: players });
      return id;
    },
  ),
  get(
    '5.5',
    '/course/#packageId/enrollments',
    { who: packageManager, query: pageQuery },
    ({ world, listing, offer, query }) => {
      const newestFirst = world.enrollments.filter(({ packageId }) => packageId === offer.id).reverse();
      return pageOf(newestFirst, query, (booking) => bookingRecord(world, listing, booking));
    },
  ),
  // Whoever booked may read it too.
  get('5.5', '/course/#packageId/enrollments/#bookingId', { who: withProfile }, ({ world, user, params }) => {
    const { listing } = packageWithListing(world, params.packageId);
    const booking = bookingOf(world, params);
    if (booking.userId !== user.id && !manages(world, user, listing)) throw forbidden();
    return bookingRecord(world, listing, booking);
  }),
  remove('5.5', '/course/#packageId/enrollments/#bookingId', { who: packageManager }, ({ world, user, params }) => {
    cancelBookings(world, [bookingOf(world, params)], user.id);
    return true;
  }),
  post(
    '5.5',
    '/course/#packageId/enrollments/#bookingId/members',
    { who: packageManager, body: z.object({ traineeId: z.int() }) },
    ({ world, user, listing, params, body }) => {
      const booking = bookingOf(world, params);
      const trainee = booking.trainees.find(({ id }) => id === body.traineeId);
      if (!trainee) throw notFound();
      addToGroup(world, listing, booking, trainee, user);
      return true;
    },
  ),
];
