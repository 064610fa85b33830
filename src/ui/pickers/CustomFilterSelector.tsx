/*
 * Edits a draft of the filter and hands it over only on "Apply". The draft is copied from
 * `applied` each time the page opens, and the pills and "Reset" change nothing but the draft.
 * `SECTIONS` describes the possible groups of pills, and `types` picks those on show. "Apply"
 * passes the whole draft to `getFilter` and then calls `close`; the cross calls `close` alone,
 * which leaves the filter in force as it was.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { ColorSet } from '@/foundation/colors';
import { EAgeGroup, EDistance } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { eventAgeTypes } from '@/foundation/options/audience';
import { clientAgeGroups } from '@/foundation/options/coaching';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { BottomBar } from '@/ui/layout/BottomBar';
import { TopSpace } from '@/ui/layout/TopSpace';
import { Pill } from '@/ui/marks/Pill';
import { PageModal } from '@/ui/modal/PageModal';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead, TextSubTitle } from '@/ui/text/texts';
import { DEFAULT_FILTER, type ExploreFilter } from './explore-filter';

/**
 * Names a section, not a field of the filter: 'eventAge' stands for `eventAgeGroup` and 'groupAge'
 * for `ageGroup`.
 */
export type FilterType = 'eventAge' | 'groupAge' | 'coachAge' | 'distance';

export interface CustomFilterSelectorProps {
  isVisible: boolean;
  close: () => void;
  /** The filter in force. The page opens with its values. */
  applied: ExploreFilter;
  /** Receives all fields. Those of the sections that are not shown keep their values. */
  getFilter: (filter: ExploreFilter) => void;
  /** The sections to show; their order is fixed. */
  types: readonly FilterType[];
}

/**
 * A union with one member for each field of the filter, so that the compiler accepts only options
 * whose values fit the section's own `field`. A plain `field: keyof ExploreFilter` would let an
 * age stand under the distance.
 */
type Section = {
  [Field in keyof ExploreFilter]: {
    type: FilterType;
    heading: string;
    field: Field;
    options: readonly { label: string; value: ExploreFilter[Field] }[];
  };
}[keyof ExploreFilter];

const DISTANCES = [EDistance.Five, EDistance.Ten, EDistance.Fifteen, EDistance.Twenty, EDistance.TwentyFive];

/**
 * The order here is the order on the page. Three sections share the heading "Age", so rows are
 * keyed by `type`. "All" is a value of its own in each list: null for events, but
 * `EAgeGroup.Mixed` for groups.
 */
const SECTIONS: Section[] = [
  {
    type: 'eventAge',
    heading: 'Age',
    field: 'eventAgeGroup',
    options: [{ label: 'All', value: null }, ...eventAgeTypes],
  },
  {
    type: 'groupAge',
    heading: 'Age',
    field: 'ageGroup',
    options: [
      { label: 'All', value: EAgeGroup.Mixed },
      { label: 'Adult', value: EAgeGroup.Adult },
      { label: 'Youth', value: EAgeGroup.Youth },
    ],
  },
  { type: 'coachAge', heading: 'Age', field: 'coachAge', options: clientAgeGroups },
  {
    type: 'distance',
    heading: 'Distance',
    field: 'distance',
    options: DISTANCES.map((value) => ({ label: `${value} miles`, value })),
  },
];

/** The page on which the user narrows a list. Choices that were not applied are forgotten when it opens again. */
export function CustomFilterSelector(props: CustomFilterSelectorProps) {
  const { isVisible, close, applied, getFilter, types } = props;
  // `applied` counts here for the first render only; later openings copy it below.
  const [filter, setFilter] = useState(applied);
  const [wasVisible, setWasVisible] = useState(isVisible);
  // Setting state while rendering makes React render again before it shows anything, so the old
  // draft never flashes up. The comparison is what ends this: without it, each render would ask
  // for another. A change of `applied` while the page is open leaves the draft alone.
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible);
    if (isVisible) setFilter(applied);
  }
  // Filters `SECTIONS` rather than mapping `types`, which keeps the fixed order whatever order the
  // caller gives.
  const sections = SECTIONS.filter(({ type }) => types.includes(type));
  // Holds the fields on show only. With `types` of just 'distance', "Reset" puts back the distance
  // and leaves a chosen `coachAge` as it is.
  const defaults = Object.fromEntries(sections.map(({ field }) => [field, DEFAULT_FILTER[field]]));
  // What "Reset" would lead to. It is worked out on each render because the button is also grey
  // when the draft already equals it.
  const reset = { ...filter, ...defaults };
  const apply = () => {
    // Hands out a copy, so the receiver does not hold the object that is this page's state.
    getFilter({ ...filter });
    close();
  };

  return (
    <PageModal accessibilityLabel="Filter" onClose={close} visible={isVisible}>
      <TopSpace />
      <View style={styles.top}>
        <HeaderBackButton onPress={close} override type="cross" />
        <TextSubTitle accessibilityRole="header">Filter</TextSubTitle>
        <HeaderTouch accessibilityLabel="Reset" onPress={() => setFilter(reset)} style={styles.reset}>
          <TextBody color={shallowEqual(filter, reset) ? 'gray6' : 'primary8'}>Reset</TextBody>
        </HeaderTouch>
      </View>
      <ScrollView contentContainerStyle={styles.sections}>
        {sections.map(({ type, heading, field, options }) => (
          <View aria-label={heading} key={type} role="group">
            <TextHead accessibilityRole="header" size={4}>
              {heading}
            </TextHead>
            <View style={styles.options}>
              {options.map(({ label, value }) => (
                <Pill
                  key={label}
                  minWidth={68}
                  onPress={() => setFilter({ ...filter, [field]: value })}
                  selected={filter[field] === value}
                  text={label}
                />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
      <BottomBar>
        <PrimaryButton onPress={apply} size="large" text="Apply" />
      </BottomBar>
    </PageModal>
  );
}

const styles = StyleSheet.create({
  top: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: SectionMargin,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
  // As wide as the cross, so that the title stands in the middle.
  reset: { alignItems: 'flex-end', minWidth: 62, minHeight: 30 },
  sections: { gap: 24, padding: SectionMargin },
  options: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 16 },
});
