import { hasSameName, type Named } from '@/foundation/text/same-name';
import type { MemberInfo } from './records';

export type Person = Pick<MemberInfo, 'userId' | 'firstName' | 'lastName' | 'memberUser' | 'memberUsers'>;

export type User = Named & { id: number };

/**
 * Whether a member is the user, not one of the family: their members carry the same `userId`, and the user as their contact.
 * So the names of member and contact decide. The user's own count only without a contact, since they may have changed.
 */
export function isUser(member: Person, user: User): boolean {
  const contacts = member.memberUsers ?? [member.memberUser];
  const own = contacts.find((contact) => contact?.userId === user.id);
  return member.userId === user.id && hasSameName(member, own ?? user);
}
