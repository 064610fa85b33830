import { newRecord } from '@/foundation/http/new-record';
import { isoTimeToTimeObj } from '@/foundation/time/zones';
import type { EventDraft, EventInfo } from '../records';
import { EventService } from '../service';
import { holds } from './holds';

/** A time of an event as a draft holds it. */
const asSent = (time: string, { schedule }: EventInfo) => isoTimeToTimeObj(time, schedule.timeZone).toISOString();

/** Finds the event that was made from a draft. */
export const newEventOf = ({ groupId, ownerId, title, schedule: { onStart } }: EventDraft) =>
  newRecord({
    list: () => eventsUntil(groupId, onStart),
    isIt: (event) =>
      event.ownerId === ownerId && event.title === title && asSent(event.schedule.onStart, event) === onStart,
  });

/** A group's coming events, which are listed by their start, as far as this one. */
async function eventsUntil(groupId: number, onStart: string): Promise<EventInfo[]> {
  const events: EventInfo[] = [];
  for (let page = 1; ; page++) {
    const { items, metaData } = await EventService.getEventsByGroupId(groupId, undefined, true, page, true);
    events.push(...(items ?? []));
    if (!metaData?.hasNextPage || events.some((event) => asSent(event.schedule.onStart, event) > onStart))
      return events;
  }
}

/** Whether the event stands as the draft has it. */
export async function isSaved(eventId: number, { ownerId, groupId, ...draft }: EventDraft): Promise<boolean> {
  const event = await EventService.getEventById(eventId);
  const { schedule, options, filters, host } = event;
  const stored = {
    ...event,
    hostId: host.id,
    schedule: { ...schedule, onStart: asSent(schedule.onStart, event), onEnd: asSent(schedule.onEnd, event) },
    options: { ...options, rsvpDeadLine: asSent(options.rsvpDeadLine, event) },
    filters: filters && { ...filters, sportId: filters.sport.id },
  };
  const { feeId, ...product } = draft.product ?? {};
  return holds(stored, { ...draft, product });
}
