/*
 * Lists the user's trainings and, when there are none, fills the empty place with experts near
 * home. The list is read once the tab has been visible, and only an empty answer together with a
 * known home gives the query for coaches nearby. Whatever comes of that second reading, be it a
 * loader, a failure, cards or a picture, is handed to the booking cards as their empty state.
 */
import { useState } from 'react';
import type { CoachInfo } from '@/coaching/records';
import { CoachService } from '@/coaching/service';
import { BookingCards } from '@/coaching/shared/BookingCards';
import { openCoachPage } from '@/coaching/shared/listing-card';
import { ColorSet } from '@/foundation/colors';
import { EDistance } from '@/foundation/enums';
import { centToDollar } from '@/foundation/money';
import { jumpTo } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppSelector } from '@/foundation/store/hooks';
import { keepSuggestions } from '@/ui/lists/keep-suggestions';
import { byId, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice } from '@/ui/page/Notice';
import { usePageData } from '@/ui/page/use-page-data';
import { NoTraining } from '@/ui/pictures/empty-states';
import { CardPanel } from '@/ui/rows/CardPanel';
import { EventCard } from '@/ui/rows/EventCard';
import { homeOf, profileOf } from '@/user/selectors';
import { EmptyHomeTab } from '../../../components/EmptyHomeTab';

const NEARBY = { distance: EDistance.TwentyFive, limit: 5 };

/**
 * For the first page `next` is absent, so both the page and the record count are passed as
 * undefined.
 */
const readPage = (userId: number, next?: NextPage) =>
  CoachService.getCoachesByUserId(userId, next?.page, next?.recordCount);

/** The trainings that are meant for the user, or else some near home. It loads when it is first `visible`. */
export function TrainingList({ visible }: { visible: boolean }) {
  const profile = useAppSelector(profileOf);
  const [wasShown, setWasShown] = useState(visible);
  // Set during rendering, so React renders again at once with the new value. The flag never
  // returns to false: hiding the tab keeps the list's key, and with it what has been read.
  if (visible && !wasShown) setWasShown(true);
  const list = usePagedList(wasShown ? profile?.id : undefined, readPage, byId);

  const home = profile && homeOf(profile);
  // `metaData` tells an answer without rows from a list that has not been answered yet. Without
  // that test, experts would be looked up before the trainings are known.
  const isEmpty = list.metaData !== undefined && list.items.length === 0;
  const query = home && isEmpty ? { latitude: home.latitude, longitude: home.longitude, ...NEARBY } : undefined;
  const nearby = usePageData(query, CoachService.getCoaches, { reloadOn: ['network'] });
  // Stands below the hooks because React needs them to run in the same order on every render, also
  // while the tab is hidden.
  if (!visible) return null;

  const suggestions = () => {
    // Loading counts only together with a query. A user without a known home has none, and falls
    // through to the empty picture instead of seeing a loader.
    if (query && nearby.phase === 'loading') return <PageLoader />;
    if (nearby.phase === 'failed') return <FailedNotice retry={nearby.reload} />;
    if (nearby.value?.items?.length) return <NearbyExperts listings={nearby.value.items} />;
    return (
      <EmptyHomeTab text="No Training/Coaching">
        <NoTraining height={100} width={100} />
      </EmptyHomeTab>
    );
  };
  return (
    <BookingCards
      {...keepSuggestions(list, isEmpty || !profile)}
      empty={suggestions()}
      style={list.items.length > 0 && { backgroundColor: ColorSet.white }}
    />
  );
}

function NearbyExperts({ listings }: { listings: CoachInfo[] }) {
  return (
    <CardPanel
      buttonText="See more"
      heading="Experts near you"
      onPress={() => jumpTo('Explore', 'Explore', { activeTab: 'coaches' })}
      text="Meet experts in your neighborhood. Pick up new skills & hobbies."
    >
      {listings.map((listing) => (
        <EventCard
          buttonText="Book now"
          key={listing.id}
          name={listing.title}
          onPress={() => openCoachPage(listing)}
          photo={getPhoto(listing.photo)}
          subtext={`Starting at $${centToDollar(listing.price)}/Session`}
        />
      ))}
    </CardPanel>
  );
}
