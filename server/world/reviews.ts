/*
 * Turns a compact table of sample reviews into stored ones when the seed function is called, so
 * that their ages are reckoned at that moment. A row's position decides both its id and its age.
 */
import type { ReviewInfo, Stars } from '@/group-admin/records';
import { ago } from './clock';
import { ARROYO, BURBANK_FUTSAL, EASTSIDE, KICKERS, REED_TRAINING, WESTSIDE_WOMEN } from './groups';
import { COACH, PARENT } from './people';
import type { Seed } from './world';

/** Author and group are added when a review is sent. */
export interface StoredReview extends Omit<ReviewInfo, 'user' | 'group'> {
  groupId: number;
  userId: number;
}

declare module './world' {
  interface World {
    reviews: StoredReview[];
  }
}

/**
 * Group, author, stars, text and whether the author stays anonymous. The text may be empty. Add
 * new rows at the end, since one in the middle shifts the ids and dates of those after it.
 */
const SAMPLES: [number, number, Stars, string, boolean?][] = [
  [KICKERS, 8, 5, 'The friendliest game in town. Maya remembers everybody’s name.'],
  [KICKERS, 11, 5, 'I came alone and left with a team.'],
  [KICKERS, 24, 4, 'Great people, bumpy field.'],
  [KICKERS, 30, 4, ''],
  [EASTSIDE, PARENT, 5, 'Theo asks every morning whether it is Tuesday.'],
  [EASTSIDE, 14, 4, 'Good coaches, honest words.', true],
  [ARROYO, 10, 4, 'Serious, but never grim.'],
  [REED_TRAINING, PARENT, 5, 'Marcus sees what a child needs within ten minutes.'],
  [REED_TRAINING, 16, 5, ''],
  [WESTSIDE_WOMEN, 21, 5, 'Well organised, and the referees know the rules.'],
  [BURBANK_FUTSAL, COACH, 3, 'Fun, but often too crowded.', true],
];

/**
 * The first row becomes review 701, 12 days old; the eleventh becomes 711, 12 + 10 * 17 = 182 days
 * old.
 */
export const reviewSeed: Seed = {
  reviews: () =>
    SAMPLES.map(([groupId, userId, point, details, asAnonymous = false], index) => ({
      id: 701 + index,
      groupId,
      userId,
      point,
      details,
      asAnonymous,
      onCreated: ago({ days: 12 + index * 17 }),
    })),
};
