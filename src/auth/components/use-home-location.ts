import { useEffect, useRef, useState } from 'react';
import { EUserLocation } from '@/foundation/enums';
import type { PlaceInfo } from '@/foundation/places/place';
import { askForLocation } from '@/platform/location';
import type { UserLocationInfo } from '@/user/records';
import { toUserLocation } from '@/user/user-location';
import { lookUpCurrentLocation } from './look-up-current-location';

interface Settings {
  /** The alert's message if the device's position is unavailable. */
  message: string;
  /** Asks the user to share the position before it is read. */
  asksFirst?: boolean;
}

/**
 * A new user's home: the device's town by default. A place that the user chose is never overwritten by a late lookup.
 */
export function useHomeLocation({ message, asksFirst }: Settings) {
  const [location, setLocation] = useState<UserLocationInfo>();
  const isChosen = useRef(false);

  useEffect(() => {
    let isUnmounted = false;
    const lookUp = () =>
      lookUpCurrentLocation({ message, store: setLocation, isWanted: () => !isUnmounted && !isChosen.current });
    // Go on whatever the answer: the lookup itself handles a denied permission.
    if (asksFirst) askForLocation().then(lookUp, lookUp);
    else lookUp();
    return () => {
      isUnmounted = true;
    };
  }, [message, asksFirst]);

  const choose = (place: PlaceInfo) => {
    isChosen.current = true;
    setLocation(toUserLocation(place, EUserLocation.LivesIn));
  };
  return { location, choose };
}
