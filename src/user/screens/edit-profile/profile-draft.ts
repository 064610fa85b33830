import { type EGender, EUserLocation } from '@/foundation/enums';
import { isName, withSingleBlanks } from '@/foundation/text/names';
import { givenDateOfBirth } from '@/foundation/time/date-of-birth';
import type { ProfileInfo, ProfileUpdateInfo, UserLocationInfo } from '../../records';

/** What the fields of the editor hold. */
export interface ProfileDraft {
  firstName: string;
  lastName: string;
  gender: EGender | null;
  photo: string | null;
  livesIn?: UserLocationInfo;
  birthPlace?: UserLocationInfo;
  dateOfBirth: string | null;
}

export function draftOf(profile: ProfileInfo | null): ProfileDraft {
  const place = (type: EUserLocation) => profile?.locations?.find(({ locationType }) => locationType === type);
  return {
    firstName: profile?.firstName ?? '',
    lastName: profile?.lastName ?? '',
    gender: profile?.gender ?? null,
    photo: profile?.photo || null,
    livesIn: place(EUserLocation.LivesIn),
    birthPlace: place(EUserLocation.BirthPlace),
    dateOfBirth: givenDateOfBirth(profile?.dateOfBirth),
  };
}

export const canBeSaved = ({ firstName, lastName, livesIn }: ProfileDraft) =>
  isName(firstName) && isName(lastName) && livesIn !== undefined;

/** Only the first letter of each word is changed: "McDonald" stays as it was typed. */
const tidyName = (name: string) => withSingleBlanks(name).replace(/(^|\s)\S/gu, (start) => start.toUpperCase());

export const updateOf = ({ firstName, lastName, livesIn, birthPlace, ...rest }: ProfileDraft): ProfileUpdateInfo => ({
  ...rest,
  firstName: tidyName(firstName),
  lastName: tidyName(lastName),
  locations: [livesIn, birthPlace].filter((place) => place !== undefined),
});
