import { useSyncExternalStore } from 'react';
import { ERSVPStatus } from '@/foundation/enums';
import { listReadOf, type SingleReads, singleReadsOf, watchSingleReads } from '../later-reads';
import type { EventInfo } from '../records';

function latestOf(listed: EventInfo, { event, answers }: SingleReads): EventInfo {
  const list = listReadOf(listed);
  if (!list) return listed;
  const isLater = (read?: { began: number }) => read && read.began > list.began;
  const latest = isLater(event) ? { ...listed, ...event?.value, rsvpsSummary: event?.value.summary } : listed;
  const own = (isLater(answers) && answers?.value) || [];
  const ofMember = own.filter(({ memberId }) => !list.memberId || memberId === list.memberId);
  // As in the lists, a "Going" wins where the user has answered for several people.
  const answer = ofMember.find(({ status }) => status === ERSVPStatus.Going) ?? ofMember[0];
  return { ...latest, rsvpStatus: answer?.status ?? listed.rsvpStatus };
}

/** An event of a list, with what was read of it since the list was read. */
export function useLatestEvent<Listed extends EventInfo | undefined>(listed: Listed): Listed | EventInfo {
  const single = useSyncExternalStore(watchSingleReads, () => listed && singleReadsOf(listed.id));
  return listed && single ? latestOf(listed, single) : listed;
}
