import { push } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import type { ChatShareMessage } from '../records';
import type { MessageEventInfoProps } from './MessageEventInfo';

// These records come from the sender, and the ids end up in request URLs, so they are validated.
const isId = (id: unknown) => (typeof id === 'number' || typeof id === 'string') && /^\d+$/.test(String(id));
const asText = (title: unknown) => (typeof title === 'string' ? title : '');

/** With it, the page asks for the user's membership without waiting for the event. */
const groupOf = ({ group }: { group?: { id: unknown } }) => (isId(group?.id) ? { id: Number(group?.id) } : undefined);

/** The cards that a message carries: its event, then its group. */
export function shareCardsOf({ event, group }: ChatShareMessage): MessageEventInfoProps[] {
  const cards: MessageEventInfoProps[] = [];
  const eventInfo = event?.eventInfo;
  const groupInfo = group?.groupInfo;
  if (eventInfo && isId(eventInfo.id)) {
    cards.push({
      title: asText(eventInfo.title),
      photo: getPhoto(eventInfo.photo),
      onPress: () => push('EventPage', { eventInfo: { id: Number(eventInfo.id), group: groupOf(eventInfo) } }),
    });
  }
  if (groupInfo && isId(groupInfo.id)) {
    cards.push({
      title: asText(groupInfo.name),
      photo: getPhoto(groupInfo.photo),
      onPress: () => push('GroupPage', { groupId: Number(groupInfo.id) }),
    });
  }
  return cards;
}
