/*
 * Keeps the rows of an event list up to date without reading the list again. The hook subscribes
 * to the single reads of events and answers, and `latestOf` lays those that began after the list
 * over the listed event.
 */
import { useSyncExternalStore } from 'react';
import { answerInRow } from '../answer-in-row';
import { listReadOf, type SingleReads, singleReadsOf, watchSingleReads } from '../later-reads';
import type { EventInfo } from '../records';

function latestOf(listed: EventInfo, { event, answers }: SingleReads): EventInfo {
  const list = listReadOf(listed);
  if (!list) return listed;
  // The starts of the reads are compared: one that began before the list may hold older data even
  // if it arrived later.
  const isLater = (read?: { began: number }) => read && read.began > list.began;
  const latest = isLater(event) ? { ...listed, ...event?.value, rsvpsSummary: event?.value.summary } : listed;
  const own = (isLater(answers) && answers?.value) || [];
  // If no later answer fits the row's member, the list's own answer stays.
  return { ...latest, rsvpStatus: answerInRow(listed.eventType, own, list.memberId) ?? listed.rsvpStatus };
}

/** An event of a list, with what was read of it since the list was read. */
export function useLatestEvent<Listed extends EventInfo | undefined>(listed: Listed): Listed | EventInfo {
  // The snapshot is the stored object itself. Merging inside it would give a new object each time,
  // and React would render without end.
  const single = useSyncExternalStore(watchSingleReads, () => listed && singleReadsOf(listed.id));
  return listed && single ? latestOf(listed, single) : listed;
}
