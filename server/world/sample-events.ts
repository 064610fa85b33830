/*
 * Holds the sample events as plain data without dates: a weekday, an hour and week numbers counted
 * from today give the times, so the list needs no new dates as time goes by. Every entry names its
 * group by id and sets either `type` or `kind`, not both. Titles also serve as keys, because
 * `sample-notices.ts` finds events by them; after a change of title here, the notices about that
 * event are dropped until their text is changed too. The calls of `sport` run while the module
 * loads, so an unknown slug stops the import with an error.
 */
import type { Scene } from '@server/pictures/draw';
import type { SportInfo } from '@/events/records';
import {
  EAmenity,
  EEvent,
  EEventAgeGroup,
  EEventType,
  EGenderComposition,
  ESkillLevel,
  EYouthGroup,
} from '@/foundation/enums';
import {
  ARROYO,
  BEACH_VOLLEYBALL,
  BURBANK_FUTSAL,
  EASTSIDE,
  EASTSIDE_U10,
  EASTSIDE_U12,
  KICKERS,
  LITTLE_KICKS,
  OVER_40S,
  REED_TRAINING,
  RUNNERS,
  WESTSIDE_WOMEN,
} from './groups';
import { sport } from './sports';

/** A sample event in short form; `events.ts` builds the records from it. */
export interface SampleEvent {
  /** For a game, the opponent's name. */
  title: string;
  /**
   * One of the ids from `groups.ts`. The tests check that the group of each event exists in the
   * world.
   */
  groupId: number;
  /** Weekday (0 is Sunday), hour of the beginning, and how many hours it takes. */
  at: [number, number, number];
  /** The weeks in which it takes place: 0 is the seven days from today, -1 the week before. */
  weeks: number[];
  /**
   * The place by name, without coordinates. The tests want each coming event less than 25 miles
   * from the first group's location, so a venue far away makes them fail.
   */
  venue: string;
  /**
   * Free text for the spot within the venue; it need not be a field, as 'Meet at the fountain'
   * shows.
   */
  field?: string;
  description: string;
  /**
   * A scene and a number, which runs from 1 to 5 in this list. The pair need not be unique: two
   * entries use 'grass' with 2.
   */
  picture: [Scene, number];
  /**
   * Set for games, group events and private events, which then leave out `kind`.
   */
  type?: EEventType;
  kind?: EEvent;
  /**
   * Given only where the sport is running or volleyball; the soccer and futsal entries leave it
   * out.
   */
  sport?: SportInfo;
  age?: EEventAgeGroup;
  /**
   * Goes together with `age`: the entries for youth set both, and the others set neither. The U10
   * and U12 practices, which are group events, leave them out as well.
   */
  youthGroups?: EYouthGroup[];
  gender?: EGenderComposition;
  skill?: ESkillLevel;
  amenities?: EAmenity[];
  /** The card price in cents; cash is a dollar less. */
  price?: number;
  /**
   * The tests compare the number of people going with the limit of each coming event that has one,
   * so a lower number here may call for fewer sample answers.
   */
  limit?: number;
  /**
   * In this list, only entries of the kind `Pickup` set it.
   */
  guests?: number;
}

/**
 * Short names for the lists below. This works because `EAmenity` is an object at run time; a
 * `const enum` could not be taken apart like this.
 */
const { Outdoor, Indoor, Balls, Pinnies, Lights, Parking, RegularGoals, MiniGoals, Referees } = EAmenity;

/**
 * Kept apart from the list because it stands there twice, with different weeks. It shows how to
 * read the numbers: weekday 3 with 18.5 and 1.5 is Wednesday from 18:30 to 20:00, and 800 is eight
 * dollars by card, so seven in cash.
 */
const AFTER_WORK_PICKUP: SampleEvent = {
  title: 'After-work pickup',
  groupId: KICKERS,
  at: [3, 18.5, 1.5],
  weeks: [0, 1],
  venue: 'Griffith Park Soccer Fields',
  field: 'Field 2',
  description: 'Eight a side under the lights. The fee pays for the field.',
  picture: ['grass', 2],
  kind: EEvent.Pickup,
  amenities: [Outdoor, Lights, Parking, RegularGoals],
  price: 800,
  limit: 16,
  guests: 1,
};

/**
 * The past weeks of the pickup come first because `paymentSeed` counts on the first events being
 * over: week -2 ends eight days before today. `weeks` has to follow the spread, or the 0 and 1 of
 * the constant would win. Weeks 0 and 1 occur 27 times in the whole list, which leaves room above
 * the more than 15 coming events that the tests ask for, even when some of today's have already
 * begun.
 */
export const SAMPLE_EVENTS: SampleEvent[] = [
  { ...AFTER_WORK_PICKUP, weeks: [-2, -3] },
  {
    title: 'Sunday 7-a-side',
    groupId: KICKERS,
    at: [0, 10, 2],
    weeks: [-1, 0, 1],
    venue: 'Silver Lake Recreation Center',
    field: 'Field 4',
    description: 'Warm-up at 9:45, first whistle at ten. We mix the teams every half hour.',
    picture: ['field', 3],
    kind: EEvent.Pickup,
    amenities: [Outdoor, Balls, Pinnies, MiniGoals],
    limit: 14,
    guests: 2,
  },
  AFTER_WORK_PICKUP,
  {
    title: 'Open tryouts U10 and U12',
    groupId: EASTSIDE,
    at: [6, 9, 2],
    weeks: [1],
    venue: 'Glassell Park Recreation Center',
    description: 'Two easy hours with our coaches. Bring cleats, shin guards and water.',
    picture: ['jerseys', 4],
    kind: EEvent.Tryout,
    age: EEventAgeGroup.Youth,
    youthGroups: [EYouthGroup.U10, EYouthGroup.U12],
    gender: EGenderComposition.BoysNGirls,
    amenities: [Outdoor, Balls, Parking],
  },
  {
    title: 'U10 practice',
    groupId: EASTSIDE_U10,
    at: [2, 17, 1],
    weeks: [-1, 0, 1],
    venue: 'Glassell Park Recreation Center',
    description: 'Dribbling and a small game.',
    picture: ['grass', 4],
    type: EEventType.GroupEvent,
  },
  {
    title: 'U12 practice',
    groupId: EASTSIDE_U12,
    at: [4, 17.5, 1.5],
    weeks: [0, 1],
    venue: 'Highland Park Recreation Center',
    description: 'Passing under pressure, then seven against seven.',
    picture: ['grass', 3],
    type: EEventType.GroupEvent,
  },
  {
    title: 'Alhambra Rangers',
    groupId: EASTSIDE_U12,
    at: [6, 11, 1.5],
    weeks: [-1, 0, 1],
    venue: 'Almansor Park',
    field: 'Field 1',
    description: 'Be there half an hour before. Red shirts.',
    picture: ['field', 1],
    type: EEventType.Game,
  },
  {
    title: 'Rose City',
    groupId: ARROYO,
    at: [6, 16, 2],
    weeks: [0],
    venue: 'Brookside Park',
    field: 'Field 4',
    description: 'Third game of the season.',
    picture: ['field', 5],
    type: EEventType.Game,
  },
  {
    title: 'Finishing clinic',
    groupId: REED_TRAINING,
    at: [0, 14, 2],
    weeks: [0, 1],
    venue: 'Arroyo Park',
    description: 'Twelve players, two coaches, a great many shots on goal.',
    picture: ['grass', 1],
    kind: EEvent.Clinic,
    age: EEventAgeGroup.Youth,
    youthGroups: [EYouthGroup.U12, EYouthGroup.U14],
    gender: EGenderComposition.BoysNGirls,
    skill: ESkillLevel.Intermediate,
    amenities: [Outdoor, Balls, RegularGoals],
    price: 3500,
    limit: 12,
  },
  {
    title: 'Opening round',
    groupId: WESTSIDE_WOMEN,
    at: [5, 19, 2.5],
    weeks: [0, 1],
    venue: 'Airport Park',
    description: 'Four games of thirty minutes. Free agents: come and play.',
    picture: ['field', 2],
    kind: EEvent.Event,
    gender: EGenderComposition.Female,
    skill: ESkillLevel.Intermediate,
    amenities: [Outdoor, Lights, Referees, Parking],
    price: 1200,
  },
  {
    title: 'Futsal, winner stays on',
    groupId: BURBANK_FUTSAL,
    at: [4, 20, 2],
    weeks: [-1, 0, 1],
    venue: 'Northside Sports Hall',
    field: 'Courts A and B',
    description: 'Five a side, ten-minute games.',
    picture: ['wood', 2],
    kind: EEvent.Pickup,
    skill: ESkillLevel.Intermediate,
    amenities: [Indoor, Balls, Pinnies, Parking],
    price: 1000,
    limit: 20,
    guests: 1,
  },
  {
    title: 'Sunrise trail run',
    groupId: RUNNERS,
    at: [3, 6.5, 1],
    weeks: [0, 1],
    venue: 'Griffith Park Soccer Fields',
    field: 'Meet at the fountain',
    description: 'Four easy miles. We wait at every turn.',
    picture: ['field', 4],
    kind: EEvent.Event,
    sport: sport('running'),
  },
  {
    title: 'Monday under the lights',
    groupId: OVER_40S,
    at: [1, 19.5, 1.5],
    weeks: [0, 1],
    venue: 'Robinson Park',
    description: 'Six a side at our own pace.',
    picture: ['hardground', 2],
    kind: EEvent.Pickup,
    skill: ESkillLevel.Beginner,
    amenities: [Outdoor, Lights, Balls],
    limit: 12,
  },
  {
    title: 'Beach volleyball at Ocean Park',
    groupId: BEACH_VOLLEYBALL,
    at: [6, 16, 3],
    weeks: [0, 1],
    venue: 'Ocean Park Beach',
    description: 'Doubles and fours, whatever the turnout allows.',
    picture: ['sand', 3],
    kind: EEvent.Pickup,
    sport: sport('volleyball'),
    guests: 3,
  },
  {
    title: 'Little Kicks camp',
    groupId: LITTLE_KICKS,
    at: [0, 9, 3],
    weeks: [1],
    venue: 'Almansor Park',
    description: 'A morning of games, stories and snacks.',
    picture: ['grass', 5],
    kind: EEvent.Camp,
    age: EEventAgeGroup.Youth,
    youthGroups: [EYouthGroup.U5, EYouthGroup.U6],
    gender: EGenderComposition.BoysNGirls,
    skill: ESkillLevel.Beginner,
    amenities: [Outdoor, Balls],
    price: 2500,
    limit: 16,
  },
  {
    title: 'Shooting, one on one',
    groupId: REED_TRAINING,
    at: [4, 16.5, 1],
    weeks: [0, 1],
    venue: 'Arroyo Park',
    field: 'East goal',
    description: 'Left foot only. Bring a ball.',
    picture: ['grass', 2],
    type: EEventType.PrivateEvent,
  },
];
