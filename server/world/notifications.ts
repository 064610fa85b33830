import { addressOf } from '@server/pictures/photo';
import { ENotificationCode } from '@/foundation/enums';
import { ago } from './clock';
import { ARROYO, EASTSIDE, KICKERS, REED_TRAINING } from './groups';
import { COACH, ORGANISER, PARENT, PLAYER, personById } from './people';
import { portraitOf } from './users';
import type { Parts, World } from './world';

/** What a notification is about; the router of taps reads it. */
export interface NotificationMeta {
  url?: string;
  groupId?: number;
  discussionId?: number;
  eventId?: number;
  postId?: number;
  boardId?: number;
  commentId?: number;
}

export interface StoredNotification {
  id: number;
  /** Who gets it. */
  userId: number;
  /** What stands in braces is shown in bold. */
  message: string;
  createdOn: string;
  isChecked: boolean;
  /** An image address, or empty. */
  userPhoto: string;
  linkUrl: string;
  notificationCode: number;
  notificationTargetId: number;
  metaData: NotificationMeta;
}

declare module './world' {
  interface World {
    notifications: StoredNotification[];
  }
}

interface Outline {
  to: number;
  /** Whose picture stands beside it. */
  by: number;
  code: number;
  message: string;
  hours: number;
  isChecked?: boolean;
  meta: NotificationMeta;
}

const DISCUSSION_STARTED = ENotificationCode.UserStartedDiscussionInGroup;
/** Somebody commented on the user's post. */
const POST_COMMENTED = 4130;

function outlines(world: World): Outline[] {
  const eventId = (title: string) =>
    world.events.find((event) => event.title === title && event.schedule.onStart > ago({}))?.id;
  const sunday = eventId('Sunday 7-a-side');
  const post = world.posts.find(({ userId }) => userId === ORGANISER);
  return [
    {
      to: ORGANISER,
      by: 29,
      code: ENotificationCode.UserRequestGroupJoin,
      message: '{Zoe Katz} would like to join {Silver Lake Sunday Kickers}.',
      hours: 5,
      meta: { groupId: KICKERS },
    },
    {
      to: ORGANISER,
      by: 10,
      code: ENotificationCode.UserGoingEvent,
      message: '{Diego Salazar} is going to {Sunday 7-a-side}.',
      hours: 7,
      meta: { eventId: sunday },
    },
    {
      to: ORGANISER,
      by: 19,
      code: POST_COMMENTED,
      message: '{Amara Diallo} commented on your post {Two places left for Sunday}.',
      hours: 2,
      meta: { boardId: post?.boardId, postId: post?.id, commentId: (post?.id ?? 0) * 10 + 1 },
    },
    {
      to: ORGANISER,
      by: 17,
      code: ENotificationCode.UserRequestGroupJoin,
      message: '{Lucia Mendes} would like to join {Eastside United}.',
      hours: 25,
      isChecked: true,
      meta: { groupId: EASTSIDE },
    },
    {
      to: ORGANISER,
      by: 24,
      code: ENotificationCode.UserJoinedGroup,
      message: '{Kwame Mensah} joined {Silver Lake Sunday Kickers}.',
      hours: 80,
      isChecked: true,
      meta: { groupId: KICKERS },
    },
    {
      to: PLAYER,
      by: ORGANISER,
      code: ENotificationCode.GroupCreatedEvent,
      message: '{Silver Lake Sunday Kickers} added {After-work pickup}.',
      hours: 4,
      meta: { eventId: eventId('After-work pickup') },
    },
    {
      to: PLAYER,
      by: ORGANISER,
      code: DISCUSSION_STARTED,
      message: '{Maya Torres} started a discussion in {Silver Lake Sunday Kickers}.',
      hours: 24,
      meta: { groupId: KICKERS, discussionId: 801 },
    },
    {
      to: PLAYER,
      by: 6,
      code: ENotificationCode.GroupAcceptedUserJoin,
      message: 'You are now a member of {Arroyo Athletic}.',
      hours: 200,
      isChecked: true,
      meta: { groupId: ARROYO },
    },
    {
      to: PARENT,
      by: ORGANISER,
      code: ENotificationCode.GroupUpdatedEvent,
      message: '{U10 practice} has a new time.',
      hours: 9,
      meta: { eventId: eventId('U10 practice') },
    },
    {
      to: PARENT,
      by: ORGANISER,
      code: DISCUSSION_STARTED,
      message: '{Maya Torres} started a discussion in {Eastside United}.',
      hours: 48,
      isChecked: true,
      meta: { groupId: EASTSIDE, discussionId: 802 },
    },
    {
      to: COACH,
      by: 26,
      code: ENotificationCode.UserGoingEvent,
      message: '{Javier Luna} is going to {Finishing clinic}.',
      hours: 6,
      meta: { eventId: eventId('Finishing clinic') },
    },
    {
      to: COACH,
      by: 16,
      code: ENotificationCode.UserJoinedGroup,
      message: '{Ben Carver} joined {Reed Soccer Training}.',
      hours: 130,
      isChecked: true,
      meta: { groupId: REED_TRAINING },
    },
  ];
}

export const notificationParts: Parts = {
  notifications: (world) =>
    outlines(world).map(({ to, by, code, message, hours, isChecked = false, meta }, index) => ({
      id: 901 + index,
      userId: to,
      message,
      createdOn: ago({ hours }),
      isChecked,
      userPhoto: addressOf(portraitOf(personById(by))),
      linkUrl: '',
      notificationCode: code,
      notificationTargetId: meta.eventId ?? meta.groupId ?? 0,
      metaData: meta,
    })),
};
