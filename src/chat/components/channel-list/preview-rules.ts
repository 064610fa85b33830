import type { ChatChannelState } from '../../client/chat-client';
import type { ChatMessageInfo, ChatUserInfo } from '../../records';
import { usersOf } from '../channel-kinds';

const two = (part: number) => String(part % 100).padStart(2, '0');

function timeLabel(sent: Date, now: Date) {
  if (sent.toDateString() === now.toDateString()) return `${two(sent.getHours())}:${two(sent.getMinutes())}`;
  return [sent.getDate(), sent.getMonth() + 1, sent.getFullYear()].map(two).join('/');
}

function lineOf({ text, command, attachments }: ChatMessageInfo) {
  if (text) return text;
  if (command) return `/${command}`;
  return attachments.length > 0 ? '🏙 Attachment...' : 'Empty message...';
}

/** What a row says of its channel's last message. */
export function getLatestMessage(last: ChatMessageInfo | undefined, now = new Date()) {
  if (!last) return { text: 'Nothing yet...', created_at: '' };
  if (last.deleted_at) return { text: 'Message deleted', created_at: '' };
  return { text: lineOf(last), created_at: timeLabel(new Date(last.created_at), now) };
}

export const otherUsers = (members: ChatChannelState['members'], ownId: string) =>
  usersOf(members).filter(({ id }) => id !== ownId);

export const namesOf = (users: ChatUserInfo[]) => users.map(({ name, id }) => name || id || 'Unnamed User').join(', ');
