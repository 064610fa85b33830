/*
 * Joins a paged list of listings to opening and sharing them. A card's primary press opens the
 * listing's page; its secondary press hands the listing to the sharing hook, whose `picker` props
 * drive the modal.
 */
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { ShareModal } from '@/ui/share/ShareModal';
import type { CoachInfo } from '../records';
import { CoachingListItem } from './CoachingListItem';
import { listingCardOf, openCoachPage } from './listing-card';
import { useListingSharing } from './listing-sharing';

/**
 * `renderItem` is left out because the cards are fixed here; other list props pass through.
 */
interface BookingCardsProps extends Omit<PagedListProps<CoachInfo>, 'renderItem'> {
  /** Shows how each listing's group is rated. */
  withRating?: boolean;
}

/** A list of trainings to book or to share. */
export function BookingCards({ withRating, ...list }: BookingCardsProps) {
  // One picker serves all cards, so the modal sits beside the list.
  const { share, picker } = useListingSharing();
  return (
    <>
      <PagedList
        {...list}
        onEndReachedThreshold={1}
        renderItem={(listing) => (
          <CoachingListItem
            {...listingCardOf(listing)}
            {...(withRating && { rating: listing.group.point, reviewsCount: listing.group.reviewsCount })}
            onPrimaryPress={() => openCoachPage(listing)}
            onSecondaryPress={() => share(listing)}
          />
        )}
      />
      <ShareModal {...picker} />
    </>
  );
}
