/*
 * Draws communities and groups near the user as cards, from a state that is handed in whole
 * through the props. Without items it shows placeholders, a failure with a retry, or the view for
 * no data; as soon as there are items, they are drawn whatever the flags say. A card offers to
 * join until its item has an outcome, which then becomes the button's text.
 */
import { PostPlaceholders } from '@/boards/shared/PostPlaceholders';
import { jumpTo } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { displayStateAbbrevation } from '@/foundation/text/states';
import { FailedNotice } from '@/ui/page/Notice';
import { CardPanel } from '../../../shared/CardPanel';
import { EventCard } from '../../../shared/EventCard';
import { NoHomeData } from '../../../shared/NoHomeData';
import type { useRecommendations } from './use-recommendations';

const INACTIVE = {
  buttonColor: 'primary10',
  buttonTextColor: 'primary8',
  // Takes the place of `join`, so a press on the button of an item with an outcome sends nothing.
  onGoingPress: () => {},
} as const;

export function Recommendations({ items, isLoading, hasFailed, reload }: ReturnType<typeof useRecommendations>) {
  if (items.length === 0 && isLoading) return <PostPlaceholders />;
  // Tested after loading, so a retry under way shows placeholders instead of the old failure.
  if (items.length === 0 && hasFailed) return <FailedNotice retry={reload} />;
  // Nothing is near: the way to start something stands in for an empty row.
  if (items.length === 0) return <NoHomeData />;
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
