/*
 * Decides who may manage a listing and which packages a user gets to see. The two guards differ in
 * how they reach the listing, by its own id or through a package, and then share the same check.
 * What they return is handed to the route's handler, which need not look the objects up again.
 */
import { withProfile } from '@server/core/guards';
import { forbidden, notFound } from '@server/core/refusal';
import type { Caller, Guard } from '@server/core/route';
import { packagesOf, type StoredListing, type StoredPackage } from '@server/world/coaching';
import { membersOf } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import { ERole } from '@/foundation/enums';

/**
 * The roles that may manage a listing without being its coach.
 */
const MANAGING = [ERole.Owner, ERole.Admin];

/** A listing is run by its coach and by those who run the group. */
export const manages = (world: World, user: StoredUser, { groupId, memberId }: StoredListing): boolean =>
  membersOf(world, groupId).some(
    ({ id, userId, roles }) => userId === user.id && (id === memberId || roles.some((role) => MANAGING.includes(role))),
  );

/** Players don't see what is switched off. */
export const packagesFor = (world: World, user: StoredUser, listing: StoredListing): StoredPackage[] => {
  const packages = packagesOf(world, listing.id);
  return manages(world, user, listing) ? packages : packages.filter(({ isActive }) => isActive);
};

/**
 * The order decides the answer: first the profile is checked, then a missing listing gives "not
 * found", and an existing one that the user doesn't manage gives "forbidden".
 */
function manager(caller: Caller, listing: StoredListing | undefined) {
  const { user } = withProfile(caller);
  if (!listing) throw notFound();
  if (!manages(caller.world, user, listing)) throw forbidden();
  return { user, listing };
}

type Managing = { user: StoredUser; listing: StoredListing };

export const listingManager: Guard<Managing, { coachId: number; groupId?: number }> = (caller) => {
  const { coachId, groupId } = caller.params;
  const listing = caller.world.listings.find(({ id }) => id === coachId);
  // Where the path names a group too, a listing of another group is treated as missing. Where it
  // names none, the listing's id is enough.
  return manager(caller, groupId === undefined || listing?.groupId === groupId ? listing : undefined);
};

/** A package and the listing that it belongs to. */
export function packageWithListing(world: World, packageId: number) {
  const offer = world.packages.find(({ id }) => id === packageId);
  // Without an offer this compares with undefined and finds no listing, so one check below covers
  // both cases.
  const listing = world.listings.find(({ id }) => id === offer?.listingId);
  if (!offer || !listing) throw notFound();
  return { offer, listing };
}

export const packageManager: Guard<Managing & { offer: StoredPackage }, { packageId: number }> = (caller) => {
  // Checked here as well as in manager, so that the profile check comes before the package lookup
  // and its "not found".
  withProfile(caller);
  const { offer, listing } = packageWithListing(caller.world, caller.params.packageId);
  return { ...manager(caller, listing), offer };
};
