import { useState } from 'react';
import { View } from 'react-native';
import { RecordGone } from '@/foundation/http/failure';
import type { Routes } from '@/foundation/navigation/routes';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CustomNavHeader, useNavHeaderHeight } from '@/ui/header/CustomNavHeader';
import { BottomBar } from '@/ui/layout/BottomBar';
import { Container } from '@/ui/layout/grid';
import { PageSection } from '@/ui/layout/PageSection';
import { CustomSpinner } from '@/ui/loading/CustomSpinner';
import { Page } from '@/ui/page/Page';
import { type PageData, usePageData } from '@/ui/page/use-page-data';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { ShareModal } from '@/ui/share/ShareModal';
import { Line } from '../../components/Line';
import { isManagerOf } from '../../components/listing-rights';
import { REMOVE_COACH, useRemoveListing } from '../../components/use-remove-listing';
import type { CoachInfo } from '../../records';
import { CoachService } from '../../service';
import { useListingSharing } from '../../shared/listing-sharing';
import { BookItem, Coaching, CoachPageHeader, Introduction, Photos } from './sections';

/** From this scroll offset on, the page's title is moving out of view, so the header shows it. */
const TITLE_LEAVES_AT = 32;

async function readListing({ groupSlug, coachSlug }: Routes['CoachPage']) {
  const listing = coachSlug && (await CoachService.getCoachBySlug(groupSlug, coachSlug));
  if (!listing) throw new RecordGone();
  return listing;
}

/** The back end also returns inactive packages, which are not for sale. */
const readOffers = async (coachId: number) =>
  (await CoachService.getPackagesByCoachId(coachId)).filter(({ isActive }) => isActive);

/** The public page of a listing, from which its packages are booked. */
export default function CoachPageContainer({ navigation, route }: ScreenProps<'CoachPage'>) {
  const { groupSlug, coachSlug } = route.params;
  // The user may be back from changing the listing or its packages.
  const listing = usePageData({ groupSlug, coachSlug }, readListing, { rememberedAs: 'listing' });
  const coach = listing.value;
  const isManager = useAppSelector(isManagerOf(coach));
  const { share, picker } = useListingSharing();
  const remove = useRemoveListing(REMOVE_COACH, navigation);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [showsTitle, setShowsTitle] = useState(false);

  return (
    <View style={{ flex: 1, paddingTop: useNavHeaderHeight() }}>
      <CustomNavHeader
        absoluteHeader={showsTitle}
        name={coach?.title}
        onMenuPress={() => setMenuOpen(true)}
        onSharePress={coach ? () => share(coach) : undefined}
        showMenuButton={isManager}
      />
      <Page data={listing} gone="This listing is not available.">
        {(coach) => (
          <Listing coach={coach} listing={listing} onScroll={(offset) => setShowsTitle(offset >= TITLE_LEAVES_AT)} />
        )}
      </Page>
      {coach ? (
        <PickerModal setModalVisible={setMenuOpen} visible={isMenuOpen}>
          <PickerModalItem
            label="Manage this listing"
            onPress={() => navigate('ManageCoaching', { coachId: coach.id, groupId: coach.group.id })}
          />
          <PickerModalItem label="Delete this listing" onPress={() => remove(coach)} />
        </PickerModal>
      ) : null}
      <ShareModal {...picker} />
    </View>
  );
}

interface ListingProps {
  coach: CoachInfo;
  listing: PageData<CoachInfo>;
  onScroll: (offset: number) => void;
}

function Listing({ coach, listing, onScroll }: ListingProps) {
  // Nobody books and pays by a copy from an earlier visit. The packages wait until the listing is read anew.
  const { isRemembered, phase, reload } = listing;
  const offers = usePageData(isRemembered ? undefined : coach.id, readOffers);
  return (
    <>
      <Container onScroll={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y)} scrollEventThrottle={16}>
        <CoachPageHeader coach={coach} />
        <Line />
        <Introduction text={coach.introduction} />
        <Line />
        <PageSection heading="Package">
          <Page data={isRemembered ? { ...offers, phase, reload } : offers} loading={<CustomSpinner />}>
            {(packages) =>
              packages.map((offer) => (
                <BookItem
                  key={offer.id}
                  offer={offer}
                  onBook={
                    coach.isActive ? () => navigate('CoachCheckout', { selectedPackage: offer, coach }) : undefined
                  }
                />
              ))
            }
          </Page>
        </PageSection>
        <Line />
        <Coaching coach={coach} />
        <Line />
        <Photos album={coach.album} />
      </Container>
      {coach.isActive ? (
        <BottomBar>
          <PrimaryButton
            // Until the packages have loaded, the button would open an empty list.
            disabled={!offers.value}
            onPress={() => navigate('SelectCoachPackage', { packages: offers.value ?? [], coach })}
            size="large"
            text="Select Package"
          />
        </BottomBar>
      ) : null}
    </>
  );
}
