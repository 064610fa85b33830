import type { PagedList } from '@/foundation/http/paged-list';
import type { EventInfo, OwnRsvpInfo } from './records';

// A list shows events as they were when it was read. What is read of one of them later, such as the answer that the user has
// just given on its page, is kept here, and holds for the list's row until the list is read again.

interface ListRead {
  began: number;
  /** Whose answers the events carry. Without it they are the user's, who may answer for a whole family. */
  memberId?: number;
}

interface SingleParts {
  event: EventInfo;
  /** The user's own, and those of the user's members. */
  answers: OwnRsvpInfo[] | null;
}

export type SingleReads = { [Part in keyof SingleParts]?: { began: number; value: SingleParts[Part] } };

/** Counts the reads as they begin, since the reply to an older one may come later. */
let reads = 0;
const listReads = new WeakMap<EventInfo, ListRead>();
const singleReads = new Map<number, SingleReads>();
const listeners = new Set<() => void>();

/** Every call that lists events begins with this. The function that it returns takes the answer. */
export function beginList(memberId?: number) {
  const read = { began: ++reads, memberId };
  return <List extends PagedList<EventInfo> | EventInfo[] | null>(list: List): List => {
    const events = Array.isArray(list) ? list : list?.items;
    for (const event of events ?? []) listReads.set(event, read);
    return list;
  };
}

/** The same for what is read of one event. */
export function beginSingle<Part extends keyof SingleParts>(eventId: number, part: Part) {
  const began = ++reads;
  return (value: SingleParts[Part]): SingleParts[Part] => {
    const known = singleReads.get(eventId);
    if (began > (known?.[part]?.began ?? 0)) singleReads.set(eventId, { ...known, [part]: { began, value } });
    for (const listener of listeners) listener();
    return value;
  };
}

export const listReadOf = (event: EventInfo) => listReads.get(event);
export const singleReadsOf = (eventId: number) => singleReads.get(eventId);

/** Returns an unsubscribe function. */
export function watchSingleReads(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
