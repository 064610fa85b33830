import type { ChatChannelState } from '../../client/chat-client';
import { otherUsers, usersOf } from '../../components/channel-kinds';
import type { MessageAction } from '../../kit/contexts';

type Members = ChatChannelState['members'];

const MOST_NAMES = 3;

/** A channel without a name is called after the others in it. Empty while nobody is known. */
export function channelTitle(name: string | undefined, members: Members, userId?: number): string {
  if (name) return name;
  if (usersOf(members).length === 0) return '';
  const others = otherUsers(members, userId);
  if (others.length === 0) return 'Not found';
  const names = others.slice(0, MOST_NAMES).map((user) => user.name);
  return names.join(', ') + (others.length >= MOST_NAMES ? ' ...' : '');
}

export const messageActionsFor = (isMyMessage: boolean, isChannelAdmin: boolean): MessageAction[] =>
  isMyMessage || isChannelAdmin ? ['quotedReply', 'copyMessage', 'deleteMessage'] : ['quotedReply', 'copyMessage'];
