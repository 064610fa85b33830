import { push } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import type { ChatShareMessage } from '../records';
import type { MessageEventInfoProps } from './MessageEventInfo';

// These records come from the sender, and the id ends up in request URLs, so they are validated.
const isId = (id: unknown) => (typeof id === 'number' || typeof id === 'string') && /^\d+$/.test(String(id));
const asText = (title: unknown) => (typeof title === 'string' ? title : '');

/** The cards that a message carries: its event, then its group. */
export function shareCardsOf({ event, group }: ChatShareMessage): MessageEventInfoProps[] {
  const cards: MessageEventInfoProps[] = [];
  const eventInfo = event?.eventInfo;
  const groupInfo = group?.groupInfo;
  if (eventInfo && isId(eventInfo.id)) {
    cards.push({
      title: asText(eventInfo.title),
      photo: getPhoto(eventInfo.photo),
      onPress: () => push('EventPage', { eventInfo: { ...eventInfo, id: Number(eventInfo.id) } }),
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
