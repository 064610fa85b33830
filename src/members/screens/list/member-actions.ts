import { ERole } from '@/foundation/enums';
import { checkOwner } from '../../member-facts';
import type { MemberInfo } from '../../records';

export type MemberAction =
  'navigateToMemberProfile' | 'navigateToPrivateChat' | 'makeAdmin' | 'removeAdmin' | 'removeMember';

type WithRoles = Pick<MemberInfo, 'id' | 'roles'>;
type Person = WithRoles & Partial<Pick<MemberInfo, 'userId'>>;

const isOwnerOrAdmin = (member: WithRoles) => checkOwner(member) || member.roles.includes(ERole.Admin);

/** The actions that a member's sheet offers to the viewer. */
export function actionsFor(viewer: Person | null | undefined, member: Person): MemberAction[] {
  if (viewer?.id === member.id) return ['navigateToMemberProfile'];
  // A child is on its parent's account, and nobody chats with themselves.
  const isSameAccount = Boolean(member.userId) && member.userId === viewer?.userId;
  const forAll: MemberAction[] = isSameAccount
    ? ['navigateToMemberProfile']
    : ['navigateToMemberProfile', 'navigateToPrivateChat'];
  if (!viewer || !isOwnerOrAdmin(viewer)) return forAll;
  const countsAsAdmin = checkOwner(viewer) ? member.roles.includes(ERole.Admin) : isOwnerOrAdmin(member);
  return [...forAll, countsAsAdmin ? 'removeAdmin' : 'makeAdmin', 'removeMember'];
}

/** Takes the admins with the newest first. Returns the owner, then the others in the order in which they joined. */
export function adminsInOrder<Admin extends WithRoles>(newestFirst: Admin[]): Admin[] {
  const admins = [...newestFirst].reverse();
  const owner = admins.find(checkOwner);
  return owner ? [owner, ...admins.filter((admin) => admin !== owner)] : admins;
}

/** The inactive ones wait for the last page. Otherwise each further page would push them away under the user's finger. */
export const activeFirst = <Member extends Pick<MemberInfo, 'isActive'>>(members: Member[], isWhole: boolean) => [
  ...members.filter(({ isActive }) => isActive),
  ...(isWhole ? members.filter(({ isActive }) => !isActive) : []),
];
