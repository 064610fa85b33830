/*
 * Reads and changes the profiles of users. An account is what somebody signs in with, and a user
 * is the profile that belongs to it; the two are linked by `sub`. Posting a profile creates the
 * user if the account has none yet, and otherwise updates it. The handlers change the stored user
 * in place, and most answer with what `profileOf` makes of it.
 */
import { self, signedIn } from '@server/core/guards';
import { notFound, Refusal } from '@server/core/refusal';
import { get, post, put, type Route } from '@server/core/route';
import { placeBody } from '@server/places/body';
import { type Account, findAccount } from '@server/world/accounts';
import { NO_TIME } from '@server/world/clock';
import { saveDevice } from '@server/world/devices';
import { profileOf, type StoredUser, userById, userOfAccount, withPlaces } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { EGender, EUserLocation } from '@/foundation/enums';
import { emailAddressValidation } from '@/foundation/text/validators';
import { claimInvitations } from './members/invitations';

const location = placeBody.extend({ locationType: z.enum(EUserLocation) });
const name = { firstName: z.string(), lastName: z.string() };
const newProfile = z.object({
  ...name,
  email: z.string(),
  locations: z.array(location),
  token: z.string().default(''),
});
/**
 * The nullable fields must still be sent: null is accepted, a missing key is not. A date of null
 * is stored as `NO_TIME`.
 */
const changedProfile = z.object({
  ...name,
  gender: z.enum(EGender).nullable(),
  // A blank removes the picture.
  photo: z
    .string()
    .nullable()
    .transform((address) => address?.trim() || null),
  locations: z.array(location),
  dateOfBirth: z
    .string()
    .nullable()
    .transform((date) => date ?? NO_TIME),
});

/** An account whose provider shared no address gets the one of its first profile; any other keeps its own. */
function completeAccount(world: World, account: Account, email: string): void {
  // An invalid address is passed over without a refusal, and the account stays without one.
  if (account.email || !emailAddressValidation(email)) return;
  if (findAccount(world, email)) throw new Refusal(400, { Description: 'The email address is already registered.' });
  account.email = email;
}

function addUser(world: World, sub: string): StoredUser {
  const user: StoredUser = {
    id: newId(world),
    sub,
    firstName: '',
    lastName: '',
    photo: null,
    gender: null,
    dateOfBirth: NO_TIME,
    locations: [],
  };
  // Names and places are still empty here; the caller fills them in on the same object.
  world.users.push(user);
  return user;
}

export const userRoutes: Route[] = [
  // A new account has no profile yet: the app tells that by the 404.
  get('5.4', '/users/current', { who: signedIn }, ({ world, account }) => {
    const user = userOfAccount(world, account.sub);
    if (!user) throw notFound();
    return profileOf(world, user);
  }),
  // Also completes a profile that lacks a home.
  post('5.4', '/users', { who: signedIn, body: newProfile }, ({ world, account, body }) => {
    // Takes out the address and the token, so that `names` holds just the two names and nothing
    // else lands on the user.
    const { email, token, locations, ...names } = body;
    // Comes first because it may refuse: a taken address then leaves no half-made user behind.
    completeAccount(world, account, email);
    const user = userOfAccount(world, account.sub) ?? addUser(world, account.sub);
    Object.assign(user, names, { locations: withPlaces(user.locations, locations) });
    if (token) saveDevice(world, user.id, { token });
    claimInvitations(world, user);
    return profileOf(world, user);
  }),
  get('5.4', '/users/#userId', { who: signedIn }, ({ world, account, params }) => {
    const user = userById(world, params.userId);
    if (!user) throw notFound();
    const profile = profileOf(world, user);
    // The address is blanked in a copy, and only the owner gets to see it.
    return user.sub === account.sub ? profile : { ...profile, email: '' };
  }),
  // The app takes an empty response as success.
  put('5.4', '/users/#userId/profile', { who: self, body: changedProfile }, ({ user, body }) => {
    // Starts from an empty list, so places that aren't sent are dropped. The third argument must
    // come last to replace the raw `locations` of the body.
    Object.assign(user, body, { locations: withPlaces([], body.locations) });
  }),
  put('5.4', '/users/#userId/name', { who: self, body: z.object(name) }, ({ world, user, body }) => {
    Object.assign(user, body);
    return profileOf(world, user);
  }),
  put('5.4', '/users/#userId/location', { who: self, body: z.object({ location }) }, ({ world, user, body }) => {
    // Starts from the places already stored, so a new home leaves the birthplace as it is.
    user.locations = withPlaces(user.locations, [body.location]);
    return profileOf(world, user);
  }),
];
