import dayjs from 'dayjs';
import type { ChatMessageInfo } from '../../records';

const timeLabel = (sent: string, now: Date) =>
  dayjs(sent).format(dayjs(sent).isSame(now, 'day') ? 'HH:mm' : 'DD/MM/YY');

/** A message in one line. */
export function lineOf({ text, command, attachments }: ChatMessageInfo) {
  if (text) return text;
  if (command) return `/${command}`;
  return attachments.length > 0 ? '🏙 Attachment...' : 'Empty message...';
}

/** Messages that have failed stand below all others, until they are sent again. Newer ones are not hidden by them. */
export function newestOf(messages: ChatMessageInfo[]): ChatMessageInfo | undefined {
  const last = messages.at(-1);
  if (last?.status !== 'failed') return last;
  const arrived = messages.findLast(({ status }) => status !== 'failed');
  return arrived && dayjs(arrived.created_at).isAfter(last.created_at) ? arrived : last;
}

/** What a row says of its channel's last message. */
export function getLatestMessage(last: ChatMessageInfo | undefined, now: Date) {
  if (!last) return { text: 'Nothing yet...', created_at: '' };
  if (last.deleted_at) return { text: 'Message deleted', created_at: '' };
  // It waits in the channel to be tried again; its text alone would look sent.
  if (last.status === 'failed') return { text: 'Message failed', created_at: '' };
  return { text: lineOf(last), created_at: timeLabel(last.created_at, now) };
}
