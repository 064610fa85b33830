import dayjs from 'dayjs';
import { shallowEqual } from 'react-redux';
import type { ChatChannelState } from '../../client/chat-client';
import { groupStyleOf } from '../../components/alignment';
import type { ChatMessageInfo } from '../../records';
import type { MessageProps } from '../contexts';

export interface Row extends Pick<MessageProps, 'message' | 'alignment' | 'groupStyle' | 'readBy'> {
  /** The date stands above it. */
  startsDay: boolean;
}

/** After so long a pause the same author begins a new run, with a time of its own. */
const RUN_BREAKS_MS = 5 * 60_000;

// Kept for each message, since a long channel is gone through again whenever one is added.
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

const isOneRun = (earlier?: ChatMessageInfo, later?: ChatMessageInfo) =>
  earlier?.type === 'regular' &&
  later?.type === 'regular' &&
  earlier.user.id === later.user.id &&
  // The mark at the end of a run speaks for all of it.
  (earlier.status === 'failed') === (later.status === 'failed') &&
  isSameDay(earlier, later) &&
  timeOf(later).at - timeOf(earlier).at < RUN_BREAKS_MS;

const lastRows = new WeakMap<ChatMessageInfo, Row>();

/** A row that has not changed stays the same record, and the list passes over it. */
function kept(row: Row): Row {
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
    const isOwn = message.user.id === userId;
    return {
      message,
      alignment: isOwn ? 'right' : 'left',
      groupStyle: groupStyleOf(!isOneRun(before, message), !isOneRun(message, messages[index + 1])),
      readBy: isOwn && message.status === 'received' && timeOf(message).at <= readUntil,
      startsDay: !before || !isSameDay(before, message),
    };
  });
  return rows.map(kept).reverse();
}

export function dayText(date: string, now = dayjs()): string {
  const daysAgo = now.startOf('day').diff(dayjs(date).startOf('day'), 'day');
  if (daysAgo === 0) return 'Today';
  if (daysAgo === 1) return 'Yesterday';
  return dayjs(date).format(daysAgo > 0 && daysAgo < 7 ? 'dddd' : 'MMMM D, YYYY');
}
