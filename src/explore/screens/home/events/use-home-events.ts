import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { dispatchGetEvents } from '@/events/actions';
import type { EventInfo } from '@/events/records';
import { nearbyEventsOf, nearbyPhaseOf } from '@/events/selectors';
import { EventService } from '@/events/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { byId, type ListOnShow, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { profileOf } from '@/user/selectors';
import { readFirstHomeEvents } from '../../../home-events';

async function readPage({ userId, isPast }: { userId: number; isPast: boolean }, next?: NextPage) {
  const page = await (next
    ? EventService.getEventsByUserId(userId, isPast, next.page, next.recordCount)
    : readFirstHomeEvents(userId, isPast));
  if (!page) throw new Error('null response');
  return page;
}

interface HomeEvents {
  list: ListOnShow<EventInfo>;
  /** Whether the rows shown are past events. It changes only once the rows for the new choice have loaded. */
  showsPast: boolean;
  nearby: EventInfo[];
}

/** The events of the user's groups or, if there are none, those nearby. The list's `phase` covers both requests. */
export function useHomeEvents(isPast: boolean): HomeEvents {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  const nearby = useAppSelector(nearbyEventsOf);
  const nearbyPhase = useAppSelector(nearbyPhaseOf);
  const list = usePagedList(profile ? { userId: profile.id, isPast } : undefined, readPage, byId, {
    // The user may have answered one of them meanwhile.
    reloadOn: ['focus'],
    reloadIf: (events) => events.length > 0,
  });
  const { refresh } = list;

  // The profile is reloaded when the network is back, after a long absence and after a change of location. The list
  // reloads with it.
  const loadedFor = useRef(profile);
  useEffect(() => {
    if (loadedFor.current !== profile) void refresh();
    loadedFor.current = profile;
  }, [profile, refresh]);

  // A layout effect, so that the "nothing in your area" panel does not flash before the nearby events are requested.
  const emptyReply = list.phase === 'ready' && list.items.length === 0 ? list.metaData : undefined;
  useLayoutEffect(() => {
    if (emptyReply) dispatch(dispatchGetEvents());
  }, [emptyReply, dispatch]);

  // The rows of the previous choice stay while those of the new one load.
  const [shown, setShown] = useState({ isPast, items: list.items });
  const isFirstRead = list.phase === 'loading' && !list.metaData;
  if (!isFirstRead && (shown.isPast !== isPast || shown.items !== list.items)) setShown({ isPast, items: list.items });

  if (isFirstRead) return { list: { ...list, items: shown.items }, showsPast: shown.isPast, nearby };
  return { list: emptyReply ? { ...list, phase: nearbyPhase } : list, showsPast: isPast, nearby };
}
