import { jumpTo } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { displayStateAbbrevation } from '@/foundation/text/states';
import { CardPanel } from '../../../shared/CardPanel';
import { EventCard } from '../../../shared/EventCard';
import type { Recommendation } from './use-recommendations';

const JOINED = {
  buttonText: 'Joined',
  buttonColor: 'primary10',
  buttonTextColor: 'primary8',
  onGoingPress: () => {},
} as const;

export function Recommendations({ items }: { items: Recommendation[] }) {
  return (
    <CardPanel
      buttonText="See more"
      heading="Communities & groups near you"
      onPress={() => jumpTo('Explore', 'Explore', { activeTab: 'groups' })}
      text="Engage with communities in your neighborhood."
    >
      {items.map(({ key, name, photo, location, isJoined, open, join }) => (
        <EventCard
          {...(isJoined ? JOINED : { buttonText: 'Join', onGoingPress: join })}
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
