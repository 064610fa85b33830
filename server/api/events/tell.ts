import type { StoredEvent } from '@server/world/events';
import { notify } from '@server/world/notifications';
import type { World } from '@server/world/world';
import type { ENotificationCode } from '@/foundation/enums';

/** Tells people of something about an event, but not the one who did it. */
export function tell(
  world: World,
  { id: eventId, groupId }: StoredEvent,
  people: (number | null)[],
  news: { by: number; code: ENotificationCode; message: string },
): void {
  for (const userId of new Set(people))
    if (userId && userId !== news.by) notify(world, userId, { ...news, target: { eventId, groupId } });
}
