import { EGroupPriority } from '@/foundation/enums';
import { isHidden, isListed, isPinned, withPriority } from '../../priority';
import type { GroupInfo } from '../../records';
import { sortGroups } from '../../sort-groups';

/** The user's groups while they are being edited. Each copy carries its edited priority. */
export interface Arrangement {
  /** As they were when the editor opened. */
  loaded: GroupInfo[];
  pinnedGroup?: GroupInfo;
  listedGroups: GroupInfo[];
  hiddenGroups: GroupInfo[];
  /** In the order of their last change, each once. */
  changed: GroupInfo[];
}

const without = (groups: GroupInfo[], { id }: GroupInfo) => groups.filter((group) => group.id !== id);
const endingWith = (groups: GroupInfo[], last: GroupInfo) => [...without(groups, last), last];

export const arrange = (loaded: GroupInfo[]): Arrangement => ({
  loaded,
  pinnedGroup: loaded.find(({ members }) => members?.some(({ priority }) => priority === EGroupPriority.Pinned)),
  listedGroups: loaded.filter(isListed),
  hiddenGroups: loaded.filter(isHidden),
  changed: [],
});

export const sorted = (now: Arrangement, sort: string): Arrangement => ({
  ...now,
  listedGroups: sortGroups(now.listedGroups, sort),
  hiddenGroups: sortGroups(now.hiddenGroups, sort),
});

/** The group that was pinned before goes to the end of the listed ones. */
export function pin(now: Arrangement, group: GroupInfo): Arrangement {
  const pinnedGroup = withPriority(group, EGroupPriority.Pinned);
  const former = now.pinnedGroup && withPriority(now.pinnedGroup, EGroupPriority.Normal);
  const andFormer = (groups: GroupInfo[]) => (former ? endingWith(groups, former) : groups);
  return {
    ...now,
    pinnedGroup,
    listedGroups: without(andFormer(now.listedGroups), group),
    changed: endingWith(andFormer(now.changed), pinnedGroup),
  };
}

/** The group keeps its priority until the changes are sent, and with it the first place among the listed ones. */
export const unpin = (now: Arrangement, group: GroupInfo): Arrangement => ({
  ...now,
  pinnedGroup: now.pinnedGroup?.id === group.id ? undefined : now.pinnedGroup,
  listedGroups: [group, ...without(now.listedGroups, group)],
  changed: endingWith(now.changed, group),
});

/** The tab must keep one group. */
export const mayHide = ({ pinnedGroup, listedGroups }: Arrangement) => Boolean(pinnedGroup) || listedGroups.length > 1;

export function hide(now: Arrangement, group: GroupInfo, sort: string): Arrangement {
  const hidden = withPriority(group, EGroupPriority.Hidden);
  const listedGroups = without(now.listedGroups, group);
  const hiddenGroups = [...now.hiddenGroups, hidden];
  return sorted({ ...now, listedGroups, hiddenGroups, changed: endingWith(now.changed, hidden) }, sort);
}

/** Nothing is sent for a group that is thereby back where it was. */
export function show(now: Arrangement, group: GroupInfo, sort: string): Arrangement {
  const listed = withPriority(group, EGroupPriority.Normal);
  const wasListed = now.loaded.some((loaded) => loaded.id === group.id && isListed(loaded));
  const listedGroups = [...now.listedGroups, listed];
  const hiddenGroups = without(now.hiddenGroups, group);
  const changed = wasListed ? without(now.changed, group) : endingWith(now.changed, listed);
  return sorted({ ...now, listedGroups, hiddenGroups, changed }, sort);
}

/** What "Done" sends. With any change, every group that is marked as pinned without being the pinned one becomes normal. */
export function changesOf({ loaded, changed, pinnedGroup }: Arrangement): GroupInfo[] {
  if (changed.length === 0) return [];
  const isStray = (group: GroupInfo) => isPinned(group) && group.id !== pinnedGroup?.id;
  const untouched = loaded.filter((group) => !changed.some(({ id }) => id === group.id));
  return [...changed, ...untouched.filter(isStray)].map((group) =>
    isStray(group) ? withPriority(group, EGroupPriority.Normal) : group,
  );
}
