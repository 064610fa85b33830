import type { StoredEvent } from '@server/world/events';
import { notify } from '@server/world/notifications';
import type { World } from '@server/world/world';
import type { ENotificationCode } from '@/foundation/enums';

/** Notifies users about an event, except the one who caused the notification. */
export function notifyAboutEvent(
  world: World,
  { id: eventId, groupId }: StoredEvent,
  people: (number | null)[],
  notice: { by: number; code: ENotificationCode; message: string },
): void {
  for (const userId of new Set(people))
    if (userId && userId !== notice.by) notify(world, userId, { ...notice, target: { eventId, groupId } });
}
