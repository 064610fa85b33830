import type { EventInfo } from '@/events/records';
import { EventService } from '@/events/service';
import { getTimeString } from '@/events/texts/time-texts';
import { useNow } from '@/foundation/time/use-now';
import { usePageData } from '@/ui/page/use-page-data';

/**
 * When an event that was paid for takes place: the dates of a weekly one have the same name, and the lists of payments don't
 * say it. Undefined until it is known; empty for an event that is gone, and where there is none.
 */
export function useEventTime(
  eventId: number | undefined,
  isIt: (event: EventInfo) => boolean = () => true,
): string | undefined {
  const { phase, value: event } = usePageData(eventId, EventService.getEventById, { reloadIf: () => false });
  const time = useNow((now) => (event && isIt(event) ? getTimeString(event, now) : ''));
  return eventId !== undefined && !event && phase === 'loading' ? undefined : time;
}
