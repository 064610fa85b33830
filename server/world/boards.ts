/*
 * Holds the message boards of a world with their posts, comments and the wishes for new boards,
 * and fills them with samples. A board belongs either to a city, and then lists its own members,
 * or to a group, and then is little more than a pair of ids. The boards of a user are worked out
 * anew on each call from both the city lists and the group memberships. The samples draw on the
 * world's groups and events, so those must be readable when the seeds run.
 */
import type { Scene } from '@server/pictures/draw';
import { drawnPhoto } from '@server/pictures/photo';
import { placeOfCity } from '@server/places/gazetteer';
import type { BoardInfo, BoardPostInfo, ChosenTagInfo } from '@/boards/records';
import { EBoardPostTagType, EPhotoContainer } from '@/foundation/enums';
import { ago, isBeforeToday } from './clock';
import {
  BEACH_VOLLEYBALL,
  BURBANK_FUTSAL,
  EASTSIDE,
  KICKERS,
  REED_TRAINING,
  type StoredGroup,
  WESTSIDE_WOMEN,
} from './groups';
import { groupIdsOf } from './members';
import { COACH, ORGANISER, PARENT, PEOPLE, PLAYER } from './people';
import { slugOf } from './slug';
import type { Seed, World } from './world';

interface CityBoard extends Omit<BoardInfo, 'isJoined'> {
  groupId: null;
  /** User ids. */
  joinedBy: number[];
}

/** A group's board. Its name, picture and members are those of the group. */
interface GroupBoard {
  id: number;
  groupId: number;
  /**
   * Declared as undefined so that the slug and title of any StoredBoard can be read without first
   * checking its kind.
   */
  slug?: undefined;
  title?: undefined;
}

export type StoredBoard = CityBoard | GroupBoard;

/** A user's request for a board in a city that has none. */
interface BoardWish {
  userId: number;
  city: string;
  onCreated: string;
}

type PostTag = Omit<ChosenTagInfo, 'name'>;

export interface StoredPost
  extends Pick<BoardPostInfo, 'id' | 'boardId' | 'subject' | 'message' | 'photo' | 'onCreated'> {
  userId: number;
  tags: PostTag[];
  /** User ids. */
  likedBy: number[];
  seenBy: number[];
}

export interface StoredPostComment {
  id: number;
  postId: number;
  userId: number;
  message: string;
  onCreated: string;
  tags: PostTag[];
  likedBy: number[];
  /** For a reply: the top-level comment of its thread, and the other reply that it answers, if any. */
  threadId: number | null;
  parentId: number | null;
}

declare module './world' {
  interface World {
    boards: StoredBoard[];
    posts: StoredPost[];
    postComments: StoredPostComment[];
    boardWishes: BoardWish[];
  }
}

const LOS_ANGELES = 401;

/**
 * Id, city, picture and members. Los Angeles takes everybody who lives there, while the others
 * name their members one by one.
 */
const CITY_BOARDS: [number, string, [Scene, number], number[]][] = [
  [LOS_ANGELES, 'Los Angeles', ['field', 4], PEOPLE.filter(({ city }) => city === 'Los Angeles').map(({ id }) => id)],
  [402, 'Pasadena', ['field', 1], [COACH, PLAYER, 16, 17, 26, 28]],
  [403, 'Santa Monica', ['sand', 1], [9, 15, 18, 29]],
  [404, 'Burbank', ['wood', 3], [12, 23, 7]],
  [405, 'Long Beach', ['sand', 5], []],
  [406, 'San Diego', ['field', 5], []],
];

/**
 * The member list is copied, or a push to it in one world would also change the constant and turn
 * up in worlds seeded afterwards.
 */
const cityBoard = ([id, city, picture, joinedBy]: (typeof CITY_BOARDS)[number]): CityBoard => ({
  id,
  slug: slugOf(city),
  title: city,
  photo: drawnPhoto(EPhotoContainer.Board, ...picture),
  location: placeOfCity(city),
  groupId: null,
  joinedBy: [...joinedBy],
});

const groupBoard = ({ id, boardId }: StoredGroup): GroupBoard => ({ id: boardId, groupId: id });

/**
 * The group must already have its `boardId`, which becomes the id of the board. Nothing looks for
 * an existing board, so call it once for each group.
 */
export function addGroupBoard(world: World, group: StoredGroup): void {
  world.boards.push(groupBoard(group));
}

/** The boards that a user belongs to: those of the joined cities and those of the own groups. */
export function boardIdsOf(world: World, userId: number): Set<number> {
  const groups = groupIdsOf(world, userId);
  const own = world.boards.filter((board) =>
    board.groupId === null ? board.joinedBy.includes(userId) : groups.has(board.groupId),
  );
  return new Set(own.map(({ id }) => id));
}

/** Removes a group's board with its posts and comments. */
export function removeGroupBoard(world: World, groupId: number): void {
  // The ids are gathered first, since the posts can no longer be traced to the group once its
  // board is gone. City boards have null here and never match a group's id.
  const gone = new Set(world.boards.filter((board) => board.groupId === groupId).map(({ id }) => id));
  world.boards = world.boards.filter(({ id }) => !gone.has(id));
  // `filter` has made a list of its own, so `removePost` can replace `world.posts` while the loop
  // runs.
  for (const post of world.posts.filter(({ boardId }) => gone.has(boardId))) removePost(world, post.id);
}

export function removePost(world: World, postId: number): void {
  world.posts = world.posts.filter(({ id }) => id !== postId);
  world.postComments = world.postComments.filter((comment) => comment.postId !== postId);
}

interface Sample {
  board: number;
  by: number;
  subject: string;
  message: string;
  hours: number;
  likes: number;
  picture?: [Scene, number];
  group?: number;
  /** The title of the group's event that the post is tagged with. */
  event?: string;
  /** A reply belongs to the comment before it. */
  comments?: [by: number, message: string, isReply?: 'reply'][];
}

/**
 * The position decides the id of a post and of its comments, from 501 for the first post to 510
 * for the last, so a sample put in the middle shifts those after it.
 */
const SAMPLES: Sample[] = [
  {
    board: LOS_ANGELES,
    by: ORGANISER,
    subject: 'Two places left for Sunday',
    message:
      'With three friends from work we are twelve so far. Come by if you fancy a relaxed game in Silver Lake, all levels welcome.',
    hours: 3,
    likes: 6,
    group: KICKERS,
    event: 'Sunday 7-a-side',
    comments: [
      [10, 'Count me in!'],
      [19, 'Could I bring a friend who has never played?'],
      [ORGANISER, 'Of course. Nobody keeps score.', 'reply'],
    ],
  },
  {
    board: LOS_ANGELES,
    by: 30,
    subject: 'Goalkeeper looking for a team',
    message: 'Moved here in spring, free on weekday evenings. I have my own gloves and a loud voice.',
    hours: 9,
    likes: 4,
    comments: [[6, 'We need one at our Wednesday practice in Pasadena. Come along!']],
  },
  {
    board: LOS_ANGELES,
    by: 13,
    subject: 'Lights at Glassell Park are back on',
    message: 'They fixed them yesterday. The lower field is open until ten again.',
    hours: 26,
    likes: 11,
    picture: ['grass', 2],
  },
  {
    board: LOS_ANGELES,
    by: PARENT,
    subject: 'Cleats to give away, kids’ sizes 1 to 3',
    message: 'Three pairs, hardly worn, since feet grow faster than seasons end. Pick-up in Echo Park.',
    hours: 50,
    likes: 8,
    comments: [
      [22, 'Size 2 would be perfect for Rosa!'],
      [PARENT, 'They are yours.', 'reply'],
    ],
  },
  {
    board: LOS_ANGELES,
    by: 14,
    subject: 'Open tryouts at Eastside United',
    message: 'Boys and girls for the under-10 and under-12 teams. No experience needed, and nobody is turned away.',
    hours: 74,
    likes: 9,
    group: EASTSIDE,
    event: 'Open tryouts U10 and U12',
    picture: ['jerseys', 4],
  },
  {
    board: 402,
    by: COACH,
    subject: 'Finishing clinic: four spots',
    message: 'Two hours, twelve players, two coaches. For ages 11 to 14.',
    hours: 20,
    likes: 3,
    group: REED_TRAINING,
    event: 'Finishing clinic',
  },
  {
    board: 403,
    by: 29,
    subject: 'Second net is up',
    message: 'Ocean Park, next to tower 26. Come at four.',
    hours: 30,
    likes: 5,
    group: BEACH_VOLLEYBALL,
    picture: ['sand', 3],
  },
  {
    board: 403,
    by: 9,
    subject: 'New season, eight teams',
    message: 'Sign up as a team or alone; we find a place for everybody.',
    hours: 60,
    likes: 7,
    group: WESTSIDE_WOMEN,
  },
  {
    board: 404,
    by: 12,
    subject: 'Flat soles, please',
    message: 'The hall has a new floor and would like to keep it.',
    hours: 44,
    likes: 2,
    group: BURBANK_FUTSAL,
  },
  {
    board: KICKERS + 200,
    by: 8,
    subject: 'Who has the white pinnies?',
    message: 'I took the blue ones home on Sunday, the white ones were gone.',
    hours: 28,
    likes: 1,
    comments: [[11, 'In my trunk, sorry! They will be washed.']],
  },
];

/**
 * Takes the first so many people, without the author and the player, so for the player every
 * sample post starts unseen and not liked. With 6 likes, `likedBy` gets the first 6 and `seenBy`
 * the first 6 * 2 + 3 = 15, or fewer if the people run out.
 */
const usersBefore = (author: number, count: number) =>
  PEOPLE.map(({ id }) => id)
    .filter((id) => id !== author && id !== PLAYER)
    .slice(0, count);

function tagsOf(world: World, { group, event }: Sample): PostTag[] {
  // Group and title alone would not do, as a past event may bear the same title; those that
  // started before today are passed over. Where nothing matches, the post goes without an event
  // tag.
  const found = world.events.find(
    (known) => known.groupId === group && known.title === event && !isBeforeToday(known.schedule.onStart),
  );
  return [
    ...(group ? [{ type: EBoardPostTagType.Group, groupId: group }] : []),
    ...(found ? [{ type: EBoardPostTagType.Event, eventId: found.id }] : []),
  ];
}

const FIRST_POST_ID = 501;

export const boardSeed: Seed = {
  boards: (world) => [...CITY_BOARDS.map(cityBoard), ...world.groups.map(groupBoard)],
  posts: (world) =>
    SAMPLES.map((sample, index) => ({
      id: FIRST_POST_ID + index,
      boardId: sample.board,
      userId: sample.by,
      subject: sample.subject,
      message: sample.message,
      photo: sample.picture && drawnPhoto(EPhotoContainer.Board, ...sample.picture),
      onCreated: ago({ hours: sample.hours }),
      tags: tagsOf(world, sample),
      likedBy: usersBefore(sample.by, sample.likes),
      seenBy: usersBefore(sample.by, sample.likes * 2 + 3),
    })),
  boardWishes: () => [],
  postComments: () =>
    SAMPLES.flatMap(({ comments = [], hours }, index) => {
      const postId = FIRST_POST_ID + index;
      // Room for ten comments a post: those of post 501 are 5010 to 5019, and an eleventh would
      // get 5020, the first id of post 502.
      const idOf = (place: number) => postId * 10 + place;
      // The first comment comes an hour after the post and each further one nine minutes later:
      // under the post of 3 hours ago they are 120, 111 and 102 minutes old. A reply takes the
      // comment just before it as its thread, so 5012 points to 5011, and two replies cannot stand
      // in a row.
      return comments.map(([userId, message, isReply], place) => ({
        id: idOf(place),
        postId,
        userId,
        message,
        onCreated: ago({ hours: hours - 1, minutes: -place * 9 }),
        tags: [],
        likedBy: [],
        threadId: isReply ? idOf(place - 1) : null,
        parentId: null,
      }));
    }),
};
