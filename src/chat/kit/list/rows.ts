import dayjs from 'dayjs';
import { shallowEqual } from 'react-redux';
import type { ChatChannelState } from '../../client/chat-client';
import { groupStyleOf } from '../../components/alignment';
import type { ChatMessageInfo } from '../../records';
import type { MessageProps } from '../contexts';

export interface Row extends Pick<MessageProps, 'message' | 'alignment' | 'groupStyle' | 'readBy'> {
  /** Whether a date separator is shown above it. */
  startsDay: boolean;
}

/** After a pause this long, the same author's next message starts a new group with its own timestamp. */
const GROUP_GAP_MS = 5 * 60_000;

// Cached, because all rows are recomputed whenever a message is added.
const times = new WeakMap<ChatMessageInfo, { at: number; day: string }>();

function timeOf(message: ChatMessageInfo) {
  let time = times.get(message);
  if (!time) {
    const date = new Date(message.created_at);
    time = { at: date.getTime(), day: date.toDateString() };
    times.set(message, time);
  }
  return time;
}

const isSameDay = (one: ChatMessageInfo, other: ChatMessageInfo) => timeOf(one).day === timeOf(other).day;

const isSameGroup = (earlier?: ChatMessageInfo, later?: ChatMessageInfo) =>
  earlier?.type === 'regular' &&
  later?.type === 'regular' &&
  earlier.user?.id === later.user?.id &&
  // Only a group's last message shows the delivery mark, so failed and sent messages are not grouped.
  (earlier.status === 'failed') === (later.status === 'failed') &&
  isSameDay(earlier, later) &&
  timeOf(later).at - timeOf(earlier).at < GROUP_GAP_MS;

const lastRows = new WeakMap<ChatMessageInfo, Row>();

/** Reuses the previous object for an unchanged row, so that the list does not re-render it. */
function reuseRow(row: Row): Row {
  const last = lastRows.get(row.message);
  if (last && shallowEqual(last, row)) return last;
  lastRows.set(row.message, row);
  return row;
}

/** The rows of the list, the newest first. */
export function rowsOf({ messages, read }: Pick<ChatChannelState, 'messages' | 'read'>, userId: string): Row[] {
  const others = Object.values(read).filter(({ user }) => user.id !== userId);
  const readUntil = Math.max(0, ...others.map(({ last_read }) => Date.parse(last_read) || 0));
  const rows = messages.map((message, index): Row => {
    const before = messages[index - 1];
    const isOwn = message.user?.id === userId;
    return {
      message,
      alignment: isOwn ? 'right' : 'left',
      groupStyle: groupStyleOf(!isSameGroup(before, message), !isSameGroup(message, messages[index + 1])),
      readBy: isOwn && message.status === 'received' && timeOf(message).at <= readUntil,
      startsDay: !before || !isSameDay(before, message),
    };
  });
  return rows.map(reuseRow).reverse();
}

export function dayText(date: string, now: Date): string {
  const daysAgo = dayjs(now).startOf('day').diff(dayjs(date).startOf('day'), 'day');
  if (daysAgo === 0) return 'Today';
  if (daysAgo === 1) return 'Yesterday';
  return dayjs(date).format(daysAgo > 0 && daysAgo < 7 ? 'dddd' : 'MMMM D, YYYY');
}
