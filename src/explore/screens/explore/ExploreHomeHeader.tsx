/*
 * Draws the top of the explore screen without state of its own: the place with the filter and
 * search buttons, and below them a scrolling row of chips. The chip texts are derived at each
 * render from the active tab, the filter and the sports. A press goes to a callback of the parent,
 * which changes the props in turn.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { SportInfo } from '@/events/records';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { Icon } from '@/ui/icons/Icon';
import type { ExploreFilter } from '@/ui/pickers/explore-filter';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead } from '@/ui/text/texts';
import type { ExploreTab } from '../../tabs';
import { ageText, distanceText, sportText } from './chip-texts';

interface Props {
  /** The city; empty while there is none. */
  location: string;
  /**
   * Decides whether there is a sports chip and which age the age chip reads.
   */
  activeTab: ExploreTab;
  /**
   * Absent until a filter has been applied; the chips then read "All Ages" and the default
   * distance.
   */
  filters?: ExploreFilter;
  sports: SportInfo[];
  /**
   * When false, only the "Create" chip is left in the row.
   */
  showFilters: boolean;
  onPressTitle: () => void;
  /**
   * Belongs to the icon in the top row, while the chips of age and distance call
   * onPressFilterItems.
   */
  onPressFilter: () => void;
  onPressSearch: () => void;
  onPressSport: () => void;
  /** The chips of the age and of the distance. */
  onPressFilterItems: () => void;
  onPressCreate: () => void;
}

/**
 * The style is a function, so Pressable supplies the pressed state and the chip dims to 0.7 while
 * it is held, with no state kept here.
 */
function Chip({ text, icon, onPress }: { text: string; icon?: ReactNode; onPress: () => void }) {
  return (
    <Pressable onPress={onPress} role="button" style={({ pressed }) => [styles.chip, pressed && styles.pressed]}>
      {icon}
      <TextBody size={1}>{text}</TextBody>
    </Pressable>
  );
}

export function ExploreHomeHeader(props: Props) {
  const { location, activeTab, filters, sports, showFilters, onPressFilterItems } = props;
  // The sports narrow the queries of events and groups only. On the coaches tab their chip is
  // therefore left out, while age and distance stay.
  const hasSports = activeTab === 'events' || activeTab === 'groups';
  return (
    <View>
      <View style={styles.top}>
        <HeaderTouch
          accessibilityLabel={location ? `Location, ${location}` : 'Location'}
          onPress={props.onPressTitle}
          style={styles.place}
        >
          <TextHead numberOfLines={1} size={1} style={styles.city}>
            {location}
          </TextHead>
          <Icon height={6} name="path3Copy3" width={10} />
        </HeaderTouch>
        <HeaderTouch accessibilityLabel="Filter" onPress={props.onPressFilter} style={styles.icon}>
          <Icon name="filter" size={20} />
        </HeaderTouch>
        <HeaderTouch accessibilityLabel="Search" onPress={props.onPressSearch} style={styles.icon}>
          <Icon color="gray2" name="iconOutlineSearch" size={20} />
        </HeaderTouch>
      </View>
      <ScrollView contentContainerStyle={styles.chips} horizontal showsHorizontalScrollIndicator={false}>
        <Chip icon={<Icon name="plus" size={14} />} onPress={props.onPressCreate} text="Create" />
        {showFilters ? (
          <>
            {hasSports ? <Chip onPress={props.onPressSport} text={sportText(sports)} /> : null}
            <Chip onPress={onPressFilterItems} text={ageText(activeTab, filters)} />
            <Chip onPress={onPressFilterItems} text={distanceText(filters)} />
          </>
        ) : null}
      </ScrollView>
    </View>
  );
}

/**
 * A radius of 15 is half of the chip's minHeight of 30, which rounds its ends into half circles.
 * The city may shrink, so a long name is cut to one line and leaves room for the arrow beside it.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', gap: 8, minHeight: 44, paddingHorizontal: SectionMargin },
  place: { flex: 1, flexDirection: 'row', justifyContent: 'flex-start', gap: 8 },
  city: { flexShrink: 1 },
  icon: { alignItems: 'flex-end', width: 32 },
  chips: { gap: 8, paddingVertical: 8, paddingHorizontal: SectionMargin },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 30,
    paddingHorizontal: 12,
    borderRadius: 15,
    backgroundColor: ColorSet.gray8,
  },
  pressed: { opacity: 0.7 },
});
