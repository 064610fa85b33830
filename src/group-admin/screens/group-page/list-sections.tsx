/*
 * Previews a group's events, trainings and reviews, each leading to a full list on its own screen.
 * A section turns its first rows into items and hands them with the list's state to `Preview`,
 * which shows the rows if there are any and otherwise leaves it to `NoRows` to tell loading,
 * failure and emptiness apart. Events and trainings each bring a sharing hook, whose `picker`
 * drives the modal mounted beside the preview.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { CoachInfo } from '@/coaching/records';
import { CoachingListItem } from '@/coaching/shared/CoachingListItem';
import { listingCardOf, openCoachPage } from '@/coaching/shared/listing-card';
import { useListingSharing } from '@/coaching/shared/listing-sharing';
import type { EventInfo } from '@/events/records';
import { listItemOf } from '@/events/shared/event-row';
import { useEventSharing } from '@/events/shared/event-sharing';
import { ListItem } from '@/events/shared/ListItem';
import { openEvent, openEventToConfirm } from '@/events/shared/open-event';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import type { GroupInfo } from '@/groups/records';
import { GroupReviewItem } from '@/groups/shared/GroupReviewItem';
import { HeaderTouch } from '@/ui/header/HeaderTouch';
import { FailedNotice } from '@/ui/page/Notice';
import { NoEvent, NoPost, NoTraining } from '@/ui/pictures/empty-states';
import { ShareModal } from '@/ui/share/ShareModal';
import { TextBody, TextHead } from '@/ui/text/texts';
import type { ReviewInfo } from '../../records';
import { reviewItemOf } from '../reviews/reviews';
import type { FirstRows } from './use-group-page';

interface PreviewProps {
  title: string;
  onSeeAll: () => void;
  /**
   * Without the items, because `Preview` judges by the rendered rows. With `unknown` one component
   * serves lists of different records.
   */
  list: Omit<FirstRows<unknown>, 'items'>;
  /** Shown when the list has been read and has no rows. */
  empty: { Picture: typeof NoEvent; text: string };
  /**
   * Has to be an array: `Preview` reads its `length`, which a single element would not have.
   */
  children: ReactNode[];
}

/**
 * Failure is handled first and loading second; whatever phase remains counts as read and empty. A
 * further phase would need its own branch, or it would claim that there are no rows.
 */
function NoRows({ list, empty: { Picture, text } }: Pick<PreviewProps, 'list' | 'empty'>) {
  if (list.phase === 'failed') return <FailedNotice retry={list.refresh} />;
  return (
    <View style={styles.empty}>
      {list.phase === 'loading' ? (
        <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} />
      ) : (
        <>
          <Picture height={80} width={80} />
          <TextBody color="gray4" size={1}>
            {text}
          </TextBody>
        </>
      )}
    </View>
  );
}

/** The first few rows of a list that has a screen of its own. */
function Preview({ title, onSeeAll, list, empty, children: rows }: PreviewProps) {
  // Rows take precedence over the phase, so a list that is being refreshed, or whose refresh
  // failed, keeps what it shows. Without rows "See All" is hidden as well.
  const hasRows = rows.length > 0;
  return (
    <View style={styles.preview}>
      <View style={styles.top}>
        <TextHead accessibilityRole="header" size={3}>
          {title}
        </TextHead>
        {hasRows ? (
          <HeaderTouch accessibilityLabel={`See All ${title}`} onPress={onSeeAll}>
            <TextBody color="primary8" size={1}>
              See All
            </TextBody>
          </HeaderTouch>
        ) : null}
      </View>
      {hasRows ? rows : <NoRows empty={empty} list={list} />}
    </View>
  );
}

export function EventsSection({ group, events }: { group: GroupInfo; events: FirstRows<EventInfo> }) {
  // The modal is rendered next to `Preview`, not inside it: as a further child it would count as a
  // row, and the empty state would never appear.
  const { share, picker } = useEventSharing();
  // Of five events the first three are shown, in the order given, and the others are left to "See
  // All". The handlers stand after the spread, so they win over anything of the same name from
  // `listItemOf`.
  return (
    <>
      <Preview
        empty={{ Picture: NoEvent, text: 'No Upcoming Events' }}
        list={events}
        onSeeAll={() => navigate('GroupUpcomingEvents', { group })}
        title="Upcoming Events"
      >
        {events.items.slice(0, 3).map((event) => (
          <ListItem
            {...listItemOf(event)}
            key={event.id}
            onPress={() => openEvent(event)}
            onPressGoing={() => openEventToConfirm(event)}
            onPressShare={() => share(event)}
          />
        ))}
      </Preview>
      <ShareModal {...picker} />
    </>
  );
}

export function TrainingsSection({ groupId, trainings }: { groupId: number; trainings: FirstRows<CoachInfo> }) {
  const { share, picker } = useListingSharing();
  // Shows two cards at most. The rating is taken from each listing's own `group`, not from the
  // group of the page, so it is as recent as the list of trainings.
  return (
    <>
      <Preview
        empty={{ Picture: NoTraining, text: 'No Training/Coaching' }}
        list={trainings}
        onSeeAll={() => navigate('GroupTrainings', { groupId })}
        title="Training/Coaching"
      >
        {trainings.items.slice(0, 2).map((listing) => (
          <View key={listing.id} style={styles.training}>
            <CoachingListItem
              {...listingCardOf(listing)}
              onPrimaryPress={() => openCoachPage(listing)}
              onSecondaryPress={() => share(listing)}
              rating={listing.group.point}
              reviewsCount={listing.group.reviewsCount}
            />
          </View>
        ))}
      </Preview>
      <ShareModal {...picker} />
    </>
  );
}

interface ReviewsSectionProps {
  groupId: number;
  reviews: FirstRows<ReviewInfo>;
  /**
   * Absent while the number is not known, which is different from zero.
   */
  count?: number;
}

/**
 * The comparison with undefined keeps a count of 0 visible as "Reviews (0)"; a plain truth test
 * would drop it. The count is independent of the rows: with 12 reviews the title says 12 above
 * three items. It also ends up in the label of "See All", by which the tests find the button.
 */
export function ReviewsSection({ groupId, reviews, count }: ReviewsSectionProps) {
  return (
    <Preview
      empty={{ Picture: NoPost, text: 'No Reviews' }}
      list={reviews}
      onSeeAll={() => navigate('GroupReviews', { groupId })}
      title={count === undefined ? 'Reviews' : `Reviews (${count})`}
    >
      {reviews.items.slice(0, 3).map((review) => (
        <GroupReviewItem {...reviewItemOf(review)} key={review.id} style={styles.review} />
      ))}
    </Preview>
  );
}

/**
 * `empty` gives the spinner and the picture the same minimum height, so the sections below move
 * little or not at all when one replaces the other.
 */
const styles = StyleSheet.create({
  preview: { paddingTop: 24, paddingHorizontal: SectionMargin },
  top: { flexDirection: 'row', justifyContent: 'space-between' },
  empty: { justifyContent: 'center', alignItems: 'center', gap: 8, minHeight: 156, paddingVertical: 24 },
  // The card brings its own side margins.
  training: { marginHorizontal: -SectionMargin },
  review: { marginTop: 16, marginBottom: 0 },
});
