import type { EventInfo } from '@/events/records';
import { jumpTo, navigate } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { formatEventTagTime } from '@/foundation/time/event-times';
import { CardPanel } from '../../../shared/CardPanel';
import { EventCard } from '../../../shared/EventCard';

export function NearbyEvents({ events }: { events: EventInfo[] }) {
  return (
    <CardPanel
      buttonText="See more"
      heading="Happening near you"
      onPress={() => jumpTo('Explore', 'Explore', { activeTab: 'events' })}
      text="Your groups don't have any upcoming events, check out these other events happening near you."
    >
      {events.map(({ id, title, photo, schedule }) => (
        <EventCard
          date={formatEventTagTime(schedule.onStart, schedule.timeZone)}
          key={id}
          name={title}
          onGoingPress={() => navigate('EventPage', { eventInfo: { id }, openModalConfirm: true })}
          onPress={() => navigate('EventPage', { eventInfo: { id } })}
          photo={getPhoto(photo)}
        />
      ))}
    </CardPanel>
  );
}
