import { EMyGroupsSort } from '@/foundation/enums';
import { isPinned } from './priority';
import type { GroupInfo } from './records';

type Compare = (one: GroupInfo, other: GroupInfo) => number;

const ascending = (one: string | number, other: string | number) => Number(one > other) - Number(one < other);
const nameOf = ({ name }: GroupInfo) => name.toLowerCase();
// Each of the family has its own visits: they are counted for the member as whom the user opens the group.
const visitsOf = ({ members = [] }: GroupInfo) => members.reduce((sum, { visitCount = 0 }) => sum + visitCount, 0);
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
    const visits = before.get(group.id);
    if (visits === undefined) return group;
    const members = group.members?.map((own, index) => ({ ...own, visitCount: index === 0 ? visits : 0 }));
    return { ...group, members };
  });
}
