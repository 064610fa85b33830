import { useRef } from 'react';
import { ERSVPStatus } from '@/foundation/enums';
import { usePageData } from '@/ui/page/use-page-data';
import { beginSingle } from '../later-reads';
import type { OwnRsvpInfo, RsvpInfo } from '../records';
import { EventService } from '../service';

/** What the screens of an event say once it was deleted, or is no longer shown to this user. */
export const EVENT_GONE = 'Event not found';

// Hooks that load one event's data. Each screen has its own copy, which only `refresh` reloads. After a failure the previous
// data is kept, unless the event is gone.

/** The event (null until it has loaded), then its load state, which can be passed to a `Page`. */
export function useEventDetails(eventId: number | undefined, rememberedAs?: string) {
  const page = usePageData(eventId, EventService.getEventById, { reloadOn: [], rememberedAs });
  return [page.value ?? null, { ...page, loading: page.phase === 'loading' }, { refresh: page.reload }] as const;
}

const NO_ANSWERS: RsvpInfo[] = [];

/** All answers to an event, or those of one status. */
export function useEventRsvps(eventId: number | undefined, status?: ERSVPStatus) {
  const { value, reload } = usePageData(
    eventId ? { eventId, status } : undefined,
    async (asked) => {
      const { items, metaData } = await EventService.getRsvpsForEvent(asked.eventId, asked.status);
      return { items: asked.status ? items.filter(({ rsvpStatus }) => rsvpStatus === asked.status) : items, metaData };
    },
    { reloadOn: [], rememberedAs: 'answers' },
  );
  return [value?.items ?? NO_ANSWERS, value?.metaData ?? null, { refresh: reload }] as const;
}

const NO_OWN_ANSWERS: OwnRsvpInfo[] = [];

/** The answers of the signed-in user and of the user's members. */
export function useUserRsvp(eventId: number | undefined, userId: number | undefined) {
  const guests = useRef(0);
  const { phase, value, reload, change, now } = usePageData(
    eventId && userId ? { eventId, userId } : undefined,
    async (asked) => {
      const items = (await EventService.getRsvp(asked.eventId, asked.userId)) ?? NO_OWN_ANSWERS;
      const going = items.find(({ status }) => status === ERSVPStatus.Going);
      guests.current = going?.guests ?? guests.current;
      return { items, guests: guests.current };
    },
    { reloadOn: [] },
  );
  return {
    items: value?.items ?? NO_OWN_ANSWERS,
    phase,
    /** Whether `items` have come from the back end at least once. */
    isRead: value !== undefined,
    /** True if there is no RSVP, or if the request failed. */
    noResponse: phase === 'failed' || value?.items.length === 0,
    /** How many guests the "Going" answer brings. */
    guests: value?.guests ?? 0,
    refresh: reload,
    /** Shows an answer that was just saved, also where it can't be read again. So does the event's row on the pages behind. */
    take: (answer: OwnRsvpInfo) => {
      change(({ items, guests }) => ({ items: [...items.filter(({ id }) => id !== answer.id), answer], guests }));
      const shown = now();
      if (eventId && shown) beginSingle(eventId, 'answers')(shown.items);
    },
  };
}
