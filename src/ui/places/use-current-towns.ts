import { useCallback, useEffect, useState } from 'react';
import { type PlacePredictionInfo, searchByGeocodeForLocation } from '@/foundation/places/search';
import { quietly } from '@/foundation/storage/quietly';
import { checkIfLocationPermissionOff } from '@/foundation/storage/switches';
import { pause } from '@/foundation/time/pause';
import { askForLocation, getPosition } from '@/platform/location';
import { useNewest } from '@/ui/page/use-newest';
import { alertNetworkError } from './network-error';

/** Delays the search, so that none is sent when the selector is closed right away. */
const SEARCH_DELAY_MS = 500;

/** Where the device is; nothing when the user has switched that off. */
async function readPosition() {
  // The answer is not needed: reading the position fails when it is not allowed.
  await askForLocation();
  return (await checkIfLocationPermissionOff()) ? undefined : getPosition();
}

/** The towns where the device is, looked up whenever `isWanted` becomes true. The last ones stay until there are newer ones. */
export function useCurrentTowns(isWanted: boolean) {
  const begin = useNewest();
  const [towns, setTowns] = useState<PlacePredictionInfo[]>();
  const [isLooking, setLooking] = useState(false);
  const [hasPosition, setHasPosition] = useState(false);

  const look = useCallback(async () => {
    const isNewest = begin();
    setLooking(true);
    const position = await quietly(readPosition());
    if (!isNewest()) return;
    setHasPosition(position !== undefined);
    if (position) {
      await pause(SEARCH_DELAY_MS);
      if (!isNewest()) return;
      const found = await quietly(searchByGeocodeForLocation(position.latitude, position.longitude));
      if (!isNewest()) return;
      if (found) setTowns(found);
      else alertNetworkError();
    }
    setLooking(false);
  }, [begin]);

  useEffect(() => {
    if (!isWanted) return;
    void look();
    return () => {
      begin();
      setLooking(false);
    };
  }, [isWanted, look, begin]);

  const lookAfresh = () => {
    setTowns(undefined);
    void look();
  };
  return { towns, isLooking, hasPosition, look, lookAfresh };
}
