/*
 * Joins a search field with a list that shows either the results or, while the query is empty, the
 * caller's `children`. The typed text is held here and goes to `usePlaceSearch`, which returns a
 * debounced and trimmed query. The list follows that query, not the text, so `children` stay until
 * typing pauses, and also when only spaces are typed.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import type { PlacePredictionInfo } from '@/foundation/places/search';
import { HeaderInput } from '@/ui/inputs/HeaderInput';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { Divider } from '@/ui/layout/grid';
import { TopSpace } from '@/ui/layout/TopSpace';
import { useFocusOnOpen } from '@/ui/modal/use-focus-on-open';
import { FailedNotice, Notice } from '@/ui/page/Notice';
import { TextHead } from '@/ui/text/texts';
import { usePlaceSearch } from './use-place-search';

interface SearchPageProps {
  placeholder: string;
  /** Must be stable: a new function repeats the search. */
  searchBy: (text: string) => Promise<PlacePredictionInfo[]>;
  /**
   * Its result goes into a list directly, so the returned element must carry its own `key`.
   */
  renderFound: (place: PlacePredictionInfo) => ReactNode;
  nothingFound: string;
  close: () => void;
  /** The chosen place is being looked up. */
  isLookingUp: boolean;
  autoFocus?: boolean;
  /** What is offered while nothing is typed. */
  children: ReactNode;
}

/** The inside of both selectors. It lives as long as its selector is open, so each opening starts with an empty search. */
export function SearchPage(props: SearchPageProps) {
  const { placeholder, searchBy, renderFound, nothingFound, close, isLookingUp, autoFocus = true, children } = props;
  const [text, setText] = useState('');
  const { query, phase, found, search } = usePlaceSearch(text, searchBy);
  const input = useFocusOnOpen(autoFocus);

  const results = () => {
    // Earlier results come first: they stay while a newer search runs, and even when it fails.
    if (found?.length) return found.map(renderFound);
    if (phase === 'failed') return <FailedNotice retry={search} />;
    // An empty answer is announced only in the phase 'ready'. During a first or repeated search
    // nothing is shown, so the notice never speaks for a query still unanswered.
    return found && phase === 'ready' ? <Notice isAnswer text={nothingFound} /> : null;
  };

  return (
    <>
      <TopSpace />
      <HeaderInput
        close={close}
        inputRef={input}
        loading={phase === 'loading' || isLookingUp}
        onChangeText={setText}
        placeholder={placeholder}
        value={text}
      />
      <Divider color={ColorSet.gray7} height={1} />
      <StickyKeyboardScrollView keyboardShouldPersistTaps="handled">
        {query ? results() : children}
      </StickyKeyboardScrollView>
    </>
  );
}

export const PlacesHeading = ({ text }: { text: string }) => (
  <TextHead accessibilityRole="header" size={4} style={styles.heading}>
    {text}
  </TextHead>
);

const styles = StyleSheet.create({
  heading: { paddingHorizontal: SectionMargin, paddingTop: 24, paddingBottom: 4 },
});
