import { useEffect, useRef, useState } from 'react';
import { EUserLocation } from '@/foundation/enums';
import type { PlaceInfo } from '@/foundation/places/place';
import { convertAddress } from '@/foundation/text/addresses';
import { askForLocation } from '@/platform/location';
import type { UserLocationInfo } from '@/user/records';
import { lookUpCurrentLocation } from './look-up-current-location';

interface Settings {
  /** What the alert says when the device does not tell where it is. */
  message: string;
  /** Asks the user to share the position before it is read. */
  asksFirst?: boolean;
}

/** The place where a new user lives: where the device is, unless the user chooses another, however late the device answers. */
export function useHomeLocation({ message, asksFirst }: Settings) {
  const [location, setLocation] = useState<UserLocationInfo>();
  const isChosen = useRef(false);

  useEffect(() => {
    let isGone = false;
    const lookUp = () =>
      lookUpCurrentLocation({ message, store: setLocation, isWanted: () => !isGone && !isChosen.current });
    // Whatever the answer: reading the position tells whether it may be read.
    if (asksFirst) askForLocation().then(lookUp, lookUp);
    else lookUp();
    return () => {
      isGone = true;
    };
  }, [message, asksFirst]);

  const choose = (place: PlaceInfo) => {
    isChosen.current = true;
    setLocation({ ...place, address: convertAddress(place.address), locationType: EUserLocation.LivesIn });
  };
  return { location, choose };
}
