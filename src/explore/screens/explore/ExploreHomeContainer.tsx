/*
 * Holds the place, the filter, the chosen sports and the active tab, and passes each of the four
 * lists the part that it takes. The lists are mounted together and only the active one gets show,
 * so a change also reaches the hidden ones. The header's chips and the "Filter List" picker open a
 * filter selector, whose result replaces the filter for the lists that use it. A tab asked for
 * through the route is taken over and then removed from the parameters.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommunityList } from '@/boards/shared/CommunityList';
import { CoachList } from '@/coaching/shared/CoachList';
import type { SportInfo } from '@/events/records';
import { ColorSet } from '@/foundation/colors';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import type { PlaceInfo } from '@/foundation/places/place';
import { useAppSelector } from '@/foundation/store/hooks';
import { hasNotch } from '@/platform/device-shape';
import { SwitchNav, type SwitchNavItem } from '@/ui/header/SwitchNav';
import { Icon } from '@/ui/icons/Icon';
import { TopSpace } from '@/ui/layout/TopSpace';
import { CustomFilterSelector, type FilterType } from '@/ui/pickers/CustomFilterSelector';
import { DEFAULT_FILTER, type ExploreFilter } from '@/ui/pickers/explore-filter';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { LocationSelector } from '@/ui/places/LocationSelector';
import { homeOf, profileOf } from '@/user/selectors';
import type { ExploreTab } from '../../tabs';
import { EventList } from './EventList';
import { ExploreHomeHeader } from './ExploreHomeHeader';
import { GroupList } from './GroupList';
import { useCreate } from './use-create';

const TABS: SwitchNavItem<ExploreTab>[] = [
  { value: 'events', label: 'Events' },
  { value: 'groups', label: 'Groups' },
  { value: 'coaches', label: 'Training' },
  { value: 'community', label: 'Community' },
];

/**
 * Drives both the selectors and the entries of the "Filter List" picker. Community has no entry,
 * so neither exists for it. The entry called Coaches belongs to the tab that is labelled Training.
 */
const FILTERS: { tab: ExploreTab; label: string; types: FilterType[] }[] = [
  { tab: 'events', label: 'Events', types: ['eventAge', 'distance'] },
  { tab: 'groups', label: 'Groups', types: ['groupAge', 'distance'] },
  { tab: 'coaches', label: 'Coaches', types: ['distance', 'coachAge'] },
];

/** Events, groups, trainings and communities near a place. All lists share that place and the filter applied last. */
export default function ExploreHomeContainer({ navigation, route }: ScreenProps<'Explore'>) {
  const askedTab = route.params?.activeTab;
  const profile = useAppSelector(profileOf);
  const create = useCreate();
  // The first render already shows the tab that was asked for. The effect below serves requests
  // that arrive while the screen is mounted.
  const [activeTab, setActiveTab] = useState<ExploreTab>(askedTab ?? 'events');
  // Read only at mount: a profile that loads or changes later does not move the place, which from
  // then on changes through LocationSelector.
  const [location, setLocation] = useState<PlaceInfo | undefined>(profile ? homeOf(profile) : undefined);
  // Stays undefined until a selector applies something. The selectors then start from
  // DEFAULT_FILTER, while the age chip can tell that nothing was chosen yet.
  const [filters, setFilters] = useState<ExploreFilter>();
  // Kept apart from the filters, because the ChooseSport screen returns them through onSave. They
  // go to the lists of events and groups.
  const [sports, setSports] = useState<SportInfo[]>([]);
  const [isChoosingPlace, setChoosingPlace] = useState(false);
  const [isChoosingFilter, setChoosingFilter] = useState(false);
  // The tab whose filter is open, or undefined for none. One value for the three selectors means
  // that no two of them can be open together.
  const [openFilter, setOpenFilter] = useState<ExploreTab>();
  const closeFilter = () => setOpenFilter(undefined);

  useEffect(() => {
    // Clearing the parameter below changes askedTab and runs the effect once more. That second run
    // ends here and leaves the tab alone.
    if (!askedTab) return;
    setActiveTab(askedTab);
    // So that the same tab can be asked for again.
    navigation.setParams({ activeTab: undefined });
  }, [askedTab, navigation]);

  // Switches the tab too, so that the filter opens over the list it is chosen for: Coaches picked
  // while Events is active brings up the training tab with its distance and age options.
  const showFilterOf = (tab: ExploreTab) => {
    setActiveTab(tab);
    setOpenFilter(tab);
  };

  return (
    <View style={styles.screen}>
      <TopSpace least={hasNotch ? 60 : 40} />
      <ExploreHomeHeader
        {...{ activeTab, filters, sports }}
        location={location?.city ?? ''}
        onPressCreate={create[activeTab]}
        onPressFilter={() => setChoosingFilter(true)}
        onPressFilterItems={() => setOpenFilter(activeTab)}
        onPressSearch={() => navigate('Search')}
        onPressSport={() =>
          navigate('ChooseSport', { selectedTypes: sports, multiple: true, showApplyButton: true, onSave: setSports })
        }
        onPressTitle={() => setChoosingPlace(true)}
        showFilters={activeTab !== 'community'}
      />
      <SwitchNav
        active={activeTab}
        color="gray2"
        flexEqually={false}
        fullWidth
        items={TABS}
        onChange={setActiveTab}
        style={styles.tabs}
        withBorder
        withShadow={false}
      />

      <EventList {...{ location, filters, sports }} show={activeTab === 'events'} />
      <GroupList {...{ location, filters, sports }} show={activeTab === 'groups'} />
      <CoachList {...{ location, filters }} show={activeTab === 'coaches'} />
      <CommunityList
        closeFilter={closeFilter}
        location={location}
        show={activeTab === 'community'}
        showFilter={openFilter === 'coaches'}
      />

      {FILTERS.map(({ tab, types }) => (
        <CustomFilterSelector
          applied={filters ?? DEFAULT_FILTER}
          close={closeFilter}
          getFilter={setFilters}
          isVisible={openFilter === tab}
          key={tab}
          types={types}
        />
      ))}
      <LocationSelector close={() => setChoosingPlace(false)} getLocation={setLocation} isVisible={isChoosingPlace} />
      <PickerModal setModalVisible={setChoosingFilter} title="Filter List" visible={isChoosingFilter}>
        {FILTERS.map(({ tab, label }) => (
          <PickerModalItem
            closesFirst
            key={tab}
            label={label}
            onPress={() => showFilterOf(tab)}
            rightIcon={<Icon height={10} name="iconFilledRightArrow" width={6} />}
          />
        ))}
      </PickerModal>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorSet.white },
  // With their own padding the labels keep the page's margins, and all four fit a narrow phone.
  tabs: { paddingHorizontal: 14 },
});
