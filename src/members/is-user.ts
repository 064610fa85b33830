import { hasSameName, type Named } from '@/foundation/text/same-name';
import type { MemberInfo } from './records';

export type Person = Pick<MemberInfo, 'userId' | 'firstName' | 'lastName' | 'memberUser' | 'memberUsers'>;

export type User = Named & { id: number };

/**
 * Whether a member is the user, not one of the family: their members carry the same `userId`, and the user as their contact.
 * So the names of member and contact decide. The user's own count only without a contact, since they may have changed.
 */
export function isUser(member: Person, user: User): boolean {
  const { userId, memberUser, memberUsers = memberUser ? [memberUser] : [] } = member;
  return userId === user.id && hasSameName(member, memberUsers.find((contact) => contact.userId === user.id) ?? user);
}
