import { useState } from 'react';
import type { PlaceInfo } from '@/foundation/places/place';
import { placeOf, searchByPlaceId } from '@/foundation/places/search';
import { handleAlert } from '@/foundation/reporting/alert';
import { quietly } from '@/foundation/storage/quietly';
import { useNewest } from '@/ui/page/use-newest';

/** Looks up the place that was tapped, which `isLookingUp` shows. Only the last tap counts, and none once the user has left the selector. */
export function usePlaceChoice(close: () => void, failureText: string) {
  const begin = useNewest();
  const [isLookingUp, setLookingUp] = useState(false);
  return {
    isLookingUp,
    leave() {
      begin();
      setLookingUp(false);
      close();
    },
    async lookUp(placeId: string, onFound: (place: PlaceInfo) => void) {
      const isNewest = begin();
      setLookingUp(true);
      const found = await quietly(searchByPlaceId(placeId));
      if (!isNewest()) return;
      setLookingUp(false);
      if (found) onFound(placeOf(placeId, found));
      else handleAlert('Error', failureText, [{ text: 'OK' }]);
    },
  };
}
