import noEvents from '@/assets/images/noevent1.webp';
import type { EventInfo } from '@/events/records';
import { navigate } from '@/foundation/navigation/service';
import { openAddress } from '@/platform/open-address';
import { EventBillboardCard } from './EventBillboardCard';
import { GuideCard } from './GuideCard';
import { mapSearchOf } from './rules';

interface EventsListProps {
  isAdmin: boolean;
  upcomingEvents: EventInfo[];
  createEvent: () => void;
  navigateToExplore: () => void;
  sendReminder: (eventId: number) => void;
}

/** @unused A group's next two events. */
export function EventsList({ isAdmin, upcomingEvents, createEvent, navigateToExplore, sendReminder }: EventsListProps) {
  if (upcomingEvents.length === 0) {
    return (
      <GuideCard
        boxShadow
        buttonText={isAdmin ? 'Event Create' : 'Explore'}
        description="Your members are looking for next event."
        onPressButton={isAdmin ? createEvent : navigateToExplore}
        title="No upcoming events"
        titleImage={noEvents}
      />
    );
  }
  return upcomingEvents.slice(0, 2).map((event, itemIndex) => {
    const { id, title, isCanceled, rsvpStatus, schedule } = event;
    const { onStart, timeZone, location } = schedule;
    const open = () => navigate('EventPage', { eventInfo: event });
    return (
      <EventBillboardCard
        {...{ itemIndex, isAdmin, title, isCanceled, rsvpStatus, onStart, timeZone, location }}
        eventType={event.type ?? event.eventType}
        hasParticipantLimit={event.options.hasParticipantLimit}
        key={id}
        onPressCard={open}
        onPressLeftButton={open}
        onPressRightButton={() => (isAdmin ? sendReminder(id) : openAddress(mapSearchOf(location)))}
        placeName={location.placeName}
        rsvpSummary={event.summary}
      />
    );
  });
}
