/*
 * Builds the message for a shared event or group, and the name under which a channel is listed.
 * The message pairs a web link as its text with the shared record itself.
 */
import type { Routes } from '@/foundation/navigation/routes';
import { getWebURL } from '@/foundation/settings';
import type { ChatChannel } from '../../client/chat-client';
import { NOBODY, namesOf, otherUsers } from '../../components/channel-kinds';
import type { ChatShareMessage } from '../../records';

/**
 * With 12 others in an unnamed channel, the first 9 are named.
 */
const MOST_NAMES = 9;

export function shareMessageOf({ event, group }: Routes['SelectChat']): ChatShareMessage {
  if (!event) return { text: `${getWebURL()}/${group.routeName}`, group: { groupInfo: group } };
  return {
    text: `${getWebURL()}/${event.groupRouteName || event.group.slug}/events/${event.id}`,
    event: { eventInfo: event },
  };
}

/** A channel without a name is called after the others in it. */
export const channelNameOf = (channel: ChatChannel, userId?: number) =>
  channel.data.name || namesOf(otherUsers(channel, userId).slice(0, MOST_NAMES)) || NOBODY;
