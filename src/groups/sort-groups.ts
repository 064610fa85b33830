import { EMyGroupsSort } from '@/foundation/enums';
import { isPinned } from './priority';
import type { GroupInfo } from './records';

type Compare = (one: GroupInfo, other: GroupInfo) => number;

const ascending = (one: string | number, other: string | number) => Number(one > other) - Number(one < other);
const nameOf = ({ name }: GroupInfo) => name.toLowerCase();
// Visits and the join date are stored on the user's own member record.
const visitsOf = ({ members }: GroupInfo) => members?.[0]?.visitCount ?? 0;
const joinedOf = ({ members }: GroupInfo) => members?.[0]?.onJoined ?? '';

const orders = new Map<string, Compare>([
  [EMyGroupsSort.alphabetical, (one, other) => ascending(nameOf(one), nameOf(other))],
  [EMyGroupsSort.mostVisited, (one, other) => ascending(visitsOf(other), visitsOf(one))],
  [EMyGroupsSort.recent, (one, other) => ascending(joinedOf(other), joinedOf(one))],
]);

/**
 * The user's groups in the order of the user's choice, the pinned one first. Returns a new array. An unknown order,
 * such as a damaged stored one, changes nothing.
 */
export function sortGroups(groups: GroupInfo[], sort: string): GroupInfo[] {
  const compare = orders.get(sort);
  if (!compare) return [...groups];
  return [...groups].sort((one, other) => Number(isPinned(other)) - Number(isPinned(one)) || compare(one, other));
}

/** Keeps the visits by which the rows on show are sorted, so that none moves under the user's finger. */
export function withVisitsOf(shown: GroupInfo[] | null, groups: GroupInfo[]): GroupInfo[] {
  const before = new Map(shown?.map((group) => [group.id, visitsOf(group)]));
  return groups.map((group) => {
    const visitCount = before.get(group.id);
    if (visitCount === undefined) return group;
    return { ...group, members: group.members?.map((own, index) => (index === 0 ? { ...own, visitCount } : own)) };
  });
}
