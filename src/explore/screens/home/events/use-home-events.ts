import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { dispatchGetEvents } from '@/events/actions';
import type { EventInfo } from '@/events/records';
import { nearbyEventsOf, nearbyPhaseOf } from '@/events/selectors';
import { EventService } from '@/events/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { myGroupsOf } from '@/groups/selectors';
import { byId, type ListOnShow, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { profileOf } from '@/user/selectors';
import { takePrefetchedEvents } from '../../../home-events';

interface HomeEvents {
  list: ListOnShow<EventInfo>;
  /** Whether the rows shown are past events. It changes only once the rows for the new choice have loaded. */
  showsPast: boolean;
  nearby: EventInfo[];
  /** The nearby events, or the news that there are none, stand in the place of the list. */
  areNearbyShown: boolean;
}

/** The events of the user's groups or, if none are to come, those nearby. The list's `phase` covers both requests. */
export function useHomeEvents(isPast: boolean): HomeEvents {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  const nearby = useAppSelector(nearbyEventsOf);
  const nearbyPhase = useAppSelector(nearbyPhaseOf);
  const readPage = async ({ userId, isPast }: { userId: number; isPast: boolean }, next?: NextPage) => {
    const early = profile && !isPast && !next ? takePrefetchedEvents(profile) : undefined;
    const page = await (early ?? EventService.getEventsByUserId(userId, isPast, next?.page, next?.recordCount));
    // Asked for before the list shows that it is empty, so that "nothing in your area" does not flash.
    if (!isPast && !next && !page.items?.length) dispatch(dispatchGetEvents());
    return page;
  };
  // With the network the profile is read again, and the events with it.
  const list = usePagedList(profile ? { userId: profile.id, isPast } : undefined, readPage, byId, {
    reloadOn: ['focus'],
  });
  const isEmpty = list.metaData !== undefined && list.items.length === 0;
  const phase = isEmpty && !isPast && list.phase === 'ready' ? nearbyPhase : list.phase;
  const [wereShown, setWereShown] = useState(false);
  if (isEmpty && phase === 'ready' && !wereShown) setWereShown(true);

  // The profile is reloaded when the network is back, after a long absence and after a change of location. The events
  // reload with it, and when the user joins or leaves a group.
  const groupIds = useAppSelector((state) =>
    myGroupsOf(state)
      ?.map(({ id }) => id)
      .sort()
      .join(),
  );
  const loadedFor = useRef({ profile, groupIds });
  const onChange = useEffectEvent((now: typeof loadedFor.current) => {
    const { current: before } = loadedFor;
    loadedFor.current = now;
    const hasOtherGroups = before.groupIds !== undefined && before.groupIds !== now.groupIds;
    // What was nearby says nothing of the new group's events.
    if (hasOtherGroups) setWereShown(false);
    if (hasOtherGroups || before.profile !== now.profile) void list.refresh();
  });
  useEffect(() => onChange({ profile, groupIds }), [profile, groupIds]);

  // The rows of the previous choice stay while those of the new one load.
  const [shown, setShown] = useState({ isPast, items: list.items });
  const isFirstRead = list.phase === 'loading' && !list.metaData;
  if (!isFirstRead && (shown.isPast !== isPast || shown.items !== list.items)) setShown({ isPast, items: list.items });

  return isFirstRead
    ? { list: { ...list, items: shown.items }, showsPast: shown.isPast, nearby, areNearbyShown: false }
    : { list: { ...list, phase }, showsPast: isPast, nearby, areNearbyShown: isEmpty && wereShown };
}
