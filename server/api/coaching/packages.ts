/*
 * Lists, adds, changes and deletes the packages of a coach listing. The writing routes run behind
 * a guard that hands them a listing already found and checked, while the reading route needs just
 * a profile and looks the listing up itself. Changes are made directly on the stored objects, so
 * each refusal has to be thrown before the first write.
 */
import { withProfile } from '@server/core/guards';
import { badInput, notFound } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { removePackages } from '@server/world/bookings';
import { packagesOf, type StoredPackage } from '@server/world/coaching';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { ECourseType } from '@/foundation/enums';
import { packageRecord } from './records';
import { listingManager, packagesFor } from './rights';

/**
 * Creating and updating share this shape, so an update sends the whole package, not just the
 * changed fields. Zod drops keys that are not named here, which keeps an id or listingId in the
 * request away from the stored package.
 */
const packageBody = z.object({
  name: z.string(),
  type: z.enum(ECourseType),
  price: z.int().positive(),
  sessions: z.int().positive(),
  isActive: z.boolean(),
  athletes: z.int().positive(),
  sessionLength: z.int().positive(),
  description: z.string(),
});

/**
 * Searches within the listing, so the id of another listing's package ends in "not found" even
 * though that package exists.
 */
function packageOf(world: World, listingId: number, packageId: number): StoredPackage {
  const found = packagesOf(world, listingId).find(({ id }) => id === packageId);
  if (!found) throw notFound();
  return found;
}

/** A listing's last active package cannot be deleted or switched off. */
function checkNotLastActive(world: World, offer: StoredPackage): void {
  // With A active and B switched off, A is refused and B passes, because an inactive offer is not
  // what keeps the listing open.
  const isOnly =
    offer.isActive && !packagesOf(world, offer.listingId).some((other) => other !== offer && other.isActive);
  if (isOnly) throw badInput('One package must stay active.', 'LastPackage');
}

export const packageRoutes: Route[] = [
  get('5.5', '/coaches/#coachId/courses', { who: withProfile }, ({ world, user, params }) => {
    // The coachId of the path is the id of a listing, not of a user.
    const listing = world.listings.find(({ id }) => id === params.coachId);
    if (!listing) throw notFound();
    return packagesFor(world, user, listing).map((offer) => packageRecord(world, offer));
  }),
  post('5.5', '/coaches/#coachId/courses', { who: listingManager, body: packageBody }, ({ world, listing, body }) => {
    const id = newId(world);
    world.packages.push({ ...body, id, listingId: listing.id });
    return id;
  }),
  put(
    '5.5',
    '/coaches/#coachId/courses/#packageId',
    { who: listingManager, body: packageBody },
    ({ world, listing, params, body }) => {
      const offer = packageOf(world, listing.id, params.packageId);
      // An update has to repeat the stored price and sessions: changing 10 sessions to 12 is
      // refused even when the rest is valid.
      if (body.price !== offer.price || body.sessions !== offer.sessions)
        throw badInput('Price and number of sessions are fixed once a package is published.', 'FixedPrice');
      // Has to run before the assignment below: it reads the stored isActive, which would already
      // be false afterwards, and the check would pass.
      if (!body.isActive) checkNotLastActive(world, offer);
      Object.assign(offer, body);
      return true;
    },
  ),
  remove('5.5', '/coaches/#coachId/courses/#packageId', { who: listingManager }, ({ world, user, listing, params }) => {
    const offer = packageOf(world, listing.id, params.packageId);
    checkNotLastActive(world, offer);
    removePackages(world, [offer.id], user.id);
    return true;
  }),
];
