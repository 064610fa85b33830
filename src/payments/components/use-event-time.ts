import type { EventInfo } from '@/events/records';
import { EventService } from '@/events/service';
import { getTimeString } from '@/events/texts/time-texts';
import { useNow } from '@/foundation/time/use-now';
import { usePageData } from '@/ui/page/use-page-data';

/**
 * When an event that was paid for takes place: the dates of a weekly one have the same name, and the lists of payments don't
 * say it. Empty until it is known, and for an event that is gone.
 */
export function useEventTime(eventId: number | undefined, isIt: (event: EventInfo) => boolean = () => true): string {
  const event = usePageData(eventId, EventService.getEventById, { reloadIf: () => false }).value;
  return useNow((now) => (event && isIt(event) ? getTimeString(event, now) : ''));
}
