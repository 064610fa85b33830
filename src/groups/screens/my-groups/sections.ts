import { isHidden, isPinned } from '../../priority';
import type { GroupInfo } from '../../records';

/** What the tab shows of the user's groups, which come with the pinned one first. */
export function sectionsOf(myGroups: GroupInfo[]) {
  const [first] = myGroups;
  const pinnedGroup = first && isPinned(first) ? first : undefined;
  // Two devices may each have pinned one.
  const groups = myGroups.filter((group) => group !== pinnedGroup && !isHidden(group));
  return {
    pinnedGroup,
    groups,
    // The editor is the only way to get a hidden group back.
    canEdit: groups.length > 0 || myGroups.some(isHidden),
  };
}
