/*
 * Ties a pressable heading, a paged list and a place selector to one `Nearby` object that the
 * caller supplies. Pressing the heading shows the selector, which hands the selected place to
 * `nearby.choosePlace`; the new address and list then arrive through the props. The only state
 * held here is whether the selector is visible.
 */
import { type ReactElement, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { PagedList } from '@/ui/lists/PagedList';
import { LocationSelector } from '@/ui/places/LocationSelector';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody } from '@/ui/text/texts';
import type { Nearby } from './use-nearby';

interface NearbyPageProps<Item> {
  /**
   * Owned by the caller, so the chosen place outlives the opening and closing of the selector.
   */
  nearby: Nearby<Item>;
  /** The words before the place's address. */
  lead: string;
  /**
   * The smaller grey line under the address, inside the same pressable area.
   */
  invitation: string;
  /**
   * Handed to the list to show when it has no items.
   */
  empty: ReactElement;
  row: (item: Item) => ReactElement;
}

/** A list of what can be joined around a place, under a heading that lets the user choose another place. */
export function NearbyPage<Item extends { id: number }>(props: NearbyPageProps<Item>) {
  const { nearby, lead, invitation, empty, row } = props;
  const [isChoosing, setChoosing] = useState(false);
  return (
    <>
      <Pressable
        accessibilityHint="Chooses another place"
        accessibilityRole="button"
        onPress={() => setChoosing(true)}
        style={styles.heading}
      >
        <TextBody>
          {`${lead} `}
          <TextBody color="primary8" weight={1}>
            {nearby.place?.address}
          </TextBody>
        </TextBody>
        <TextBody color="gray4" size={1}>
          {invitation}
        </TextBody>
      </Pressable>
      <SettingsSeperator />
      <PagedList
        contentContainerStyle={styles.list}
        empty={empty}
        list={nearby.list}
        onEndReachedThreshold={1}
        renderItem={row}
      />
      <LocationSelector
        autoFocus={false}
        close={() => setChoosing(false)}
        getLocation={nearby.choosePlace}
        isVisible={isChoosing}
      />
    </>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 4, paddingHorizontal: SectionMargin, paddingVertical: 16 },
  list: { paddingBottom: 40 },
});
