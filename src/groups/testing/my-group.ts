import { EGroupPriority } from '@/foundation/enums';
import type { GroupInfo } from '../records';

/** One of the user's groups, with only what decides its place. It is known by one letter. */
export const myGroup = (name: string, priority: keyof typeof EGroupPriority = 'Normal') =>
  ({ id: name.charCodeAt(0), name, members: [{ priority: EGroupPriority[priority] ?? priority }] }) as GroupInfo;

export const namesOf = (groups: GroupInfo[]) => groups.map(({ name }) => name).join('');
