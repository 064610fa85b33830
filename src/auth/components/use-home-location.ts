import { useEffect, useRef, useState } from 'react';
import { EUserLocation } from '@/foundation/enums';
import type { PlaceInfo } from '@/foundation/places/place';
import { dismissKeyboard } from '@/platform/keyboard';
import { askForLocation } from '@/platform/location';
import type { UserLocationInfo } from '@/user/records';
import { toUserLocation } from '@/user/user-location';
import { lookUpCurrentLocation } from './look-up-current-location';

/**
 * A new user's home: the device's town by default, if the user shares the position. A place that the user chose is never
 * overwritten by a late lookup. `message` is the alert's if the position is unavailable.
 */
export function useHomeLocation(message: string) {
  const [location, setLocation] = useState<UserLocationInfo>();
  const [isChoosing, setChoosing] = useState(false);
  const isChosen = useRef(false);

  useEffect(() => {
    let isUnmounted = false;
    const lookUp = () =>
      lookUpCurrentLocation({ message, store: setLocation, isWanted: () => !isUnmounted && !isChosen.current });
    // Go on whatever the answer: the lookup itself handles a denied permission.
    askForLocation().then(lookUp, lookUp);
    return () => {
      isUnmounted = true;
    };
  }, [message]);

  const choose = (place: PlaceInfo) => {
    isChosen.current = true;
    setLocation(toUserLocation(place, EUserLocation.LivesIn));
  };
  const openChooser = () => {
    dismissKeyboard();
    setChoosing(true);
  };
  return { location, choose, isChoosing, openChooser, closeChooser: () => setChoosing(false) };
}
