import { useEffect, useState } from 'react';
import type { PlaceInfo } from '@/foundation/places/place';
import { searchByPlace } from '@/foundation/places/search';
import {
  getRecentPlaceSearches,
  type RecentPlaceSearch,
  updateRecentPlaceSearches,
} from '@/foundation/storage/recent-places';
import { PageModal } from '@/ui/modal/PageModal';
import { Notice } from '@/ui/page/Notice';
import { PlaceRow } from './PlaceRow';
import { PlacesHeading, SearchPage } from './SearchPage';
import { usePlaceChoice } from './use-place-choice';

export interface PlaceSelectorProps {
  isVisible: boolean;
  /** Asked to hide the selector: by its back arrow, the phone's back button, and after a choice. */
  close: () => void;
  /** Receives the chosen venue, just before `close`. */
  getPlace: (place: PlaceInfo, placeName: string, placeId: string) => void;
}

const RECENT_SHOWN = 4;

/** Results without a secondary text are countries or regions, not venues. */
const searchVenues = async (text: string) => (await searchByPlace(text)).filter((found) => found.secondary_text);

/** The page on which an organiser chooses the venue of an event or a training: by searching, or one used before. */
export function PlaceSelector({ isVisible, close, getPlace }: PlaceSelectorProps) {
  const { isLookingUp, leave, lookUp } = usePlaceChoice(close, ' try again');
  const [recent, setRecent] = useState<RecentPlaceSearch[]>();

  useEffect(() => {
    if (isVisible) void getRecentPlaceSearches().then(setRecent);
  }, [isVisible]);

  const choose = ({ place, placeName, placeId }: RecentPlaceSearch) => {
    getPlace(place, placeName, placeId);
    leave();
  };
  const chooseFound = (placeId: string, placeName: string) =>
    lookUp(placeId, (place) => {
      choose({ place, placeName, placeId });
      void updateRecentPlaceSearches(place, placeName, placeId);
    });

  return (
    <PageModal accessibilityLabel="Choose a venue" onClose={leave} visible={isVisible}>
      <SearchPage
        close={leave}
        isLookingUp={isLookingUp}
        nothingFound="No places found"
        placeholder="Enter the event location"
        renderFound={({ place_id, main_text = '', secondary_text }) => (
          <PlaceRow
            caption={secondary_text}
            key={place_id}
            numberOfLines={1}
            onPress={() => chooseFound(place_id, main_text)}
            text={main_text}
          />
        )}
        searchBy={searchVenues}
      >
        {recent?.length ? <PlacesHeading text="Recently used locations" /> : null}
        {recent?.length === 0 ? <Notice text="Search for a field, a park or an address." /> : null}
        {recent?.slice(0, RECENT_SHOWN).map((entry) => (
          <PlaceRow
            caption={entry.place.address}
            icon="iconOutlinePlaceholder"
            key={entry.placeId}
            numberOfLines={1}
            onPress={() => choose(entry)}
            text={entry.placeName}
          />
        ))}
      </SearchPage>
    </PageModal>
  );
}
