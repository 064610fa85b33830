/*
 * Lays out a page with a search field over a list: candidates while there is a query, otherwise
 * the current location and a popular town. The typed text lives in the page, whereas the state of
 * the device's towns comes in through `here` and can outlast it. The page closes nothing after a
 * choice; it passes the choice to `choose` or `chooseById` and leaves the rest to the caller.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { DEFAULT_PLACE_DATA, type PlaceInfo } from '@/foundation/places/place';
import { HeaderInput } from '../inputs/HeaderInput';
import { StickyKeyboardScrollView } from '../keyboard/StickyKeyboardScrollView';
import { Divider } from '../layout/grid';
import { useFocusOnOpen } from '../modal/use-focus-on-open';
import { FailedNotice, Notice } from '../page/Notice';
import { TextHead } from '../text/texts';
import { convertLocationDescription } from './location-description';
import { PermissionDialog } from './PermissionDialog';
import { PlaceRow } from './PlaceRow';
import { usePlaceSearch } from './use-place-search';
import type { useTownsHere } from './use-towns-here';

interface SelectorPageProps {
  here: ReturnType<typeof useTownsHere>;
  /**
   * Takes a complete place, such as the popular town, that needs no lookup by id.
   */
  choose: (place: PlaceInfo) => void;
  chooseById: (placeId: string) => void;
  close: () => void;
  autoFocus?: boolean;
}

/** It lives as long as the selector is open, so each opening starts with an empty search. */
export function SelectorPage({ here, choose, chooseById, close, autoFocus = true }: SelectorPageProps) {
  const [text, setText] = useState('');
  const search = usePlaceSearch(text);
  const input = useFocusOnOpen(autoFocus);

  return (
    <>
      <HeaderInput
        close={close}
        inputRef={input}
        loading={search.phase === 'loading'}
        onChangeText={setText}
        placeholder="Enter your City, State or zip code "
        value={text}
      />
      <Divider color={ColorSet.gray7} height={1} />
      <StickyKeyboardScrollView keyboardShouldPersistTaps="handled">
        {search.query ? (
          <Candidates {...{ chooseById, search }} />
        ) : (
          <>
            <CurrentLocation {...{ chooseById, here }} />
            <TextHead size={4} style={styles.heading}>
              Popular Location
            </TextHead>
            <PlaceRow icon="iconOutlinePlaceholder" onPress={() => choose(DEFAULT_PLACE_DATA)} text="Los Angeles, CA" />
          </>
        )}
      </StickyKeyboardScrollView>
    </>
  );
}

interface CandidatesProps extends Pick<SelectorPageProps, 'chooseById'> {
  search: ReturnType<typeof usePlaceSearch>;
}

function Candidates({ search: { phase, found, search }, chooseById }: CandidatesProps) {
  // `found` is undefined until a first answer and again once the query is emptied. Only then can a
  // failure show the retry notice; otherwise the earlier answer stays on screen.
  if (!found) return phase === 'failed' ? <FailedNotice retry={search} /> : null;
  // The phase is not consulted, so after an empty answer this notice stays while the next search
  // is running.
  if (found.length === 0) return <Notice text="No result found." />;
  return found.map(({ place_id, description }) => (
    <PlaceRow key={place_id} onPress={() => chooseById(place_id)} text={convertLocationDescription(description)} />
  ));
}

function CurrentLocation({ here, chooseById }: Pick<SelectorPageProps, 'here' | 'chooseById'>) {
  const [isAsking, setAsking] = useState(false);
  const { towns, isLooking, hasPosition, look, lookAfresh } = here;
  // Only the first town is offered. It is undefined both before an answer and when the answer is
  // an empty list.
  const town = towns?.[0];

  const press = () => {
    if (town) chooseById(town.place_id);
    else if (isLooking) return;
    else if (hasPosition) look();
    else setAsking(true);
  };
  // Used only while `towns` is undefined. An empty list gives an empty caption, even during
  // another look.
  const unknown = isLooking ? 'Loading...' : '――';
  return (
    <>
      <PlaceRow
        caption={towns ? (town?.description ?? '') : unknown}
        icon="navigation"
        onPress={press}
        text="Current Location"
      />
      <PermissionDialog
        hide={() => setAsking(false)}
        onReturn={() => {
          // Hides the dialog before looking again, so that a later return to the app does not set
          // off one more look through it.
          setAsking(false);
          lookAfresh();
        }}
        visible={isAsking}
      />
    </>
  );
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: SectionMargin, paddingTop: 24, paddingBottom: 4 },
});
