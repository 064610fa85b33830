import dayjs from 'dayjs';
import type { ChatChannelState } from '../client/chat-client';
import { type GroupStyle, groupStyleOf } from '../components/alignment';
import type { ChatEventInfo, ChatMessageInfo, ChatUserInfo } from '../records';

export type Entry =
  | ChatMessageInfo
  | { type: 'message.date'; id: string; date: string }
  | { type: 'channel.event'; id: string; event: ChatEventInfo };

const isMessage = (entry: Entry): entry is ChatMessageInfo => 'created_at' in entry;

/** The messages with a date before each day's first, and behind each who came or went. Deleted ones get neither. */
export function insertDates(messages: ChatMessageInfo[], eventHistory: Record<string, ChatEventInfo[]> = {}): Entry[] {
  const entries: Entry[] = [];
  let shownDay: string | undefined;
  for (const message of messages) {
    const { id, created_at: date, deleted_at } = message;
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
  if (!neighbour || !isMessage(neighbour)) return true;
  const { type, attachments, deleted_at } = neighbour;
  return (
    type === 'system' || type === 'error' || attachments.length > 0 || !!deleted_at || neighbour.user.id !== user.id
  );
}

/** Where each message stands in a run by one author, by its id. */
export function getGroupStyles(entries: Entry[], noGroupByUser = false): Record<string, GroupStyle[]> {
  const styles: Record<string, GroupStyle[]> = {};
  for (const [at, entry] of entries.entries()) {
    if (!isMessage(entry)) continue;
    const style = groupStyleOf(breaksRun(entries[at - 1], entry), breaksRun(entries[at + 1], entry));
    const isVoid = !!entry.deleted_at || entry.type === 'error';
    const standsAlone = noGroupByUser || entry.attachments.length > 0 || (isVoid && style !== 'top');
    styles[entry.id] = [standsAlone ? 'single' : style];
  }
  return styles;
}

/** For whom each message is the last one read, by its id. */
export function getReadStates(messages: ChatMessageInfo[], read: ChatChannelState['read'] = {}) {
  const readers: Record<string, ChatUserInfo[]> = {};
  for (const { user, last_read } of Object.values(read)) {
    if (!last_read) continue;
    const last = messages.findLast(({ updated_at }) => updated_at && dayjs(updated_at).isBefore(last_read));
    if (last) readers[last.id] = [...(readers[last.id] ?? []), user];
  }
  return readers;
}

export const getLastReceived = (messages: ChatMessageInfo[]) =>
  messages.findLast(({ status }) => status === 'received')?.id;
