import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppSelector } from '@/foundation/store/hooks';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { PagedList } from '@/ui/lists/PagedList';
import { wholeList } from '@/ui/lists/whole-list';
import { Notice } from '@/ui/page/Notice';
import { useNewest } from '@/ui/page/use-newest';
import { usePageData } from '@/ui/page/use-page-data';
import { EmptyListPicture } from '@/ui/pictures/empty-states';
import { PressableCard } from '@/ui/rows/PressableCard';
import { SettingsLinkItem } from '@/ui/rows/SettingsLinkItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextHead } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import type { ReviewGroupInfo } from '../../records';
import { ReviewService } from '../../service';
import { ReviewButton } from './ReviewButton';
import { ReviewsSkeleton } from './ReviewsSkeleton';

const readGroups = async (userId: number) => (await ReviewService.getReviewGroups(userId)) || [];

/** The user's groups, each with the way to the user's review of it. */
export default function ReviewsHomeContainer({ navigation }: ScreenProps<'ReviewsHome'>) {
  // A row that still said "Write Review" after posting would replace that review unseen.
  const groups = usePageData(useAppSelector(profileOf)?.id, readGroups, { reloadOn: ['focus'] });
  const begin = useNewest();

  const openEditor = async ({ id: groupId, reviewId }: ReviewGroupInfo) => {
    const isNewest = begin();
    if (!reviewId) return navigate('CreateReview', { groupId, edit: false });
    try {
      const review = await ReviewService.getReviewById(groupId, reviewId);
      if (isNewest() && navigation.isFocused()) navigate('CreateReview', { groupId, edit: true, review });
    } catch (error) {
      noteFailure(error);
    }
  };

  if (groups.phase === 'loading' && !groups.value) return <ReviewsSkeleton />;
  return (
    <PagedList
      empty={
        <Notice text="You are not in any groups.">
          <View accessibilityHint="no groups photo">
            <EmptyListPicture />
          </View>
        </Notice>
      }
      header={
        <>
          <SettingsLinkItem hideBottomBorder onPress={() => navigate('MyReviews')} value="See my reviews" />
          <SettingsSeperator />
        </>
      }
      list={wholeList(groups)}
      renderItem={(group) => <GroupRow group={group} onPress={() => void openEditor(group)} />}
    />
  );
}

function GroupRow({ group: { name, photo, reviewId }, onPress }: { group: ReviewGroupInfo; onPress: () => void }) {
  const text = reviewId ? 'Edit Review' : 'Write Review';
  return (
    <PressableCard accessibilityLabel={name} onPress={onPress} style={styles.row}>
      <ImageWrapper borderRadius={8} height={88} photoUrl={getPhoto(photo)} width={88} />
      <View style={styles.beside}>
        <TextHead numberOfLines={2} size={4}>
          {name}
        </TextHead>
        <ReviewButton
          accessibilityLabel={`${text}, ${name}`}
          hasReview={Boolean(reviewId)}
          onPress={onPress}
          text={text}
        />
      </View>
    </PressableCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, marginTop: 16, marginHorizontal: SectionMargin },
  beside: { flex: 1, justifyContent: 'space-between', gap: 4 },
});
