import { useRef, useState } from 'react';
import { INIT_APP_REQUEST } from '@/foundation/common/actions';
import { EDistance } from '@/foundation/enums';
import type { PlaceInfo } from '@/foundation/places/place';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { type PageData, usePageData } from '@/ui/page/use-page-data';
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
  found: PageData<Item[]>;
}

/**
 * Loads what is near a place. It waits for the profile, since a new user can reach the screen before that has loaded.
 * `foundBefore` is what an earlier step found near home; unless it is empty, it replaces the first request.
 */
export function useNearby<Item>(
  foundBefore: Item[] | undefined,
  find: (area: Area, userId: number) => Promise<Item[]>,
): Nearby<Item> {
  const profile = useAppSelector(profileOf);
  const [chosen, choosePlace] = useState<PlaceInfo>();
  const place = chosen ?? (profile ? homeOf(profile) : undefined);
  const area = { latitude: place?.latitude, longitude: place?.longitude, distance: EDistance.TwentyFive };

  const prefetched = useRef(foundBefore);
  const found = usePageData(profile ? { area, userId: profile.id } : undefined, async ({ area, userId }) => {
    const known = prefetched.current;
    prefetched.current = undefined;
    return known?.length ? known : find(area, userId);
  });
  const withoutProfile = useMissingProfile();

  return { place, choosePlace, found: profile ? found : { ...found, ...withoutProfile } };
}

/** A new user reaches this screen before the profile is read. If that read fails, "Try again" repeats the app's start-up. */
function useMissingProfile(): Pick<PageData<unknown>, 'phase' | 'reload'> {
  const dispatch = useAppDispatch();
  const isLoadingProfile = useAppSelector(({ common, ui }) => common.pending || ui.common.fetchingUser);
  return {
    phase: isLoadingProfile ? 'loading' : 'failed',
    reload: async () => void dispatch(action(INIT_APP_REQUEST)),
  };
}
