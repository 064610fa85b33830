import { ERole } from '@/foundation/enums';
import { checkOwner } from '../../member-facts';
import type { MemberInfo } from '../../records';

export type MemberAction = 'view' | 'message' | 'makeAdmin' | 'removeAdmin' | 'removeMember';

type Holder = Pick<MemberInfo, 'id' | 'roles'>;

const runsGroup = (member: Holder) => checkOwner(member) || member.roles.includes(ERole.Admin);

/** What the sheet of a member offers to whoever looks at it. */
export function actionsFor(viewer: Holder | null, member: Holder): MemberAction[] {
  if (viewer?.id === member.id) return ['view'];
  if (!viewer || !runsGroup(viewer)) return ['view', 'message'];
  const countsAsAdmin = checkOwner(viewer) ? member.roles.includes(ERole.Admin) : runsGroup(member);
  return ['view', 'message', countsAsAdmin ? 'removeAdmin' : 'makeAdmin', 'removeMember'];
}

/** Takes the admins with the newest first. Gives the owner, then the others in the order in which they joined. */
export function adminsInOrder<Admin extends Holder>(newestFirst: Admin[]): Admin[] {
  const admins = [...newestFirst].reverse();
  const owner = admins.find(checkOwner);
  return owner ? [owner, ...admins.filter((admin) => admin !== owner)] : admins;
}

export const activeFirst = (members: MemberInfo[]) => [
  ...members.filter(({ isActive }) => isActive),
  ...members.filter(({ isActive }) => !isActive),
];
