import { navigate } from '@/foundation/navigation/service';
import type { EventInfo } from '../records';

type ListedEvent = Pick<EventInfo, 'id' | 'group'>;

/** With the group's id, the page can ask for the user's membership without waiting for the event. */
const eventInfoOf = ({ id, group }: ListedEvent) => ({ id, group: { id: group?.id } });

/** Opens the page of an event from its row or card. */
export const openEvent = (event: ListedEvent) => navigate('EventPage', { eventInfo: eventInfoOf(event) });

/** The same for a press on "Going?": the page opens with its confirm sheet. */
export const openEventToConfirm = (event: ListedEvent) =>
  navigate('EventPage', { eventInfo: eventInfoOf(event), openModalConfirm: true });
