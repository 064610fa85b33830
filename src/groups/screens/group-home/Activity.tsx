/*
 * Shows the selected group's active trainings, each of which can be opened or shared. Becoming
 * visible dispatches the load, and the listings and its phase come back through the store. The
 * spinner and the failure notice appear only while there is nothing to list, so rows already there
 * stay on screen during a reload or after a failed one.
 */
import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { coachesOfSelectedGroup, coachListPhaseOf } from '@/coaching/selectors';
import { CoachingListItem } from '@/coaching/shared/CoachingListItem';
import { listingCardOf, openCoachPage } from '@/coaching/shared/listing-card';
import { useListingSharing } from '@/coaching/shared/listing-sharing';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { LoadingMoreIndicator } from '@/ui/loading/LoadingMoreIndicator';
import { FailedNotice } from '@/ui/page/Notice';
import { NoTraining } from '@/ui/pictures/empty-states';
import { ShareModal } from '@/ui/share/ShareModal';
import { getSelectedGroupActivitiesAction } from '../../actions';
import type { GroupInfo } from '../../records';
import { EmptyTab } from '../../shared/EmptyTab';

/** The selected group's trainings that can be booked, reloaded whenever the tab is chosen. */
export function Activity({ group, visible }: { group: GroupInfo; visible: boolean }) {
  const dispatch = useAppDispatch();
  // Everything below counts active listings only, so a group with nothing but inactive ones ends
  // at "No Listings".
  const listings = useAppSelector(coachesOfSelectedGroup).filter(({ isActive }) => isActive);
  const phase = useAppSelector(coachListPhaseOf);
  const { share, picker } = useListingSharing();
  // A layout effect, so that "No Listings" is not painted before the spinner.
  useLayoutEffect(() => {
    // The effect also runs when the tab is left, but then loads nothing.
    if (visible) dispatch(getSelectedGroupActivitiesAction());
  }, [dispatch, visible]);

  // Must stay below the hooks, which React needs to run in the same order on every render.
  if (!visible) return null;
  if (listings.length === 0 && phase === 'loading') return <LoadingMoreIndicator />;
  if (listings.length === 0 && phase === 'failed')
    return <FailedNotice retry={() => dispatch(getSelectedGroupActivitiesAction())} />;
  if (listings.length === 0) {
    return (
      <EmptyTab text="No Listings">
        <NoTraining height={100} width={100} />
      </EmptyTab>
    );
  }
  // Rating and review count come from the group, so all its cards show the same figures.
  return (
    <View style={{ marginTop: 8 }}>
      {listings.map((listing) => (
        <CoachingListItem
          {...listingCardOf(listing)}
          key={listing.id}
          onPrimaryPress={() => openCoachPage(listing)}
          onSecondaryPress={() => share(listing)}
          rating={group.point}
          reviewsCount={group.reviewsCount}
        />
      ))}
      <ShareModal {...picker} />
    </View>
  );
}
