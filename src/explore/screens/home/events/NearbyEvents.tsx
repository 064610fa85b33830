import type { EventInfo } from '@/events/records';
import { openEvent, openEventToConfirm } from '@/events/shared/open-event';
import { ERSVPStatus } from '@/foundation/enums';
import { jumpTo } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { formatEventTagTime } from '@/foundation/time/event-times';
import { CardPanel } from '../../../shared/CardPanel';
import { EventCard } from '../../../shared/EventCard';

const GOING = { buttonText: 'You are going', buttonColor: 'primary10', buttonTextColor: 'primary8' } as const;

export function NearbyEvents({ events }: { events: EventInfo[] }) {
  return (
    <CardPanel
      buttonText="See more"
      heading="Happening near you"
      onPress={() => jumpTo('Explore', 'Explore', { activeTab: 'events' })}
      text="Your groups don't have any upcoming events, check out these other events happening near you."
    >
      {events.map((event) => (
        <EventCard
          {...(event.rsvpStatus === ERSVPStatus.Going ? GOING : { onGoingPress: () => openEventToConfirm(event) })}
          date={(now) => formatEventTagTime(event.schedule.onStart, event.schedule.timeZone, now)}
          key={event.id}
          name={event.title}
          onPress={() => openEvent(event)}
          photo={getPhoto(event.photo)}
        />
      ))}
    </CardPanel>
  );
}
