import { addressOf, drawnPhoto } from '@server/pictures/photo';
import { placeOfCity } from '@server/places/gazetteer';
import { EPhotoContainer, EUserLocation } from '@/foundation/enums';
import type { ProfileInfo, UserLocationInfo } from '@/user/records';
import { SAMPLE_SUBS } from './accounts';
import { PEOPLE, type Person } from './people';
import type { Seed, World } from './world';

/** A stored profile; `profileOf` adds the full name and the e-mail address. */
export interface StoredUser extends Omit<ProfileInfo, 'fullname' | 'email'> {
  /** The subject id of the profile's account; null for the sample people that nobody can sign in as. */
  sub: string | null;
}

declare module './world' {
  interface World {
    users: StoredUser[];
  }
}

export const portraitOf = ({ face, id }: Person) => drawnPhoto(EPhotoContainer.User, face, id);

const sampleUser = (person: Person): StoredUser => ({
  id: person.id,
  sub: SAMPLE_SUBS[person.id] ?? null,
  firstName: person.firstName,
  lastName: person.lastName,
  photo: addressOf(portraitOf(person)),
  gender: person.gender,
  dateOfBirth: person.dateOfBirth,
  locations: [{ ...placeOfCity(person.city), locationType: EUserLocation.LivesIn }],
});

/** At most one place of each type: a new one takes the place of the old. */
export const withPlaces = (old: UserLocationInfo[], places: UserLocationInfo[]): UserLocationInfo[] =>
  [...new Map([...old, ...places].map((place) => [place.locationType, place])).values()].sort(
    (one, other) => one.locationType - other.locationType,
  );

export const userSeed: Seed = { users: () => PEOPLE.map(sampleUser) };

export const userById = ({ users }: World, userId: number | null | undefined): StoredUser | undefined =>
  users.find(({ id }) => id === userId);

export const userOfAccount = (world: World, sub: string) => world.users.find((user) => user.sub === sub);

export const fullName = ({ firstName, lastName }: { firstName: string; lastName: string }) =>
  `${firstName} ${lastName}`.trim();

/** The whole profile, for its owner. */
export function profileOf(world: World, { sub, ...user }: StoredUser): ProfileInfo {
  const account = world.accounts.find((known) => known.sub === sub);
  return { ...user, fullname: fullName(user), email: account?.email ?? '' };
}
