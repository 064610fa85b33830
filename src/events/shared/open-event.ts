import { navigate } from '@/foundation/navigation/service';
import { listReadOf } from '../later-reads';
import type { EventInfo } from '../records';

const eventInfoOf = (event: EventInfo) => ({
  id: event.id,
  // With it, the page can ask for the user's membership without waiting for the event.
  group: { id: event.group?.id },
  // The rows of a group's schedule are for one of the family. Those of Home are for all of it.
  memberId: listReadOf(event)?.memberId,
});

/** Opens the page of an event from its row or card. */
export const openEvent = (event: EventInfo) => navigate('EventPage', { eventInfo: eventInfoOf(event) });

/** The same for a press on "Going?": the page opens with its confirm sheet. */
export const openEventToConfirm = (event: EventInfo) =>
  navigate('EventPage', { eventInfo: eventInfoOf(event), openModalConfirm: true });
