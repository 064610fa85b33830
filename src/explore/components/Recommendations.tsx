/*
 * Shows groups nearby as cards to open or join, or tells why there are none. The caller runs
 * `useRecommendations` and passes its result in, so this component only chooses what to draw.
 * Whether the user has groups comes from the store and matters only when the list is empty.
 */
import { PostPlaceholders } from '@/boards/shared/PostPlaceholders';
import { jumpTo } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppSelector } from '@/foundation/store/hooks';
import { displayStateAbbrevation } from '@/foundation/text/states';
import { hasNoGroups } from '@/groups/selectors';
import { EmptyTab } from '@/groups/shared/EmptyTab';
import { FailedNotice } from '@/ui/page/Notice';
import { NoPost } from '@/ui/pictures/empty-states';
import { CardPanel } from '@/ui/rows/CardPanel';
import { EventCard } from '@/ui/rows/EventCard';
import { NoHomeData } from './NoHomeData';
import type { useRecommendations } from './use-recommendations';

/**
 * Laid over a card whose item has an outcome: the button then shows that outcome in other colours,
 * and a press on it does nothing.
 */
const INACTIVE = {
  buttonColor: 'primary10',
  buttonTextColor: 'primary8',
  onGoingPress: () => {},
} as const;

export function Recommendations({ items, isLoading, hasFailed, reload }: ReturnType<typeof useRecommendations>) {
  const isWithoutGroups = useAppSelector(hasNoGroups);
  // Loading and failure are looked at only while there are no items, so cards already shown stay
  // during a reload or after a failed one. Both come before the empty states, or the user would
  // read that nothing is nearby before that is known.
  if (items.length === 0 && isLoading) return <PostPlaceholders />;
  if (items.length === 0 && hasFailed) return <FailedNotice retry={reload} />;
  // Only who has no groups hears that there are none.
  if (items.length === 0 && isWithoutGroups) return <NoHomeData />;
  // Reached only by a user who has groups, once loading has ended without a failure.
  if (items.length === 0) {
    return (
      <EmptyTab text="No Posts">
        <NoPost height={100} width={100} />
      </EmptyTab>
    );
  }
  // An item without an outcome offers "Join"; pressing the card itself opens the group either way.
  // An empty city or state is dropped before the two are joined, so no stray comma is left.
  return (
    <CardPanel
      buttonText="See more"
      heading="Communities & groups near you"
      onPress={() => jumpTo('Explore', 'Explore', { activeTab: 'groups' })}
      text="Engage with communities in your neighborhood."
    >
      {items.map(({ key, name, photo, location, outcome, open, join }) => (
        <EventCard
          {...(outcome ? { ...INACTIVE, buttonText: outcome } : { buttonText: 'Join', onGoingPress: join })}
          key={key}
          name={name}
          onPress={open}
          photo={getPhoto(photo)}
          subtext={[location.city, displayStateAbbrevation(location.state ?? '')].filter(Boolean).join(', ')}
        />
      ))}
    </CardPanel>
  );
}
