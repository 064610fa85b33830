import dayjs from 'dayjs';
import type { EventInfo } from '@/events/records';
import { isoTimeToLocalTime } from '@/foundation/time/zones';

export interface MonthSection {
  /** The tenth of the month at midnight UTC, which lies in that month in every zone. */
  group: string;
  data: EventInfo[];
}

/** Events by the month in which they start, in their own time zone. The order is kept, and duplicates are dropped. */
export function monthSections(events: EventInfo[]): MonthSection[] {
  const months = new Map<string, EventInfo[]>();
  for (const event of new Map(events.map((one) => [one.id, one])).values()) {
    const start = isoTimeToLocalTime(event.schedule.onStart, event.schedule.timeZone);
    const month = `${dayjs(start).format('YYYY-MM')}-10T00:00:00Z`;
    months.set(month, [...(months.get(month) ?? []), event]);
  }
  return [...months].map(([group, data]) => ({ group, data }));
}
