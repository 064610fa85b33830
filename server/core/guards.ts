import type { Account, Session } from '@server/world/accounts';
import { groupById } from '@server/world/groups';
import { type GroupMember, membersOf } from '@server/world/members';
import { type StoredUser, userOfAccount } from '@server/world/users';
import type { World } from '@server/world/world';
import { EGroupPrivacy, ERole } from '@/foundation/enums';
import { forbidden, unauthorized } from './refusal';
import type { Guard } from './route';

export const anyone: Guard<object> = () => ({});

interface SignedIn {
  account: Account;
  session: Session;
}

/** Somebody who has signed in, with or without a profile. */
export const signedIn: Guard<SignedIn> = ({ account, session }) => {
  if (!account || !session) throw unauthorized();
  return { account, session };
};

/** Somebody with a profile. */
export const withProfile: Guard<SignedIn & { user: StoredUser }> = (caller) => {
  const who = signedIn(caller);
  const user = userOfAccount(caller.world, who.account.sub);
  if (!user) throw forbidden();
  return { ...who, user };
};

/** The user whose id the path names, and nobody else. */
export const self: Guard<SignedIn & { user: StoredUser }, { userId: number }> = (caller) => {
  const who = withProfile(caller);
  if (who.user.id !== caller.params.userId) throw forbidden();
  return who;
};

/** A user's members in a group: the user in person, the user's children, or both. */
export const ownMembers = (world: World, user: StoredUser, groupId: number): GroupMember[] =>
  membersOf(world, groupId).filter(({ userId }) => userId === user.id);

const isAdmin = ({ roles }: GroupMember) => roles.includes(ERole.Admin);

export const isAdminOf = (world: World, user: StoredUser, groupId: number): boolean =>
  ownMembers(world, user, groupId).some(isAdmin);

/** Only a group's members may see who is in it. This holds for every list of names: answers, likes, readers. */
export const seesPeopleOf = (world: World, user: StoredUser, groupId: number): boolean =>
  ownMembers(world, user, groupId).length > 0;

/** What is written in a private or closed group, such as posts and discussions, is for its members only. */
export const readsTalkOf = (world: World, user: StoredUser, groupId: number): boolean =>
  groupById(world, groupId)?.groupPrivacy === EGroupPrivacy.Public || seesPeopleOf(world, user, groupId);

/** Somebody who belongs to the group that the path names, in person or for a child. */
export const groupMember: Guard<{ account: Account; user: StoredUser; member: GroupMember }, { groupId: number }> = (
  caller,
) => {
  const who = withProfile(caller);
  const [member] = ownMembers(caller.world, who.user, caller.params.groupId);
  if (!member) throw forbidden();
  return { ...who, member };
};

/** Somebody who manages the group that the path names. */
export const groupAdmin: Guard<{ account: Account; user: StoredUser; admin: GroupMember }, { groupId: number }> = (
  caller,
) => {
  const who = withProfile(caller);
  const admin = ownMembers(caller.world, who.user, caller.params.groupId).find(isAdmin);
  if (!admin) throw forbidden();
  return { ...who, admin };
};

/** The member that a call claims to act as. Refuses unless it is one of the caller's own. */
export function ownMember(world: World, user: StoredUser, groupId: number, memberId: number): GroupMember {
  const member = ownMembers(world, user, groupId).find(({ id }) => id === memberId);
  if (!member) throw forbidden();
  return member;
}

export function ownAdmin(world: World, user: StoredUser, groupId: number, memberId: number): GroupMember {
  const member = ownMember(world, user, groupId, memberId);
  if (!isAdmin(member)) throw forbidden();
  return member;
}
