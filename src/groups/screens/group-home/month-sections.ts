import type { EventInfo } from '@/events/records';
import { monthOf } from '@/events/shared/event-months';
import { sectionsOf } from '@/ui/lists/sections';

/** Events by the month in which they start. No event shows twice, even if it has moved from one page to the next. */
export const monthSections = (events: EventInfo[]) =>
  sectionsOf([...new Map(events.map((event) => [event.id, event])).values()], monthOf);
