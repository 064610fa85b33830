import { EUserLocation } from '@/foundation/enums';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import type { ProfileInfo } from '@/user/records';
import type { Parts, World } from './world';

/** A profile as it is remembered; the whole name and the e-mail address come with the answer. */
export interface StoredUser extends Omit<ProfileInfo, 'fullname' | 'email'> {
  /** The account behind the profile; null for people who only fill the community. */
  sub: string | null;
}

declare module './world' {
  interface World {
    users: StoredUser[];
  }
}

export const userParts: Parts = {
  users: () => [
    {
      id: 1,
      sub: 'sub-organiser',
      firstName: 'Maya',
      lastName: 'Torres',
      photo: null,
      gender: null,
      dateOfBirth: '0001-01-01T00:00:00',
      locations: [{ ...DEFAULT_PLACE_DATA, locationType: EUserLocation.LivesIn }],
    },
  ],
};

export const userOfAccount = (world: World, sub: string) => world.users.find((user) => user.sub === sub);

export const fullName = ({ firstName, lastName }: { firstName: string; lastName: string }) =>
  `${firstName} ${lastName}`.trim();

export function profileOf(world: World, { sub, ...user }: StoredUser): ProfileInfo {
  return {
    ...user,
    fullname: fullName(user),
    email: world.accounts.find((account) => account.sub === sub)?.email ?? '',
  };
}
