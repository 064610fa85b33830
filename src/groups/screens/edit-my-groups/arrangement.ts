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

/** Two devices may each have pinned a group. The second one is then listed, as normal. */
export function arrange(loaded: GroupInfo[]): Arrangement {
  const pinnedGroup = loaded.find(isPinned);
  const listedGroups = loaded
    .filter((group) => group !== pinnedGroup && !isHidden(group))
    .map((group) => (isPinned(group) ? withPriority(group, EGroupPriority.Normal) : group));
  return { loaded, pinnedGroup, listedGroups, hiddenGroups: loaded.filter(isHidden), changed: [] };
}

export const sorted = (arrangement: Arrangement, sort: string): Arrangement => ({
  ...arrangement,
  listedGroups: sortGroups(arrangement.listedGroups, sort),
  hiddenGroups: sortGroups(arrangement.hiddenGroups, sort),
});

/** The group that was pinned before goes to the end of the listed ones. */
export function pin(arrangement: Arrangement, group: GroupInfo): Arrangement {
  const pinnedGroup = withPriority(group, EGroupPriority.Pinned);
  const former = arrangement.pinnedGroup && withPriority(arrangement.pinnedGroup, EGroupPriority.Normal);
  const andFormer = (groups: GroupInfo[]) => (former ? endingWith(groups, former) : groups);
  return {
    ...arrangement,
    pinnedGroup,
    listedGroups: without(andFormer(arrangement.listedGroups), group),
    changed: endingWith(andFormer(arrangement.changed), pinnedGroup),
  };
}

/** The group comes first among the listed ones, until they are sorted again. */
export function unpin(arrangement: Arrangement, group: GroupInfo): Arrangement {
  const listed = withPriority(group, EGroupPriority.Normal);
  return {
    ...arrangement,
    pinnedGroup: undefined,
    listedGroups: [listed, ...arrangement.listedGroups],
    changed: endingWith(arrangement.changed, listed),
  };
}

/** At least one group must stay visible. */
export const mayHide = ({ pinnedGroup, listedGroups }: Arrangement) => Boolean(pinnedGroup) || listedGroups.length > 1;

export function hide(arrangement: Arrangement, group: GroupInfo, sort: string): Arrangement {
  const hidden = withPriority(group, EGroupPriority.Hidden);
  const listedGroups = without(arrangement.listedGroups, group);
  const hiddenGroups = [...arrangement.hiddenGroups, hidden];
  return sorted({ ...arrangement, listedGroups, hiddenGroups, changed: endingWith(arrangement.changed, hidden) }, sort);
}

/** Unhides a group. If it was listed when the editor opened, there is no change to send for it. */
export function show(arrangement: Arrangement, group: GroupInfo, sort: string): Arrangement {
  const listed = withPriority(group, EGroupPriority.Normal);
  const wasListed = arrangement.loaded.some((loaded) => loaded.id === group.id && isListed(loaded));
  const listedGroups = [...arrangement.listedGroups, listed];
  const hiddenGroups = without(arrangement.hiddenGroups, group);
  const changed = wasListed ? without(arrangement.changed, group) : endingWith(arrangement.changed, listed);
  return sorted({ ...arrangement, listedGroups, hiddenGroups, changed }, sort);
}

/** Whether the user has pinned another group here. */
export const isRepinned = ({ changed }: Arrangement): boolean => changed.some(isPinned);

/**
 * What "Done" sends. With any change, every group that is marked as pinned without being the pinned one becomes normal. For a
 * newly pinned group that goes by the groups as they are `now`.
 */
export function changesOf(arrangement: Arrangement, now = arrangement.loaded): GroupInfo[] {
  const { loaded, changed, pinnedGroup } = arrangement;
  if (changed.length === 0) return [];
  const settled = new Set([pinnedGroup, ...changed].map((group) => group?.id));
  const known = isRepinned(arrangement) ? now : loaded;
  const strays = known.filter((group) => isPinned(group) && !settled.has(group.id));
  return [...changed, ...strays.map((group) => withPriority(group, EGroupPriority.Normal))];
}
