import { EGroupPriority } from '@/foundation/enums';
import { isHidden, isListed, withPriority } from '../../priority';
import type { GroupInfo } from '../../records';

/** The user's groups while they are put in order by hand. */
export interface Sequence {
  groups: GroupInfo[];
  /** The groups that were hidden or unhidden since the screen opened. */
  changed: GroupInfo[];
}

export const listedOf = ({ groups }: Sequence) => groups.filter(isListed);
export const hiddenOf = ({ groups }: Sequence) => groups.filter(isHidden);
export const idsOf = (sequence: Sequence) => [...listedOf(sequence), ...hiddenOf(sequence)].map(({ id }) => id);

export function toggleHidden({ groups, changed }: Sequence, group: GroupInfo): Sequence {
  const toggled = withPriority(group, isHidden(group) ? EGroupPriority.Normal : EGroupPriority.Hidden);
  const others = changed.filter(({ id }) => id !== group.id);
  return {
    groups: groups.map((one) => (one.id === group.id ? toggled : one)),
    changed: others.length < changed.length ? others : [...changed, toggled],
  };
}
