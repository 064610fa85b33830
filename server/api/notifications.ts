import { self, withProfile } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { notFound } from '@server/core/refusal';
import { get, put, type Route } from '@server/core/route';
import type { StoredNotification } from '@server/world/notifications';
import type { World } from '@server/world/world';

/** Newest first. */
const notificationsOf = (world: World, userId: number) =>
  world.notifications
    .filter((notification) => notification.userId === userId)
    .sort((one, other) => other.createdOn.localeCompare(one.createdOn) || other.id - one.id);

const unreadCount = (notifications: StoredNotification[]) => notifications.filter(({ isChecked }) => !isChecked).length;

export const notificationRoutes: Route[] = [
  get('5.1', '/notifications', { who: withProfile, query: pageQuery }, ({ world, user, query }) => {
    const all = notificationsOf(world, user.id);
    return { ...pageOf(all, query, ({ userId, ...notification }) => notification), unreadCount: unreadCount(all) };
  }),
  put('5.1', '/notifications/checkAll', { who: withProfile }, ({ world, user }) => {
    for (const notification of notificationsOf(world, user.id)) notification.isChecked = true;
    return true;
  }),
  put('5.1', '/notifications/#id', { who: withProfile }, ({ world, user, params }) => {
    const notification = notificationsOf(world, user.id).find(({ id }) => id === params.id);
    if (!notification) throw notFound();
    notification.isChecked = true;
    return true;
  }),
  get('5.1', '/users/#userId/notifications/unreadcount', { who: self }, ({ world, user }) =>
    unreadCount(notificationsOf(world, user.id)),
  ),
];
