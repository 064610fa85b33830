/*
 * Defines the stored clubs and groups, fills a new world with samples of them, and looks groups
 * up. A compact table is turned into full records, with defaults for what a sample leaves out. The
 * ids of a sample's club, board and chat channel are computed from its group id, so the member
 * seed can derive club ids without reading the world. Subgroups share the club of their primary
 * group. The lookups at the end return the stored records themselves, so a change to a result is a
 * change to the world.
 */
import type { Scene } from '@server/pictures/draw';
import { drawnPhoto } from '@server/pictures/photo';
import { placeOfCity } from '@server/places/gazetteer';
import {
  EAgeGroup,
  EBoardPrivacy,
  EGenderComposition,
  EGroupPrivacy,
  EGroupType,
  EPhotoContainer,
  ESkillLevel,
  EYouthGroup,
} from '@/foundation/enums';
import type { GroupInfo } from '@/groups/records';
import { COACH, ORGANISER } from './people';
import { slugOf } from './slug';
import { sport } from './sports';
import { topic } from './topics';
import type { Seed, World } from './world';

interface StoredClub {
  id: number;
  name: string;
}

/** Counts, reviews and members are added when a group is sent. */
export interface StoredGroup
  extends Omit<GroupInfo, 'club' | 'membersCount' | 'point' | 'reviewsCount' | 'representative' | 'members'> {
  /**
   * Stands in place of the full `club` that is omitted above. Several groups can carry the same
   * id: a primary group and its subgroups.
   */
  clubId: number;
  /** A user, not a member. */
  representativeId: number;
}

/**
 * Merges these two lists into the `World` type that other modules also extend. `removeGroup`
 * replaces the `groups` array, so read it from the world each time and do not hold on to it.
 */
declare module './world' {
  interface World {
    clubs: StoredClub[];
    groups: StoredGroup[];
  }
}

/**
 * These ids are fixed because other seeds name them and further ids follow from them: 101 gives
 * club 51, board 301 and channel `group-101`. Sample member ids build on the club id, so user 8 is
 * member 5108 there. Changing a number here moves all of these.
 */
export const KICKERS = 101;
export const EASTSIDE = 102;
/**
 * This group and the next belong to the club of `EASTSIDE`, 102 - 50 = 52, so no sample club has
 * the id 53 or 54.
 */
export const EASTSIDE_U10 = 103;
export const EASTSIDE_U12 = 104;
export const ARROYO = 105;
export const REED_TRAINING = 106;
export const WESTSIDE_WOMEN = 107;
export const BURBANK_FUTSAL = 108;
export const RUNNERS = 109;
export const OVER_40S = 110;
export const BEACH_VOLLEYBALL = 111;
export const LITTLE_KICKS = 112;

interface Sample {
  id: number;
  name: string;
  city: string;
  representativeId: number;
  type: EGroupType;
  /**
   * The scene and its number, passed on as the last two arguments of `drawnPhoto`.
   */
  picture: [Scene, number];
  description: string;
  /**
   * One slug that is looked up among both the sports and the topics, so it has to be known in
   * both. Soccer when left out.
   */
  sport?: string;
  age?: EAgeGroup;
  gender?: EGenderComposition;
  skill?: ESkillLevel;
  /**
   * Public when left out. It also decides whether the group's board is public.
   */
  privacy?: EGroupPrivacy;
  /** For a subgroup: the club's primary group, and the subgroup's age. */
  within?: [number, EYouthGroup];
}

/**
 * Each id may appear once, and names must differ, because a slug is made from the name alone.
 * `within` has to name a primary group: the club is found in a single step, so pointing at
 * subgroup 103 would give club 53, for which no record is made.
 */
const SAMPLES: Sample[] = [
  {
    id: KICKERS,
    name: 'Silver Lake Sunday Kickers',
    city: 'Los Angeles',
    representativeId: ORGANISER,
    type: EGroupType.Pickup,
    picture: ['field', 3],
    description:
      'Friendly 7-a-side every Sunday morning, all levels welcome. Bring a white and a dark shirt; we bring the balls and the pinnies.',
  },
  {
    id: EASTSIDE,
    name: 'Eastside United',
    city: 'Los Angeles',
    representativeId: ORGANISER,
    type: EGroupType.Club,
    picture: ['jerseys', 4],
    description:
      'A neighbourhood club for boys and girls from under 10 to under 12. Two practices a week, games on Saturdays, and no child sits out.',
    age: EAgeGroup.Youth,
    gender: EGenderComposition.BoysNGirls,
  },
  {
    id: EASTSIDE_U10,
    name: 'Eastside United U10',
    city: 'Los Angeles',
    representativeId: ORGANISER,
    type: EGroupType.Team,
    picture: ['jerseys', 1],
    description: 'Our youngest team: learning by playing.',
    age: EAgeGroup.Youth,
    gender: EGenderComposition.BoysNGirls,
    within: [EASTSIDE, EYouthGroup.U10],
  },
  {
    id: EASTSIDE_U12,
    name: 'Eastside United U12',
    city: 'Los Angeles',
    representativeId: ORGANISER,
    type: EGroupType.Team,
    picture: ['jerseys', 5],
    description: 'Nine a side, one league game a week.',
    age: EAgeGroup.Youth,
    gender: EGenderComposition.BoysNGirls,
    within: [EASTSIDE, EYouthGroup.U12],
  },
  {
    id: ARROYO,
    name: 'Arroyo Athletic',
    city: 'Pasadena',
    representativeId: 6,
    type: EGroupType.Team,
    picture: ['field', 5],
    description: 'Second division of the Arroyo Seco league. Practice on Wednesdays, games on Saturdays.',
    gender: EGenderComposition.Male,
    skill: ESkillLevel.Competitive,
    privacy: EGroupPrivacy.Private,
  },
  {
    id: REED_TRAINING,
    name: 'Reed Soccer Training',
    city: 'Pasadena',
    representativeId: COACH,
    type: EGroupType.Training,
    picture: ['grass', 1],
    description: 'Small groups and one-on-one sessions: first touch, finishing and confidence, for ages 8 to 16.',
    age: EAgeGroup.Youth,
    gender: EGenderComposition.BoysNGirls,
  },
  {
    id: WESTSIDE_WOMEN,
    name: "Westside Women's League",
    city: 'Santa Monica',
    representativeId: 9,
    type: EGroupType.LeagueTournament,
    picture: ['field', 2],
    description: 'Eight teams, one evening a week, a season of ten games. Free agents find a team within days.',
    gender: EGenderComposition.Female,
    skill: ESkillLevel.Intermediate,
  },
  {
    id: BURBANK_FUTSAL,
    name: 'Burbank Futsal Nights',
    city: 'Burbank',
    representativeId: 12,
    type: EGroupType.Pickup,
    picture: ['wood', 2],
    description: 'Indoor 5-a-side on Thursdays, two courts, winner stays on. Flat soles only, please.',
    skill: ESkillLevel.Intermediate,
  },
  {
    id: RUNNERS,
    name: 'Griffith Park Runners',
    city: 'Los Angeles',
    representativeId: 25,
    type: EGroupType.SportsGroup,
    picture: ['field', 4],
    description: 'Easy trail runs before work and a longer loop on Saturdays. Nobody runs alone.',
    sport: 'running',
  },
  {
    id: OVER_40S,
    name: 'Pasadena Over-40s',
    city: 'Pasadena',
    representativeId: 28,
    type: EGroupType.Pickup,
    picture: ['hardground', 2],
    description: 'Walking pace is fine. Monday evenings under the lights.',
    skill: ESkillLevel.Beginner,
  },
  {
    id: BEACH_VOLLEYBALL,
    name: 'Ocean Park Volleyball',
    city: 'Santa Monica',
    representativeId: 29,
    type: EGroupType.SportsGroup,
    picture: ['sand', 3],
    description: 'Two nets on the beach at Ocean Park from four o’clock until the sun is gone.',
    sport: 'volleyball',
  },
  {
    id: LITTLE_KICKS,
    name: 'Alhambra Little Kicks',
    city: 'Alhambra',
    representativeId: 27,
    type: EGroupType.Training,
    picture: ['grass', 5],
    description: 'First steps with the ball for three to six year olds, parents included.',
    age: EAgeGroup.Youth,
    gender: EGenderComposition.BoysNGirls,
    skill: ESkillLevel.Beginner,
  },
];

/** A sample club's id is that of its primary group minus this. */
const CLUB_ID_OFFSET = 50;

/** The id of a sample group's club. */
export const sampleClubId = (groupId: number) =>
  (SAMPLES.find(({ id }) => id === groupId)?.within?.[0] ?? groupId) - CLUB_ID_OFFSET;

/**
 * Expands one sample into a stored group. `within` settles three things at once: the club, whether
 * the group is primary, and the youth group. What a sample leaves out becomes the widest choice,
 * such as any skill level, except that the age group becomes adult.
 */
function groupOf({ id, name, city, within, picture, ...sample }: Sample): StoredGroup {
  const { sport: sportSlug = 'soccer', privacy = EGroupPrivacy.Public } = sample;
  // Only a public group gets a public board; any other privacy makes the board private, as for
  // `ARROYO`.
  const isOpen = privacy === EGroupPrivacy.Public;
  return {
    id,
    slug: slugOf(name),
    routeName: slugOf(name),
    name,
    description: sample.description,
    photo: drawnPhoto(EPhotoContainer.Group, ...picture),
    groupPrivacy: privacy,
    boardPrivacy: isOpen ? EBoardPrivacy.Public : EBoardPrivacy.Private,
    boardId: id + 200,
    channelId: `group-${id}`,
    clubId: sampleClubId(id),
    isPrimary: !within,
    location: placeOfCity(city),
    representativeId: sample.representativeId,
    discussionPinId: null,
    filters: {
      groupType: sample.type,
      ageGroup: sample.age ?? EAgeGroup.Adult,
      youthGroup: within?.[1] ?? EYouthGroup.None,
      genderGroup: sample.gender ?? EGenderComposition.Co,
      skillLevel: sample.skill ?? ESkillLevel.Any,
      amenities: [],
      sports: [sport(sportSlug)],
      topics: [topic(sportSlug)],
    },
  };
}

export const groupSeed: Seed = {
  // One club for each primary group, under that group's name. The subtraction must match
  // `sampleClubId`, or groups and members would point at clubs that do not exist. The twelve
  // samples include two subgroups, so this gives ten clubs.
  clubs: () => SAMPLES.filter(({ within }) => !within).map(({ id, name }) => ({ id: id - CLUB_ID_OFFSET, name })),
  groups: () => SAMPLES.map(groupOf),
};

/** The groups that searches and the web site show: all but the closed ones. */
export const listedGroups = ({ groups }: World): StoredGroup[] =>
  groups.filter(({ groupPrivacy }) => groupPrivacy !== EGroupPrivacy.Closed);

/**
 * Null and undefined are accepted so that callers can pass an optional id straight in; they match
 * no group and give undefined, as an unknown id does.
 */
export const groupById = ({ groups }: World, groupId: number | null | undefined): StoredGroup | undefined =>
  groups.find(({ id }) => id === groupId);

/**
 * Includes the primary group and also closed groups, unlike `listedGroups`. For club 52 the
 * samples give three groups: 102, 103 and 104. An unknown club gives an empty list.
 */
export const groupsOfClub = ({ groups }: World, clubId: number): StoredGroup[] =>
  groups.filter((group) => group.clubId === clubId);
