import { drawnPhoto } from '@server/pictures/photo';
import { placeOfVenue } from '@server/places/gazetteer';
import type { CoachInfo, EnrollmentInfo, PackageInfo } from '@/coaching/records';
import {
  EClientAgeGroups,
  ECoachGender,
  ECoachingExperience,
  ECoachingPosition,
  ECourseType,
  EPhotoContainer,
  ESpecialItems,
} from '@/foundation/enums';
import { ago } from './clock';
import { LITTLE_KICKS, REED_TRAINING } from './groups';
import { memberIdOf } from './members';
import { COACH } from './people';
import type { Parts } from './world';

/** The coach's name and the group are looked up when a listing is answered. */
export interface StoredListing extends Omit<CoachInfo, 'user' | 'group' | 'price'> {
  groupId: number;
  userId: number;
  gender: ECoachGender;
  onCreated: string;
}

/** How often it was paid and refunded follows from the bookings. */
export interface StoredPackage extends Omit<PackageInfo, 'product'> {
  listingId: number;
  /** In cents, for one session. */
  price: number;
}

export interface StoredEnrollment extends EnrollmentInfo {
  packageId: number;
}

declare module './world' {
  interface World {
    listings: StoredListing[];
    packages: StoredPackage[];
    enrollments: StoredEnrollment[];
  }
}

const album = (...numbers: number[]) =>
  numbers.map((number) => drawnPhoto(EPhotoContainer.Group, number % 2 ? 'grass' : 'field', number));

const ONE_ON_ONE = 601;
const SMALL_GROUP = 602;
const FIRST_STEPS = 603;

const packageOf = (id: number, listingId: number, rest: Partial<StoredPackage>): StoredPackage => ({
  id,
  listingId,
  name: 'Single session',
  sessions: 1,
  athletes: 1,
  sessionLength: 60,
  type: ECourseType.InPerson,
  description: '',
  isActive: true,
  price: 6000,
  ...rest,
});

export const coachingParts: Parts = {
  listings: () => [
    {
      id: ONE_ON_ONE,
      slug: 'one-on-one-with-marcus',
      groupId: REED_TRAINING,
      memberId: memberIdOf(REED_TRAINING, COACH),
      userId: COACH,
      gender: ECoachGender.Male,
      title: 'One-on-one with Marcus',
      photo: drawnPhoto(EPhotoContainer.User, 'man', COACH),
      introduction:
        'Fifteen years on the touchline, ten of them with kids. We work on what your child likes best, and on the one thing that is missing.',
      experience: ECoachingExperience.OverFifteenYears,
      isActive: true,
      clientAgeGroups: [EClientAgeGroups.BetweenSixAndTen, EClientAgeGroups.BetweenElevenAndFourteen],
      coachingPositions: [ECoachingPosition.Forward, ECoachingPosition.Midfield],
      specialItems: [ESpecialItems.FirstTouch, ESpecialItems.Shooting, ESpecialItems.OneOnOnes],
      locations: [placeOfVenue('Arroyo Park'), placeOfVenue('Brookside Park')],
      album: album(1, 2, 5),
      onCreated: ago({ days: 40 }),
    },
    {
      id: SMALL_GROUP,
      slug: 'small-groups-with-lucia',
      groupId: REED_TRAINING,
      memberId: memberIdOf(REED_TRAINING, 17),
      userId: 17,
      gender: ECoachGender.Female,
      title: 'Small groups with Lucia',
      photo: drawnPhoto(EPhotoContainer.User, 'woman', 17),
      introduction: 'Up to four players of the same level. Fast feet, quick passes, lots of laughs.',
      experience: ECoachingExperience.SixYears,
      isActive: true,
      clientAgeGroups: [EClientAgeGroups.BetweenElevenAndFourteen, EClientAgeGroups.BetweenFifteenAndEighteen],
      coachingPositions: [ECoachingPosition.Midfield, ECoachingPosition.Defense],
      specialItems: [ESpecialItems.Passing, ESpecialItems.OneTouch, ESpecialItems.Agility],
      locations: [placeOfVenue('Brookside Park')],
      album: album(3, 4),
      onCreated: ago({ days: 26 }),
    },
    {
      id: FIRST_STEPS,
      slug: 'first-steps-with-mei',
      groupId: LITTLE_KICKS,
      memberId: memberIdOf(LITTLE_KICKS, 27),
      userId: 27,
      gender: ECoachGender.Female,
      title: 'First steps with the ball',
      photo: drawnPhoto(EPhotoContainer.User, 'woman', 27),
      introduction: 'Half an hour of games for the youngest, with a parent on the field.',
      experience: ECoachingExperience.FourYears,
      isActive: true,
      clientAgeGroups: [EClientAgeGroups.BetweenThreeAndFive],
      coachingPositions: [],
      specialItems: [ESpecialItems.Dribbling, ESpecialItems.Kicks],
      locations: [placeOfVenue('Almansor Park')],
      album: album(5),
      onCreated: ago({ days: 12 }),
    },
  ],
  packages: () => [
    packageOf(611, ONE_ON_ONE, {}),
    packageOf(612, ONE_ON_ONE, { name: 'Five sessions', sessions: 5, price: 5400, description: 'Within two months.' }),
    packageOf(613, ONE_ON_ONE, { name: 'Two friends', athletes: 2, price: 9000 }),
    packageOf(614, SMALL_GROUP, { name: 'Group session', athletes: 1, sessionLength: 75, price: 3500 }),
    packageOf(615, SMALL_GROUP, { name: 'Game review', type: ECourseType.Online, sessionLength: 45, price: 3000 }),
    packageOf(616, FIRST_STEPS, { name: 'Four mornings', sessions: 4, sessionLength: 30, price: 2000 }),
  ],
  enrollments: () => [],
};
