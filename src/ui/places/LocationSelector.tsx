/*
 * Turns a search, a tap on the device's own town or the fixed popular town into one `PlaceInfo`
 * for the caller. Search results and the current town carry only an id, so they pass through
 * `lookUp` first, while the popular town is complete and goes straight to `choose`. The towns near
 * the device are kept here, outside `SearchPage`, and are looked up at each opening.
 */
import { useState } from 'react';
import { DEFAULT_PLACE_DATA, type PlaceInfo } from '@/foundation/places/place';
import { searchByCity, searchByZipcodeOnlyUS } from '@/foundation/places/search';
import { PageModal } from '@/ui/modal/PageModal';
import { convertLocationDescription } from './location-description';
import { PermissionDialog } from './PermissionDialog';
import { PlaceRow } from './PlaceRow';
import { PlacesHeading, SearchPage } from './SearchPage';
import { useCurrentTowns } from './use-current-towns';
import { usePlaceChoice } from './use-place-choice';

export interface LocationSelectorProps {
  isVisible: boolean;
  /** Asked to hide the selector: by its back arrow, the phone's back button, and after a choice. */
  close: () => void;
  /** Receives the chosen place, just before `close`. */
  getLocation: (place: PlaceInfo) => void;
  /** False: the keyboard comes only when the user taps the search field. */
  autoFocus?: boolean;
}

/**
 * Digits alone count as a zip code: "90012" goes to the zip search, "90012 Los Angeles" to the
 * city search. It stands outside the component because `SearchPage` needs the same function on
 * each render.
 */
const searchTowns = (text: string) => (/^\d+$/.test(text) ? searchByZipcodeOnlyUS(text) : searchByCity(text));

/** The page on which the user chooses a town or a US zip code: by searching, or the one where the device is. */
export function LocationSelector({ isVisible, close, getLocation, autoFocus }: LocationSelectorProps) {
  const here = useCurrentTowns(isVisible);
  const { isLookingUp, leave, lookUp } = usePlaceChoice(close, 'Please try again');

  const choose = (place: PlaceInfo) => {
    getLocation(place);
    // `leave` also cancels a lookup still under way, so tapping the popular town while another
    // place is being looked up cannot deliver a second place.
    leave();
  };
  // `choose` runs only when the lookup succeeds. After a failure there is an alert and the
  // selector stays open.
  const chooseById = (placeId: string) => lookUp(placeId, choose);
  const onSelectDefault = () => choose(DEFAULT_PLACE_DATA);

  return (
    <PageModal accessibilityLabel="Choose a location" onClose={leave} visible={isVisible}>
      <SearchPage
        autoFocus={autoFocus}
        close={leave}
        isLookingUp={isLookingUp}
        nothingFound="No result found."
        placeholder="Enter your City, State or zip code "
        renderFound={({ place_id, description }) => (
          <PlaceRow
            key={place_id}
            onPress={() => chooseById(place_id)}
            text={convertLocationDescription(description)}
          />
        )}
        searchBy={searchTowns}
      >
        <CurrentLocation {...{ chooseById, here }} />
        <PlacesHeading text="Popular Location" />
        <PlaceRow icon="iconOutlinePlaceholder" onPress={onSelectDefault} text="Los Angeles, CA" />
      </SearchPage>
    </PageModal>
  );
}

interface CurrentLocationProps {
  here: ReturnType<typeof useCurrentTowns>;
  chooseById: (placeId: string) => void;
}

function CurrentLocation({ here, chooseById }: CurrentLocationProps) {
  const [isAsking, setAsking] = useState(false);
  const { towns, isLooking, hasPosition, look, lookAfresh } = here;
  const town = towns?.[0];

  const press = () => {
    // The order matters: a known town can be chosen even while a newer look runs. Without a town,
    // a running look is left alone, a position that was read is searched again, and only a missing
    // position brings up the dialog.
    if (town) chooseById(town.place_id);
    else if (isLooking) return;
    else if (hasPosition) look();
    else setAsking(true);
  };
  // An empty answer gives an empty caption, no answer yet gives the dashes.
  const noTown = towns ? '' : '――';
  return (
    <>
      <PlaceRow
        caption={town?.description ?? (isLooking ? 'Loading...' : noTown)}
        icon="navigation"
        onPress={press}
        text="Current Location"
      />
      <PermissionDialog
        hide={() => setAsking(false)}
        onReturn={() => {
          setAsking(false);
          // Drops the old towns first, so the row shows "Loading..." and a tap cannot choose a
          // town from before the user left.
          lookAfresh();
        }}
        visible={isAsking}
      />
    </>
  );
}
