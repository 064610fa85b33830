import { useRef, useState } from 'react';
import { INIT_APP_REQUEST } from '@/foundation/common/actions';
import { EDistance } from '@/foundation/enums';
import type { NextPage, PagedList } from '@/foundation/http/paged-list';
import type { PlaceInfo } from '@/foundation/places/place';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { byId, type ListOnShow, usePagedList } from '@/ui/lists/use-paged-list';
import { homeOf, profileOf } from '../../selectors';

interface Area {
  latitude?: number;
  longitude?: number;
  distance: EDistance;
}

export interface Nearby<Item> {
  /** The user's home, until another place is chosen. */
  place?: PlaceInfo;
  choosePlace: (place: PlaceInfo) => void;
  list: ListOnShow<Item>;
}

/**
 * Loads what is near a place. It waits for the profile, since a new user can reach the screen before that has loaded.
 * `foundBefore` is what an earlier step found near home; unless it is empty, it replaces the first request.
 */
export function useNearby<Item extends { id: number }>(
  foundBefore: PagedList<Item> | undefined,
  find: (area: Area, userId: number, next?: NextPage) => Promise<PagedList<Item>>,
): Nearby<Item> {
  const profile = useAppSelector(profileOf);
  const [chosen, choosePlace] = useState<PlaceInfo>();
  const place = chosen ?? (profile ? homeOf(profile) : undefined);
  const area = { latitude: place?.latitude, longitude: place?.longitude, distance: EDistance.TwentyFive };

  const prefetched = useRef(foundBefore);
  const readPage = async ({ area, userId }: { area: Area; userId: number }, next?: NextPage) => {
    const known = prefetched.current;
    prefetched.current = undefined;
    return known?.items.length ? known : find(area, userId, next);
  };
  const list = usePagedList(profile ? { area, userId: profile.id } : undefined, readPage, byId);
  const withoutProfile = useMissingProfile();

  return { place, choosePlace, list: profile ? list : { ...list, ...withoutProfile } };
}

/** A new user reaches this screen before the profile is read. If that read fails, "Try again" repeats the app's start-up. */
function useMissingProfile(): Pick<ListOnShow<unknown>, 'phase' | 'refresh'> {
  const dispatch = useAppDispatch();
  const isLoadingProfile = useAppSelector(({ common, ui }) => common.pending || ui.common.fetchingUser);
  return {
    phase: isLoadingProfile ? 'loading' : 'failed',
    refresh: async () => void dispatch(action(INIT_APP_REQUEST)),
  };
}
