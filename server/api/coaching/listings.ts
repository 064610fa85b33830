import { groupAdmin, self, signedIn } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { badInput, notFound } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { optionalPhotoBody, photoBody } from '@server/pictures/body';
import { placeBody } from '@server/places/body';
import { near, nearQuery } from '@server/places/query';
import { removeListing } from '@server/world/bookings';
import { now } from '@server/world/clock';
import type { StoredListing } from '@server/world/coaching';
import { groupIdsOf, membersOf } from '@server/world/members';
import { payoutAccountOf } from '@server/world/payouts';
import { newSlug } from '@server/world/slug';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import {
  EClientAgeGroups,
  ECoachGender,
  ECoachingExperience,
  ECoachingPosition,
  ESpecialItems,
} from '@/foundation/enums';
import { passOnSales } from '../members/after-leaving';
import { listingRecord } from './records';
import { listingManager } from './rights';

const listingBody = z.object({
  memberId: z.int(),
  title: z.string(),
  gender: z.enum(ECoachGender),
  experience: z.enum(ECoachingExperience),
  introduction: z.string(),
  photo: optionalPhotoBody,
  clientAgeGroups: z.array(z.enum(EClientAgeGroups)),
  coachingPositions: z.array(z.enum(ECoachingPosition)),
  specialItems: z.array(z.enum(ESpecialItems)),
  // Places that were left empty in the form come as null.
  locations: z.array(placeBody.extend({ placeName: z.string() }).nullable()),
  album: z.array(photoBody),
});

/** The user behind the member who coaches. A group lists each coach once. */
function coachOf(world: World, groupId: number, memberId: number): number {
  const userId = membersOf(world, groupId).find(({ id }) => id === memberId)?.userId;
  if (!userId) throw badInput('The coach is no member of the group.');
  if (world.listings.some((known) => known.groupId === groupId && known.memberId === memberId))
    throw badInput('The coach is listed already.', 'CoachListed');
  return userId;
}

/** A path names groups and listings by id or by slug. */
const isNamed = (key: string) => (one: { id: number; slug: string }) => one.slug === key || String(one.id) === key;

function groupOf(world: World, key: string) {
  const group = world.groups.find(isNamed(key));
  if (!group) throw notFound();
  return group;
}

/** A listing has several locations; the nearest one counts. */
function listingsNear(world: World, query: z.infer<typeof nearQuery>): StoredListing[] {
  const places = world.listings.flatMap((listing) =>
    listing.locations.flatMap((place) => (place ? [{ listing, place }] : [])),
  );
  return [...new Set(near(places, query, ({ place }) => place).map(({ listing }) => listing))];
}

const isFor = ({ clientAgeGroups }: StoredListing, age = EClientAgeGroups.AllAges) =>
  age === EClientAgeGroups.AllAges ||
  clientAgeGroups.some((group) => group === age || group === EClientAgeGroups.AllAges);

export const listingRoutes: Route[] = [
  // Before the routes of a group: there, "all" would be a slug.
  get(
    '5.5',
    '/groups/all/coaches',
    { who: signedIn, query: pageQuery.extend(nearQuery.shape).extend({ age: z.enum(EClientAgeGroups).optional() }) },
    ({ world, query }) => {
      const offered = listingsNear(world, query).filter((listing) => listing.isActive && isFor(listing, query.age));
      return pageOf(offered, query, (listing) => listingRecord(world, listing));
    },
  ),
  get('6', '/users/#userId/coaches', { who: self, query: pageQuery }, ({ world, user, query }) => {
    const groups = groupIdsOf(world, user.id);
    const offered = world.listings
      .filter(({ groupId, isActive }) => isActive && groups.has(groupId))
      .sort((one, other) => other.onCreated.localeCompare(one.onCreated));
    return pageOf(offered, query, (listing) => listingRecord(world, listing));
  }),
  get(
    '5.5',
    '/groups/:group/coaches',
    { who: signedIn, query: z.object({ isAll: z.stringbool().default(false) }) },
    ({ world, params, query }) => {
      const { id } = groupOf(world, params.group);
      return world.listings
        .filter(({ groupId, isActive }) => groupId === id && (isActive || query.isAll))
        .map((listing) => listingRecord(world, listing));
    },
  ),
  get('5.5', '/groups/:group/coaches/:coach', { who: signedIn }, ({ world, params }) => {
    const group = groupOf(world, params.group);
    const listing = world.listings.filter(({ groupId }) => groupId === group.id).find(isNamed(params.coach));
    if (!listing) throw notFound();
    return listingRecord(world, listing);
  }),
  post('5.5', '/groups/#groupId/coaches', { who: groupAdmin, body: listingBody }, ({ world, user, params, body }) => {
    const { groupId } = params;
    const userId = coachOf(world, groupId, body.memberId);
    const id = newId(world);
    const slug = newSlug(body.title, id, (taken) =>
      world.listings.some((other) => other.groupId === groupId && other.slug === taken),
    );
    world.listings.push({ ...body, id, slug, groupId, userId, ownerId: user.id, isActive: true, onCreated: now() });
    return id;
  }),
  put(
    '5.5',
    '/groups/#groupId/coaches/#coachId',
    { who: listingManager, body: listingBody.extend({ isActive: z.boolean() }) },
    ({ world, user, listing, body }) => {
      if (body.isActive && !listing.isActive && !payoutAccountOf(world, listing.ownerId))
        throw badInput('The seller needs a payout account.', 'PayoutAccount');
      // A coach who has left the group since may keep the listing.
      if (body.memberId !== listing.memberId) listing.userId = coachOf(world, listing.groupId, body.memberId);
      Object.assign(listing, body);
      // Without the role of an admin, a seller may have been the former coach.
      passOnSales(world, { groupId: listing.groupId, userId: listing.ownerId }, user.id);
      return true;
    },
  ),
  remove('5.5', '/groups/#groupId/coaches/#coachId', { who: listingManager }, ({ world, user, listing }) => {
    removeListing(world, listing.id, user.id);
    return true;
  }),
];
