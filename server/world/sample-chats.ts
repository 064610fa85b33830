/*
 * Produces the chats that the sample world starts with, in the form in which channels are stored.
 * The tables hold texts with their age in minutes; sampleChats picks the members and the channel
 * id for each, and channelOf turns ages into timestamps and unread counts into a read mark per
 * member. Ages become times only when sampleChats is called, so the chats look recent whenever the
 * world is built. Messages must be listed oldest first, because unread ones are counted from the
 * end.
 */
import { groupChannelId, privateChannelId, type StoredChannel } from '@server/chat/stored';
import type { Scene } from '@server/pictures/draw';
import { addressOf, drawnPhoto } from '@server/pictures/photo';
import { EPhotoContainer } from '@/foundation/enums';
import {
  ARROYO,
  BURBANK_FUTSAL,
  EASTSIDE,
  EASTSIDE_U10,
  KICKERS,
  REED_TRAINING,
  RUNNERS,
  WESTSIDE_WOMEN,
} from './groups';
import { userIdsOfGroup } from './members';
import { COACH, ORGANISER, PARENT, PLAYER } from './people';
import type { World } from './world';

interface SampleChat {
  /** User, text, and the minutes since then. */
  messages: [by: number, text: string, minutesAgo: number, picture?: [Scene, number]][];
  /** How many of the last messages somebody has not read; the others have read all. */
  unread?: Partial<Record<number, number>>;
}

/**
 * Counted in minutes, like the ages in the tables, not in milliseconds.
 */
const HOUR = 60;
const DAY = 24 * HOUR;

/**
 * A group without an entry here still gets a channel, only an empty one. The keys under unread are
 * user ids and have an effect only for members of the group.
 */
const GROUP_CHATS: Partial<Record<number, SampleChat>> = {
  [KICKERS]: {
    messages: [
      [ORGANISER, 'Sunday is on: field 1, 10 o’clock. White and dark shirts, please.', 2 * DAY],
      [10, 'I’m in. Can bring a second ball.', 2 * DAY - 20],
      [19, 'I’ll be ten minutes late, start without me.', 2 * DAY - 45],
      [ORGANISER, 'Look what the sprinklers did to field 1 …', 5 * HOUR, ['field', 3]],
      [13, 'That’s not a field, that’s a lake.', 5 * HOUR - 6],
      [24, 'Water polo it is.', 3 * HOUR],
      [ORGANISER, 'The city moves us to field 4. Same time.', 50],
    ],
    unread: { [PLAYER]: 3, [ORGANISER]: 1 },
  },
  [EASTSIDE]: {
    messages: [
      [ORGANISER, 'Snack list for Saturday: who takes oranges?', DAY],
      [PARENT, 'We do. Theo insists on cutting them himself.', DAY - 12],
      [14, 'Then I’ll bring band-aids.', DAY - 25],
    ],
    unread: { [ORGANISER]: 1 },
  },
  [EASTSIDE_U10]: {
    messages: [[ORGANISER, 'Practice starts at five now, half an hour earlier. Shin guards, everybody!', 8 * HOUR]],
    unread: { [PARENT]: 1 },
  },
  [ARROYO]: {
    messages: [
      [6, 'Lineup is up on Friday. Who is out?', 3 * DAY],
      [PLAYER, 'Ankle is fine again, count me in.', 3 * DAY - 30],
      [16, 'Out, sorry. Wedding.', 2 * DAY],
    ],
  },
  [REED_TRAINING]: {
    messages: [[COACH, 'Next clinic: finishing with the weaker foot. Bring water.', 2 * DAY]],
    unread: { [PARENT]: 1 },
  },
  [WESTSIDE_WOMEN]: { messages: [[9, 'The schedule for the new season is out. Two late games, sorry!', 4 * DAY]] },
  [BURBANK_FUTSAL]: {
    messages: [
      [12, 'Court A has a new floor. Flat soles, I mean it.', 6 * DAY],
      [PLAYER, 'Finally!', 6 * DAY - 15],
    ],
  },
  [RUNNERS]: { messages: [[25, 'Fog this morning, and not one of us got lost. Proud.', 3 * DAY]] },
};

interface DirectChat extends SampleChat {
  members: number[];
}

/** Chats outside groups. The first member is the creator. */
const DIRECT_CHATS: DirectChat[] = [
  {
    members: [ORGANISER, PLAYER],
    messages: [
      [PLAYER, 'Do you still have the goalkeeper gloves from last week?', DAY + 2 * HOUR],
      [ORGANISER, 'In my trunk. I’ll bring them on Sunday.', DAY + HOUR],
      [ORGANISER, 'Could you help with the nets, half past nine?', 40],
    ],
    unread: { [PLAYER]: 1 },
  },
  {
    members: [PARENT, ORGANISER],
    messages: [
      [PARENT, 'Ada would like to try goalkeeper. Is that possible on Saturday?', 6 * HOUR],
      [ORGANISER, 'Of course! Second half is hers.', 5 * HOUR],
      [PARENT, 'You just made somebody very happy.', 90],
    ],
    unread: { [ORGANISER]: 1 },
  },
  {
    members: [PARENT, COACH],
    messages: [
      [PARENT, 'Hi Marcus, is there homework for Theo until next time?', 2 * DAY],
      [COACH, 'Hundred touches a day, both feet. He’ll like the wall.', 2 * DAY - 35],
      [PARENT, 'The neighbours won’t. Thank you!', 2 * DAY - 40],
      [COACH, 'Same time next week?', 2 * HOUR],
    ],
    unread: { [PARENT]: 1 },
  },
  {
    members: [10, PLAYER],
    messages: [
      [10, 'Tacos after futsal?', 6 * DAY],
      [PLAYER, 'Always.', 6 * DAY - 3],
    ],
  },
  {
    members: [ORGANISER, PARENT, 8, 14],
    messages: [
      [ORGANISER, 'Welcome to the group chat', 4 * DAY],
      [8, 'I have three seats on Saturday, leaving at ten from the library.', 4 * DAY - 30],
      [PARENT, 'Two for us, please!', 4 * DAY - 50],
      [14, 'And I drive back.', 4 * DAY - 60],
    ],
  },
];

/**
 * Numbers the chats of more than two people by their place among all direct chats.
 */
const FIRST_ID = 951;

/**
 * Gives UTC with milliseconds and a closing Z. The clock is read anew on each call, so two
 * messages with the same age may get the same time or differ by a moment.
 */
const timeAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

/**
 * Members and messages are not checked against each other: a sender who is missing from the
 * members still appears as the author, but gets no read mark.
 */
function channelOf(
  id: string,
  createdBy: number,
  members: number[],
  { messages, unread = {} }: SampleChat,
): StoredChannel {
  // Message ids are the channel id and a position counted from 1, so they are unique across
  // channels as long as the channel ids are. A picture's scene and number are passed on as the
  // last arguments of drawnPhoto.
  const written = messages.map(([userId, text, minutesAgo, picture], index) => ({
    id: `${id}-${index + 1}`,
    type: 'regular' as const,
    userId,
    text,
    attachments: picture ? [{ type: 'image', image_url: addressOf(drawnPhoto(EPhotoContainer.Post, ...picture)) }] : [],
    created_at: timeAgo(minutesAgo),
    reactions: [],
    flaggedBy: [],
  }));
  // Finds the last message that a member has read by skipping the unread ones at the end. With
  // seven messages and three unread, 7 - 1 - 3 = 3 picks the fourth, and the last three stay
  // unread. Members without a count have read up to the last message.
  const readUntil = (userId: number) => {
    const newest = written[written.length - 1 - (unread[userId] ?? 0)];
    // The extra millisecond puts the mark just after the message read last. If all are unread, or
    // there are none, the index is -1 and nothing is found; the mark then falls 30 days back,
    // which must stay earlier than the oldest sample message, now six days old.
    return newest ? new Date(Date.parse(newest.created_at) + 1).toISOString() : timeAgo(30 * DAY);
  };
  return {
    id,
    name: '',
    image: '',
    createdBy,
    members: members.map((userId) => ({ userId, readUntil: readUntil(userId) })),
    messages: written,
  };
}

/** A chat for every group, and what people write to each other. */
export const sampleChats = (world: World): StoredChannel[] => [
  ...world.groups
    .filter(({ channelId }) => channelId !== null)
    .map(({ id, representativeId }) =>
      channelOf(
        groupChannelId(id),
        representativeId,
        [...userIdsOfGroup(world, id)],
        GROUP_CHATS[id] ?? { messages: [] },
      ),
    ),
  ...DIRECT_CHATS.map(({ members, ...chat }, index) => {
    // The zeros only stand in for absent members; each chat in the table has at least two.
    const [one = 0, other = 0, ...more] = members;
    // A chat of two gets its id from the pair, a larger one from its place in the table: the fifth
    // entry becomes chat-955. Moving a larger chat therefore changes its id and those of its
    // messages.
    return channelOf(more.length ? `chat-${FIRST_ID + index}` : privateChannelId(one, other), one, members, chat);
  }),
];
