/*
 * Draws a panel of event cards, one for each event passed in, with a button that depends on the
 * user's answer and on the clock. Each row takes the latest record of its event and the present
 * time from hooks, and `answerOf` turns the two into the button's props. A press on a card opens
 * its event, while "See more" leads to the events tab of Explore.
 */
import type { EventInfo } from '@/events/records';
import { HAS_BEGUN } from '@/events/shared/event-row';
import { openEvent, openEventToConfirm } from '@/events/shared/open-event';
import { useLatestEvent } from '@/events/shared/use-latest-event';
import { ERSVPStatus } from '@/foundation/enums';
import { jumpTo } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { formatEventTagTime } from '@/foundation/time/event-times';
import { useNow } from '@/foundation/time/use-now';
import { readUTC } from '@/foundation/time/zones';
import { CardPanel } from '@/ui/rows/CardPanel';
import { EventCard, type EventCardProps } from '@/ui/rows/EventCard';

const GOING = { buttonText: 'You are going', buttonColor: 'primary10', buttonTextColor: 'primary8' } as const;

/**
 * The order decides: someone who is going still reads "You are going" after the start. A start
 * equal to `now` already counts as begun, and only an event still to come gets `onGoingPress`.
 */
function answerOf(event: EventInfo, now: Date): Partial<EventCardProps> {
  if (event.rsvpStatus === ERSVPStatus.Going) return GOING;
  if (readUTC(event.schedule.onStart) <= now) return { buttonText: HAS_BEGUN, buttonTextColor: 'gray6' };
  return { onGoingPress: () => openEventToConfirm(event) };
}

function NearbyEvent({ listed }: { listed: EventInfo }) {
  const event = useLatestEvent(listed);
  const now = useNow();
  return (
    <EventCard
      {...answerOf(event, now)}
      date={(now) => formatEventTagTime(event.schedule.onStart, event.schedule.timeZone, now)}
      name={event.title}
      onPress={() => openEvent(event)}
      photo={getPhoto(event.photo)}
    />
  );
}

export function NearbyEvents({ events }: { events: EventInfo[] }) {
  return (
    <CardPanel
      buttonText="See more"
      heading="Happening near you"
      onPress={() => jumpTo('Explore', 'Explore', { activeTab: 'events' })}
      text="Your groups don't have any upcoming events, check out these other events happening near you."
    >
      {events.map((event) => (
        <NearbyEvent key={event.id} listed={event} />
      ))}
    </CardPanel>
  );
}
