/*
 * Keeps the coaching offers of the sample world: listings, each for a coach in a group, and the
 * packages sold under them. The two lists are joined by `listingId` alone, so a package itself
 * knows neither its coach nor its seller. `coachingSeed` fills both lists, `packagesOf` goes from
 * a listing to its packages, and `saleOfPackage` goes the other way to collect what a payment has
 * to show.
 */
import { drawnPhoto } from '@server/pictures/photo';
import { placeOfVenue } from '@server/places/gazetteer';
import type { CoachInfo, PackageInfo } from '@/coaching/records';
import {
  EClientAgeGroups,
  ECoachGender,
  ECoachingExperience,
  ECoachingPosition,
  ECourseType,
  EPaymentProductType,
  EPhotoContainer,
  ESpecialItems,
} from '@/foundation/enums';
import { ago } from './clock';
import { EASTSIDE, groupById, LITTLE_KICKS, REED_TRAINING } from './groups';
import { memberIdOf } from './members';
import type { Sale } from './payments';
import { COACH, ORGANISER } from './people';
import type { Seed, World } from './world';

/** The coach's name and the group are added when a listing is sent. */
export interface StoredListing extends Omit<CoachInfo, 'user' | 'group' | 'price'> {
  /**
   * `saleOfPackage` looks up the group's name through this id, so the name is not copied into the
   * listing.
   */
  groupId: number;
  /** The coach. */
  userId: number;
  gender: ECoachGender;
  /** The user who published it and is paid. */
  ownerId: number;
  /**
   * UTC without the "Z", as `ago` writes it, so two such times can be compared as text.
   */
  onCreated: string;
}

/** The counts of charges and refunds are worked out from the payments. */
export interface StoredPackage extends Omit<PackageInfo, 'product'> {
  /**
   * The package's one link to its coach, seller and group, which are all kept in the listing.
   */
  listingId: number;
  /** In cents, for one session. */
  price: number;
}

/**
 * Merged into the shared `World` type. The keys must be the same as in `coachingSeed`, which
 * supplies the first content of both lists.
 */
declare module './world' {
  interface World {
    listings: StoredListing[];
    packages: StoredPackage[];
  }
}

/**
 * Odd numbers give a "grass" picture and even ones a "field" picture: `album(1, 2, 5)` is grass 1,
 * field 2 and grass 5.
 */
const album = (...numbers: number[]) =>
  numbers.map((number) => drawnPhoto(EPhotoContainer.Group, number % 2 ? 'grass' : 'field', number));

/**
 * The listing ids have names because the packages below repeat them; a package with another id
 * would not be found by `packagesOf`.
 */
const ONE_ON_ONE = 601;
const SMALL_GROUP = 602;
const FIRST_STEPS = 603;
const GOALKEEPING = 604;

/**
 * Starts from one 60-minute session for one athlete at 6000 cents. `rest` is spread last, so
 * whatever it names replaces the default; the empty object of 611 keeps them all.
 */
const packageOf = (id: number, listingId: number, rest: Partial<StoredPackage>): StoredPackage => ({
  id,
  listingId,
  name: 'Single session',
  sessions: 1,
  athletes: 1,
  sessionLength: 60,
  type: ECourseType.InPerson,
  description: 'A warm-up, drills for the goal of the day, and a short game.',
  isActive: true,
  price: 6000,
  ...rest,
});

/**
 * The entries are functions, so `ago` counts back from the moment the lists are made, not from the
 * loading of the module.
 */
export const coachingSeed: Seed = {
  // Coach and seller can differ: in `SMALL_GROUP` user 13 coaches, but `ORGANISER` is the owner.
  // `memberId` belongs to the coach within the listing's own group, so `memberIdOf` gets the same
  // group and user as the fields beside it.
  listings: () => [
    {
      id: ONE_ON_ONE,
      slug: 'one-on-one-with-marcus',
      groupId: REED_TRAINING,
      memberId: memberIdOf(REED_TRAINING, COACH),
      userId: COACH,
      gender: ECoachGender.Male,
      ownerId: COACH,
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
      slug: 'small-groups-with-grace',
      groupId: EASTSIDE,
      memberId: memberIdOf(EASTSIDE, 13),
      userId: 13,
      gender: ECoachGender.Female,
      ownerId: ORGANISER,
      title: 'Small groups with Grace',
      photo: drawnPhoto(EPhotoContainer.User, 'woman', 13),
      introduction: 'Up to four players of the same level. Fast feet, quick passes, lots of laughs.',
      experience: ECoachingExperience.SixYears,
      isActive: true,
      clientAgeGroups: [EClientAgeGroups.BetweenSixAndTen, EClientAgeGroups.BetweenElevenAndFourteen],
      coachingPositions: [ECoachingPosition.Midfield, ECoachingPosition.Defense],
      specialItems: [ESpecialItems.Passing, ESpecialItems.OneTouch, ESpecialItems.Agility],
      locations: [placeOfVenue('Glassell Park Recreation Center')],
      album: album(3, 4),
      onCreated: ago({ days: 26 }),
    },
    {
      id: GOALKEEPING,
      slug: 'goalkeeping-for-beginners',
      groupId: EASTSIDE,
      memberId: memberIdOf(EASTSIDE, ORGANISER),
      userId: ORGANISER,
      gender: ECoachGender.Female,
      ownerId: ORGANISER,
      title: 'Goalkeeping for beginners',
      photo: drawnPhoto(EPhotoContainer.User, 'woman', ORGANISER),
      introduction: 'Catching, falling and getting up again. Back after the winter break.',
      experience: ECoachingExperience.ThreeYears,
      isActive: false,
      clientAgeGroups: [EClientAgeGroups.BetweenSixAndTen],
      coachingPositions: [ECoachingPosition.Goalkeeper],
      specialItems: [ESpecialItems.GoalKicks, ESpecialItems.Throwins],
      locations: [placeOfVenue('Elysian Park')],
      album: album(2),
      onCreated: ago({ days: 150 }),
    },
    {
      id: FIRST_STEPS,
      slug: 'first-steps-with-mei',
      groupId: LITTLE_KICKS,
      memberId: memberIdOf(LITTLE_KICKS, 27),
      userId: 27,
      gender: ECoachGender.Female,
      ownerId: 27,
      title: 'First steps with the ball',
      photo: drawnPhoto(EPhotoContainer.User, 'woman', 27),
      introduction: 'Half an hour of games for the youngest, with a parent on the field.',
      experience: ECoachingExperience.FourYears,
      isActive: true,
      clientAgeGroups: [EClientAgeGroups.BetweenThreeAndFive],
      coachingPositions: [ECoachingPosition.Forward, ECoachingPosition.Defense],
      specialItems: [ESpecialItems.Dribbling, ESpecialItems.Kicks],
      locations: [placeOfVenue('Almansor Park')],
      album: album(5),
      onCreated: ago({ days: 12 }),
    },
  ],
  // Prices are for one session: 612 comes to 5 × 5400 = 27000 cents, against 30000 for five times
  // 611. The tests of the data file book 614, so that id has to stay. `isActive` is separate from
  // the listing's: 617 is inactive under an active listing, and 618 is active under an inactive
  // one.
  packages: () => [
    packageOf(611, ONE_ON_ONE, {}),
    packageOf(612, ONE_ON_ONE, { name: 'Five sessions', sessions: 5, price: 5400, description: 'Within two months.' }),
    packageOf(613, ONE_ON_ONE, { name: 'Two friends', athletes: 2, price: 9000 }),
    packageOf(614, SMALL_GROUP, { name: 'Group session', athletes: 1, sessionLength: 75, price: 3500 }),
    packageOf(615, SMALL_GROUP, {
      name: 'Game review',
      type: ECourseType.Online,
      sessionLength: 45,
      price: 3000,
      description: 'We watch a recording of your last game together.',
    }),
    packageOf(617, SMALL_GROUP, { name: 'Group session, 2 hours', sessionLength: 120, isActive: false, price: 4500 }),
    packageOf(616, FIRST_STEPS, { name: 'Four mornings', sessions: 4, sessionLength: 30, price: 2000 }),
    packageOf(618, GOALKEEPING, { name: 'Three sessions', sessions: 3, price: 3000 }),
  ],
};

/**
 * Includes inactive packages and keeps the stored order. The result is an empty array for a
 * listing that has no packages or does not exist.
 */
export const packagesOf = (world: World, listingId: number): StoredPackage[] =>
  world.packages.filter((known) => known.listingId === listingId);

/**
 * Describes a package as something sold. The path runs from the package to its listing, for title
 * and seller, and from there to the group, for its name. The seller is the listing's owner, so a
 * sale of 614 goes to `ORGANISER` and not to the coach.
 */
export function saleOfPackage(world: World, { id, name, listingId }: StoredPackage): Sale {
  const listing = world.listings.find((known) => known.id === listingId);
  // `name` is the package's and `title` the listing's. If the listing is not found, the seller is
  // 0 and both texts from the lookups are empty; nothing is thrown.
  return {
    productType: EPaymentProductType.Course,
    productId: id,
    name,
    title: listing?.title ?? '',
    sellerId: listing?.ownerId ?? 0,
    groupName: groupById(world, listing?.groupId)?.name ?? '',
  };
}
