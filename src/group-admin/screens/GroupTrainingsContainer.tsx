import { StyleSheet, View } from 'react-native';
import { CoachService } from '@/coaching/service';
import { CoachingListItem } from '@/coaching/shared/CoachingListItem';
import { useListingSharing } from '@/coaching/shared/listing-sharing';
import { centToDollar } from '@/foundation/money';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { PagedList } from '@/ui/lists/PagedList';
import { wholeList } from '@/ui/lists/whole-list';
import { usePageData } from '@/ui/page/use-page-data';
import { ShareModal } from '@/ui/share/ShareModal';

/** The reply also holds the listings that their coach has switched off, which nobody can book. */
const readBookable = async (groupId: number) =>
  (await CoachService.getCoachesByGroupId(groupId)).filter(({ isActive }) => isActive);

/** All the trainings of which a group's public page shows the first. */
export default function GroupTrainingsContainer({ route }: ScreenProps<'GroupTrainings'>) {
  const listings = usePageData(route.params.groupId, readBookable);
  const { share, picker } = useListingSharing();
  return (
    <>
      <PagedList
        contentContainerStyle={styles.rows}
        empty={<View />}
        list={wholeList(listings)}
        renderItem={(listing) => (
          <CoachingListItem
            introduction={listing.introduction}
            onPrimaryPress={() => navigate('CoachPage', { coachSlug: listing.slug, groupSlug: listing.group.slug })}
            onSecondaryPress={() => share(listing)}
            photo={getPhoto(listing.photo)}
            price={centToDollar(listing.price)}
            title={listing.title}
          />
        )}
      />
      <ShareModal {...picker} />
    </>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 16, paddingBottom: 125 } });
