/*
 * Shows the active trainings of one group as cards that can be opened or shared. The group id from
 * the route goes to readBookable, which fetches the listings and filters them, and wholeList turns
 * the loaded result into the form that PagedList takes. Sharing runs beside the list: a card's
 * secondary press passes its listing to share.
 */
import { StyleSheet, View } from 'react-native';
import { CoachService } from '@/coaching/service';
import { CoachingListItem } from '@/coaching/shared/CoachingListItem';
import { listingCardOf, openCoachPage } from '@/coaching/shared/listing-card';
import { useListingSharing } from '@/coaching/shared/listing-sharing';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { PagedList } from '@/ui/lists/PagedList';
import { wholeList } from '@/ui/lists/whole-list';
import { usePageData } from '@/ui/page/use-page-data';
import { ShareModal } from '@/ui/share/ShareModal';

/** The reply also holds the listings that their coach has switched off, which nobody can book. */
const readBookable = async (groupId: number) =>
  (await CoachService.getCoachesByGroupId(groupId)).filter(({ isActive }) => isActive);

/** All of a group's trainings, behind "See All" on its public page. */
export default function GroupTrainingsContainer({ route }: ScreenProps<'GroupTrainings'>) {
  const listings = usePageData(route.params.groupId, readBookable);
  // Both parts come from one hook call and belong together: share is called with the pressed
  // listing, and picker holds the props of the single ShareModal that serves all the rows.
  const { share, picker } = useListingSharing();
  return (
    <>
      <PagedList
        contentContainerStyle={styles.rows}
        empty={<View />}
        list={wholeList(listings)}
        renderItem={(listing) => (
          <CoachingListItem
            {...listingCardOf(listing)}
            onPrimaryPress={() => openCoachPage(listing)}
            onSecondaryPress={() => share(listing)}
          />
        )}
      />
      <ShareModal {...picker} />
    </>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 16, paddingBottom: 125 } });
