import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import type { NextPage } from '@/foundation/http/paged-list';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { GroupReviewItem } from '@/groups/shared/GroupReviewItem';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { FailedNotice, Notice } from '@/ui/page/Notice';
import { usePageData } from '@/ui/page/use-page-data';
import { EmptyListPicture } from '@/ui/pictures/empty-states';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { profileOf } from '@/user/selectors';
import type { ReviewInfo } from '../../records';
import { ReviewService } from '../../service';
import { ReviewButton } from './ReviewButton';
import { readOwnReviews, reviewItemOf } from './reviews';
import { useReviewEditor } from './use-review-editor';

const readReviews = (groupId: number, next?: NextPage) =>
  ReviewService.getReviewsByGroupId(groupId, next?.page, next?.recordCount);

/** A group's reviews, below the user's own. */
export default function GroupReviewsContainer({ navigation, route }: ScreenProps<'GroupReviews'>) {
  const { groupId } = route.params;
  const profile = useAppSelector(profileOf);
  const reviews = usePagedList(groupId, readReviews, byId);
  const own = usePageData(profile?.id, readOwnReviews);
  const ownReview = own.value?.find(({ group }) => group?.id === groupId);
  const edit = useReviewEditor(navigation, own);

  // "Write a Review" waits until the user's own reviews are known: a new review would replace an existing one.
  const header = () => {
    if (own.value || !profile)
      return <OwnReview onEdit={() => edit(groupId, ownReview)} photo={profile?.photo ?? ''} review={ownReview} />;
    if (own.phase === 'loading' || reviews.phase === 'failed') return undefined;
    return <FailedNotice isRow retry={own.reload} text="Your review could not be loaded." />;
  };

  return (
    <PagedList
      empty={
        <Notice text="No reviews yet.">
          <EmptyListPicture />
        </Notice>
      }
      header={header()}
      list={{ ...reviews, refresh: () => Promise.all([reviews.refresh(), own.reload()]) }}
      renderItem={(review) => <GroupReviewItem {...reviewItemOf(review)} style={styles.review} />}
    />
  );
}

function OwnReview({ review, photo, onEdit }: { review?: ReviewInfo; photo: string; onEdit: () => void }) {
  const hasReview = Boolean(review);
  return (
    <>
      <View style={styles.own}>
        {review ? (
          <GroupReviewItem {...reviewItemOf(review)} hideBottomBorder photo={photo} style={styles.ownReview} />
        ) : null}
        <ReviewButton
          hasReview={hasReview}
          onPress={onEdit}
          size={hasReview ? 'medium' : 'large'}
          text={hasReview ? 'Edit Review' : 'Write a Review'}
        />
      </View>
      <SettingsSeperator />
    </>
  );
}

const styles = StyleSheet.create({
  own: { paddingVertical: 16, paddingHorizontal: SectionMargin },
  ownReview: { marginBottom: 0 },
  review: { marginTop: 16, marginBottom: 0, marginHorizontal: SectionMargin },
});
