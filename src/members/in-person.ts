import type { MemberInfo } from './records';

type Person = Pick<MemberInfo, 'userId' | 'firstName' | 'memberUser' | 'memberUsers'>;

/**
 * Whether a member is the user in person. The user's children carry the same `userId`; what tells them apart is that their
 * contact, the parent, has another first name.
 */
export function isInPerson(member: Person, user: { id: number; firstName: string }): boolean {
  const { userId, firstName, memberUser, memberUsers = memberUser ? [memberUser] : [] } = member;
  if (userId !== user.id) return false;
  const contact = memberUsers.find((one) => one.userId === user.id) ?? user;
  return contact.firstName === firstName;
}
