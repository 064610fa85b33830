import { ENotificationCode, ERole } from '@/foundation/enums';
import type { NotificationInfo, NotificationMetaInfo } from '@/notifications/records';
import { now } from './clock';
import { membersOf } from './members';
import { sampleNotices } from './sample-notices';
import { userById } from './users';
import { newId, type Seed, type World } from './world';

export interface StoredNotification extends Omit<NotificationInfo, 'metaData'> {
  /** Who gets it. */
  userId: number;
  metaData: Target;
}

/** The ids by which the app finds what a notification is about, or a path inside the app. */
type Target = { [Name in Exclude<keyof NotificationMetaInfo, 'url'>]?: number } & Pick<NotificationMetaInfo, 'url'>;

/** Leads to the user's own payments. */
export const OWN_PAYMENTS: Target = { url: '/payments/paid' };

/** Leads to what the user was paid. For a training there is no code that does. */
export const receivedFor = (packageId: number): Target => ({ url: `/payments/received/all/${packageId}` });

export interface Notice {
  /** The id of the user whose picture is shown with it. */
  by: number;
  /** Together with the target it says what a tap opens. */
  code: number;
  /** What stands in braces is shown in bold. */
  message: string;
  target: Target;
}

declare module './world' {
  interface World {
    notifications: StoredNotification[];
  }
}

function notificationOf(world: World, userId: number, { by, code, message, target }: Notice) {
  return {
    userId,
    message,
    createdOn: now(),
    isChecked: false,
    userPhoto: userById(world, by)?.photo ?? '',
    linkUrl: '',
    notificationCode: code,
    notificationTargetId: target.eventId ?? target.postId ?? target.groupId ?? 0,
    metaData: target,
  };
}

/** Tells a user what somebody else has done. */
export function notify(world: World, userId: number, notice: Notice): void {
  world.notifications.push({ id: newId(world), ...notificationOf(world, userId, notice) });
}

/** Old, read notifications for the organisers: one for each member who joined their groups. */
const joined = (world: World) =>
  world.groups
    .filter(({ isPrimary }) => isPrimary)
    .flatMap(({ id: groupId, name, representativeId }) =>
      membersOf(world, groupId)
        .filter(({ roles }) => !roles.includes(ERole.Owner))
        .map(({ firstName, lastName, userId, onJoined }) => ({
          ...notificationOf(world, representativeId, {
            by: userId ?? 0,
            code: ENotificationCode.UserJoinedGroup,
            message: `{${firstName} ${lastName}} joined {${name}}.`,
            target: { groupId },
          }),
          createdOn: onJoined,
          isChecked: true,
        })),
    );

const FIRST_ID = 901;

export const notificationSeed: Seed = {
  notifications: (world) =>
    [
      ...sampleNotices(world).map(({ to, createdOn, isChecked = false, ...notice }) => ({
        ...notificationOf(world, to, notice),
        createdOn,
        isChecked,
      })),
      ...joined(world),
    ].map((notification, index) => ({ id: FIRST_ID + index, ...notification })),
};
