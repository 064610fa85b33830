/*
 * Supplies the sample discussions of the groups and the comments below them. Both lists are made
 * from `SAMPLES`, and the position of a sample there gives the id that ties its comments to it.
 * Authors are stored as user ids, but likes and views as member ids, which `memberIdOf` works out
 * for the discussion's group.
 */
import type { DiscussionCommentInfo, DiscussionInfo } from '@/groups/records';
import { ago } from './clock';
import { ARROYO, EASTSIDE, KICKERS, RUNNERS } from './groups';
import { memberIdOf } from './members';
import { ORGANISER, PARENT } from './people';
import type { Seed } from './world';

/** The author's name and picture and the counts are added when a discussion is sent. */
export interface StoredDiscussion
  extends Pick<DiscussionInfo, 'id' | 'authorId' | 'body' | 'defaultPhoto' | 'onCreated'> {
  groupId: number;
  /** Member ids. */
  likedBy: number[];
  seenBy: number[];
}

export interface StoredDiscussionComment extends Pick<DiscussionCommentInfo, 'id' | 'authorId' | 'body' | 'onCreated'> {
  discussionId: number;
  /** Member ids. */
  likedBy: number[];
}

declare module './world' {
  interface World {
    discussions: StoredDiscussion[];
    discussionComments: StoredDiscussionComment[];
  }
}

/**
 * `by`, `likedBy` and the number in each comment are user ids; `days` is the age of the
 * discussion.
 */
interface Sample {
  groupId: number;
  by: number;
  body: string;
  days: number;
  picture?: string;
  likedBy: number[];
  comments: [number, string][];
}

const SAMPLES: Sample[] = [
  {
    groupId: KICKERS,
    by: ORGANISER,
    body: 'The field is closed for reseeding in three weeks. Shall we move to Elysian Park, or take a Sunday off?',
    days: 1,
    picture: 'field-3.png',
    likedBy: [8, 11, 24],
    comments: [
      [11, 'Elysian Park! The view alone is worth it.'],
      [24, 'Either is fine with me.'],
      [13, 'Elysian, if we still start at ten.'],
    ],
  },
  {
    groupId: EASTSIDE,
    by: ORGANISER,
    body: 'Team photos are next Saturday after the game. Clean shirts, please, at least until the whistle.',
    days: 2,
    picture: 'jerseys-4.png',
    likedBy: [PARENT, 14],
    comments: [[PARENT, 'We will be there, shirts in a bag.']],
  },
  {
    groupId: ARROYO,
    by: 6,
    body: 'New kit arrives on Friday. Tell me your number if it changed.',
    days: 4,
    likedBy: [10],
    comments: [],
  },
  {
    groupId: RUNNERS,
    by: 25,
    body: 'Who is in for the half marathon in spring?',
    days: 6,
    likedBy: [7, 16],
    comments: [[7, 'Me, slowly.']],
  },
];

/**
 * Ids count up from here in the order of `SAMPLES`, so a sample inserted in the middle shifts the
 * ids after it.
 */
const FIRST_ID = 801;

export const discussionSeed: Seed = {
  // The author and everybody who liked a discussion count as having seen it, so `seenBy` contains
  // `likedBy`.
  discussions: () =>
    SAMPLES.map(({ groupId, by, body, days, picture = '', likedBy }, index) => ({
      id: FIRST_ID + index,
      groupId,
      authorId: by,
      body,
      defaultPhoto: picture,
      onCreated: ago({ days }),
      likedBy: likedBy.map((userId) => memberIdOf(groupId, userId)),
      seenBy: [by, ...likedBy].map((userId) => memberIdOf(groupId, userId)),
    })),
  // Comment ids are the discussion's id times ten plus the place: 801 has 8010, 8011 and 8012. An
  // eleventh comment would get 8020, the first id of 802. The negative minutes make `ago` go back
  // less far, so comments follow 30, 42 and 54 minutes after their discussion. This needs `days`
  // to be at least 1, or they would lie in the future.
  discussionComments: () =>
    SAMPLES.flatMap(({ comments, days }, index) =>
      comments.map(([authorId, body], place) => ({
        id: (FIRST_ID + index) * 10 + place,
        discussionId: FIRST_ID + index,
        authorId,
        body,
        onCreated: ago({ days, minutes: -30 - place * 12 }),
        likedBy: [],
      })),
    ),
};
