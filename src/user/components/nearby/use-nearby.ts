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
 * What there is around a place. It waits for the profile, which a new user's screen may be ahead of. `foundBefore` is what an
 * earlier step has found near home: if that is anything, it saves the first call.
 */
export function useNearby<Item>(
  foundBefore: Item[] | undefined,
  find: (area: Area, userId: number) => Promise<Item[]>,
): Nearby<Item> {
  const profile = useAppSelector(profileOf);
  const [chosen, choosePlace] = useState<PlaceInfo>();
  const place = chosen ?? (profile ? homeOf(profile) : undefined);
  const area = { latitude: place?.latitude, longitude: place?.longitude, distance: EDistance.TwentyFive };

  const unused = useRef(foundBefore);
  const found = usePageData(profile ? { area, userId: profile.id } : undefined, async ({ area, userId }) => {
    const known = unused.current;
    unused.current = undefined;
    return known?.length ? known : find(area, userId);
  });
  const withoutProfile = useMissingProfile();

  return { place, choosePlace, found: profile ? found : { ...found, ...withoutProfile } };
}

/** A new user reaches this screen before the profile is read. If that read fails, "Try again" repeats the app's start-up. */
function useMissingProfile(): Pick<PageData<unknown>, 'phase' | 'reload'> {
  const dispatch = useAppDispatch();
  const isComing = useAppSelector(({ common, ui }) => common.pending || ui.common.fetchingUser);
  return { phase: isComing ? 'loading' : 'failed', reload: async () => void dispatch(action(INIT_APP_REQUEST)) };
}
