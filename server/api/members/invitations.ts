import type { Caller } from '@server/core/route';
import { photoAt } from '@server/pictures/photo';
import { type Account, findAccount } from '@server/world/accounts';
import { groupById } from '@server/world/groups';
import { allMembersOf, BELONGING, clubPerson, type StoredMember } from '@server/world/members';
import { fullName, type StoredUser, userOfAccount } from '@server/world/users';
import type { World } from '@server/world/world';
import { emailAddressValidation } from '@/foundation/text/validators';
import { admitMember } from './membership-changes';

type Host = Pick<Caller, 'world' | 'request' | 'sendMail'>;

/** The user who has verified this address. An unverified one would let anybody into a group by signing up with it. */
export function userWithVerifiedEmail(world: World, email: string): StoredUser | undefined {
  const account = findAccount(world, email);
  return account?.emailConfirmed ? userOfAccount(world, account.sub) : undefined;
}

/** Mails an invitation to a group. Returns false when the address is not valid. */
export function mailInvitation(
  { world, request, sendMail }: Host,
  email: string,
  groupId: number,
  by: StoredUser,
): boolean {
  const group = groupById(world, groupId);
  if (!group || !emailAddressValidation(email)) return false;
  sendMail({
    to: email,
    subject: `Join ${group.name} on Quorvel`,
    text: [
      `${fullName(by)} invites you to ${group.name}.`,
      'Sign up in the app with this address and verify it in your account settings. Then open the group and join it:',
      `${new URL(request.url).origin}/${group.slug}`,
    ].join('\n\n'),
  });
  return true;
}

/** Links a member who was added without an account to a user, who thereby joins all of that member's groups. */
export function linkToUser(world: World, person: StoredMember, user: StoredUser, by: StoredUser): void {
  person.userId = user.id;
  // A child may have been added under a parent's address.
  if (person.firstName === user.firstName) person.photo ??= photoAt(user.photo);
  // The contact of a child is the parent, so it gets the account's name.
  const { firstName, lastName } = user;
  for (const contact of person.memberUsers)
    if (userWithVerifiedEmail(world, contact.email) === user)
      Object.assign(contact, { userId: user.id, firstName, lastName });
  // What an admin has answered for them is theirs from now on.
  for (const answer of world.rsvps) if (answer.memberId === person.id) answer.userId = user.id;
  for (const { groupId, status } of world.memberships.filter(({ memberId }) => memberId === person.id))
    if (BELONGING.includes(status)) admitMember(world, groupId, person, by);
}

/** The member that an admin added to a group under this account's address, before the account existed. */
export function invitedMemberFor(world: World, { sub }: Account, groupId: number): StoredMember | undefined {
  const expected = allMembersOf(world, groupId)
    .filter(({ userId, status }) => !userId && BELONGING.includes(status))
    .find(({ memberUsers }) => memberUsers.some(({ email }) => userWithVerifiedEmail(world, email)?.sub === sub));
  return expected && clubPerson(world, expected.id);
}
