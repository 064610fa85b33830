import dayjs from 'dayjs';
import type { ChatChannelState } from '../client/chat-client';
import { type GroupStyle, groupStyleOf } from '../components/alignment';
import type { ChatEventInfo, ChatMessageInfo, ChatUserInfo } from '../records';

/** A marker that may appear among the messages; it renders nothing. */
export interface ReadMarker extends Pick<ChatMessageInfo, 'id' | 'user' | 'created_at'> {
  type: 'message.read';
}

export type MessageEntry = ChatMessageInfo | ReadMarker;

export type Entry =
  | MessageEntry
  | { type: 'message.date'; id: string; date: string }
  | { type: 'channel.event'; id: string; event: ChatEventInfo };

const isMessage = (entry: Entry): entry is ChatMessageInfo => 'created_at' in entry && entry.type !== 'message.read';

/**
 * The messages, with a date above each day's first, and below each message the members who came or went after it.
 * @unused
 */
export function insertDates(messages: MessageEntry[], eventHistory: Record<string, ChatEventInfo[]> = {}): Entry[] {
  const entries: Entry[] = [];
  let shownDay: string | undefined;
  for (const message of messages) {
    if (message.type === 'message.read') {
      entries.push(message);
      continue;
    }
    const { id, created_at: date, deleted_at } = message;
    // A deleted message at the very top gets no date.
    const startsDay = shownDay ? !dayjs(date).isSame(shownDay, 'day') : !deleted_at;
    if (startsDay) {
      entries.push({ type: 'message.date', id: `date-${id}`, date });
      shownDay = date;
    }
    entries.push(message);
    const events = deleted_at ? [] : (eventHistory[id] ?? []);
    for (const [at, event] of events.entries()) entries.push({ type: 'channel.event', id: `event-${id}-${at}`, event });
  }
  return entries;
}

function breaksRun(neighbour: Entry | undefined, { user }: ChatMessageInfo): boolean {
  if (neighbour?.type === 'message.read') return neighbour.user?.id !== user?.id;
  if (!neighbour || !isMessage(neighbour)) return true;
  const { type, attachments, deleted_at } = neighbour;
  return (
    type === 'system' || type === 'error' || attachments.length > 0 || !!deleted_at || neighbour.user?.id !== user?.id
  );
}

/** @unused Where each message stands in a run by one author, by its id. */
export function getGroupStyles(entries: Entry[], noGroupByUser = false): Record<string, GroupStyle[]> {
  const styles: Record<string, GroupStyle[]> = {};
  for (const [at, entry] of entries.entries()) {
    if (!isMessage(entry)) continue;
    const style = groupStyleOf(breaksRun(entries[at - 1], entry), breaksRun(entries[at + 1], entry));
    const isDeletedOrError = !!entry.deleted_at || entry.type === 'error';
    const standsAlone = noGroupByUser || entry.attachments.length > 0 || (isDeletedOrError && style !== 'top');
    styles[entry.id] = [standsAlone ? 'single' : style];
  }
  return styles;
}

/** @unused For each message id, the users for whom it is the last message read. */
export function getReadStates(entries: Entry[], read: ChatChannelState['read'] = {}) {
  const messages = entries.filter(isMessage);
  const readers: Record<string, ChatUserInfo[]> = {};
  for (const { user, last_read } of Object.values(read)) {
    if (!last_read) continue;
    const last = messages.findLast(({ updated_at }) => updated_at && dayjs(updated_at).isBefore(last_read));
    if (last) readers[last.id] = [...(readers[last.id] ?? []), user];
  }
  return readers;
}

/** @unused */
export const getLastReceived = (entries: Entry[]) =>
  entries.filter(isMessage).findLast(({ status }) => status === 'received')?.id;
