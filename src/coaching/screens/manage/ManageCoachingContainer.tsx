import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { GET_MY_MEMBERS_REQUEST } from '@/groups/actions';
import { selectedGroupOf, selectedMemberOf } from '@/groups/selectors';
import { Heading } from '@/payments/shared/parts';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { CustomSpinner } from '@/ui/loading/CustomSpinner';
import { FailedNotice, GoneNotice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { SettingsLinkItem } from '@/ui/rows/SettingsLinkItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import * as does from '../../actions';
import { ActiveSwitch } from '../../components/ActiveSwitch';
import { FigureRow } from '../../components/FigureRow';
import { isManagerOf } from '../../components/listing-rights';
import { bookedCount, priceOf } from '../../components/refunds';
import { useRemoveListing } from '../../components/use-remove-listing';
import { mapCoachData } from '../../map-coach-data';
import type { PackageInfo } from '../../records';
import { coachingOf } from '../../selectors';
import { CoachService } from '../../service';
import { matchesCoachId } from './bookings';
import { BookedPackageItem } from './rows';

const DELETE_LISTING = {
  headerText: 'Delete this listing',
  text: 'Are you sure you want to delete this listing?',
  buttonText: 'Delete',
};

/**
 * The route's listing, once it has loaded and if the user may manage it. Until then the store may hold another listing.
 */
function useManagedListing({ coachId, ...route }: ScreenProps<'ManageCoaching'>['route']['params']) {
  const dispatch = useAppDispatch();
  const { selectedCoach, fetchingSelectedCoach, isCoachMissing } = useAppSelector(coachingOf);
  const held = selectedCoach && matchesCoachId(selectedCoach, coachId) ? selectedCoach : undefined;
  const isManager = useAppSelector(isManagerOf(held));
  const isStandingUnknown = useAppSelector(selectedMemberOf) === undefined;
  const groupId = useAppSelector(selectedGroupOf)?.id;
  const isGroupOpening = useAppSelector(({ ui }) => ui.group.openingPhase === 'loading');
  const isFocused = useIsFocused();
  const [askedFor, setAskedFor] = useState<typeof coachId>();

  const read = () => dispatch(does.getCurrentCoachRequest(coachId, Number(route.groupId) || undefined));
  const retry = () => {
    if (held) dispatch(action(GET_MY_MEMBERS_REQUEST));
    else read();
  };
  const readIfNeeded = useEffectEvent(() => {
    if (!held || askedFor !== coachId) read();
    setAskedFor(coachId);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a screen above or another tab may have selected another listing or group
  useEffect(() => {
    if (isFocused) readIfNeeded();
  }, [isFocused, coachId, groupId]);

  // The previous screen clears the listing during the back transition, which must not show as a failure.
  const isLoading = fetchingSelectedCoach || isGroupOpening || askedFor !== coachId || !(held || isFocused);
  const hasFailed = held ? isStandingUnknown : !isCoachMissing;
  return { coach: isManager ? held : undefined, isLoading, hasFailed, retry };
}

/** One published listing: its switch, the ways to change it, and how often it was booked. */
export default function ManageCoachingContainer({ navigation, route }: ScreenProps<'ManageCoaching'>) {
  const dispatch = useAppDispatch();
  const { coach, isLoading, hasFailed, retry } = useManagedListing(route.params);
  const packages = usePageData(coach?.id, CoachService.getPackagesByCoachId);
  const remove = useRemoveListing(DELETE_LISTING, navigation);
  const [isMenuOpen, setMenuOpen] = useState(false);
  useHeaderButton(navigation, () => setMenuOpen(true), { disabled: !coach || packages.isGone });
  const coachTitle = coach?.title;
  useEffect(() => navigation.setParams({ coachTitle }), [navigation, coachTitle]);

  if (!coach && isLoading) return <CustomSpinner />;
  if (hasFailed) return <FailedNotice retry={retry} text="The listing could not be loaded." />;
  if (!coach || packages.isGone) return <GoneNotice text="This listing is not available." />;
  return (
    <>
      {isLoading || (packages.phase === 'loading' && !packages.value) ? (
        <CustomSpinner />
      ) : (
        <Container>
          <ActiveSwitch isActive={coach.isActive} onPress={() => dispatch(does.setCoachActive(!coach.isActive))} />
          <SettingsSeperator />
          <SettingsLinkItem
            onPress={() => dispatch(does.navigateEditCoach(mapCoachData(coach), 0))}
            value="Edit coach profile"
          />
          <SettingsLinkItem
            hideBottomBorder
            onPress={() => dispatch(does.navigateEditPackages(coach.id))}
            value="Add & edit training package"
          />
          <SettingsSeperator />
          <Page data={packages}>{(all) => <Bookings packages={all} />}</Page>
        </Container>
      )}
      <PickerModal setModalVisible={setMenuOpen} visible={isMenuOpen}>
        <PickerModalItem label="Delete this listing" onPress={() => remove(coach)} />
      </PickerModal>
    </>
  );
}

function Bookings({ packages }: { packages: PackageInfo[] }) {
  return (
    <View style={{ paddingBottom: 40 }}>
      <PageSection heading="Result">
        <FigureRow isSum label="Booked" value={packages.reduce((sum, offer) => sum + bookedCount(offer), 0)} />
        {packages.map((offer) => (
          <FigureRow key={offer.id} label={offer.name} value={bookedCount(offer)} />
        ))}
      </PageSection>
      <SettingsSeperator />
      <Heading text="Booked Players" />
      {packages.map((offer) => (
        <BookedPackageItem
          key={offer.id}
          offer={offer}
          onPress={() => navigate('BookedPlayers', { courseId: offer.id, price: priceOf(offer) })}
        />
      ))}
    </View>
  );
}
