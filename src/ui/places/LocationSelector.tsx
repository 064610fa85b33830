import type { PlaceInfo } from '@/foundation/places/place';
import { placeOf, searchByPlaceId } from '@/foundation/places/search';
import { handleAlert } from '@/foundation/reporting/alert';
import { PageModal } from '../modal/PageModal';
import { useNewest } from '../page/use-newest';
import { SelectorPage } from './SelectorPage';
import { useTownsHere } from './use-towns-here';

export interface LocationSelectorProps {
  isVisible: boolean;
  /** Asked to hide the selector: by its back arrow, the phone's back button, and after a choice. */
  close: () => void;
  /** Receives the chosen place, just before `close`. */
  getLocation: (place: PlaceInfo) => void;
  /** False: the keyboard comes only when the user taps the search field. */
  autoFocus?: boolean;
}

/** The page on which the user chooses a town or a US zip code: by searching, or the one where the device is. */
export function LocationSelector({ isVisible, close, getLocation, autoFocus }: LocationSelectorProps) {
  const here = useTownsHere(isVisible);
  const begin = useNewest();

  const leave = () => {
    // The answer to an earlier tap no longer counts.
    begin();
    close();
  };
  const choose = (place: PlaceInfo) => {
    getLocation(place);
    leave();
  };
  const chooseById = async (placeId: string) => {
    const isNewest = begin();
    const found = await searchByPlaceId(placeId).catch(() => undefined);
    if (!isNewest()) return;
    if (found) choose(placeOf(placeId, found));
    else handleAlert('Error', 'Please try again', [{ text: 'OK' }]);
  };

  return (
    <PageModal accessibilityLabel="Choose a location" onClose={leave} visible={isVisible}>
      <SelectorPage autoFocus={autoFocus} close={leave} {...{ choose, chooseById, here }} />
    </PageModal>
  );
}
