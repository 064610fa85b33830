import type { Caller } from '@server/core/route';
import { photoAt } from '@server/pictures/photo';
import { findAccount } from '@server/world/accounts';
import { groupById } from '@server/world/groups';
import { BELONGING, clubPerson, type StoredMember } from '@server/world/members';
import { fullName, type StoredUser, userOfAccount } from '@server/world/users';
import type { World } from '@server/world/world';
import { EAgeGroup, EMemberStatus } from '@/foundation/enums';
import { hasSameInitial, hasSameName } from '@/foundation/text/same-name';
import { emailAddressValidation } from '@/foundation/text/validators';
import { isUser } from '@/members/is-user';
import { admitMember, welcomeMember } from './membership-changes';
import { mergeAnswers, mergeMembers } from './merging';

type Host = Pick<Caller, 'world' | 'request' | 'sendMail'>;

/** The user who has verified this address. An unverified one would let anybody into a group by signing up with it. */
export function userWithVerifiedEmail(world: World, email: string): StoredUser | undefined {
  const account = findAccount(world, email);
  return account?.emailConfirmed ? userOfAccount(world, account.sub) : undefined;
}

/** Invites the people who were added under an address to a group. Returns false when the address is not valid. */
export function mailInvitation(
  { world, request, sendMail }: Host,
  email: string,
  groupId: number,
  by: StoredUser,
  people: StoredMember[],
): boolean {
  const group = groupById(world, groupId);
  if (!group || !emailAddressValidation(email)) return false;
  sendMail({
    to: email,
    subject: `Join ${group.name} on Quorvel`,
    text: [
      `${fullName(by)} invites ${people.map(fullName).join(' and ')} to ${group.name}.`,
      'Verify this address in your account settings. If you have no account, sign up in the app with this address first.',
      'Then open the group:',
      `${new URL(request.url).origin}/${group.slug}`,
    ].join('\n\n'),
  });
  return true;
}

/**
 * Whether a member who was added under a user's address is the user, and not one of the family. The same name says so, or the
 * name of a relative whom any club knows. Adults are often added by a short name. So in groups for adults, the only one under the
 * address whose first name begins like the user's is the user too, unless the club knew the user before: then it is a relative.
 */
function isOwner(world: World, person: StoredMember, user: StoredUser, by?: StoredUser): boolean {
  if (hasSameName(person, user)) return true;
  const hasAddress = ({ memberUsers }: StoredMember) =>
    memberUsers.some(({ email, isPrimary }) => isPrimary && userWithVerifiedEmail(world, email) === user);
  const isChild = ({ id }: StoredMember) =>
    world.memberships.some(
      ({ memberId, groupId }) => memberId === id && groupById(world, groupId)?.filters.ageGroup !== EAgeGroup.Adult,
    );
  const isRelative = (one: StoredMember) =>
    one.userId === user.id ? !isUser(one, user) : hasAddress(one) && isChild(one);
  if (world.members.some((one) => hasSameName(one, person) && isRelative(one))) return false;
  // The memberships are in the order in which they began.
  const inClub = world.memberships
    .filter(({ status }) => BELONGING.includes(status))
    .flatMap(({ memberId }) => clubPerson(world, memberId) ?? [])
    .filter(({ clubId }) => clubId === person.clubId);
  const joined = inClub.findIndex((member) => isUser(member, user));
  // The admin has entered the address just now, so the club knew the user before.
  if (by && joined >= 0) return false;
  const before = joined < 0 ? inClub : inClub.slice(0, joined);
  const expected = new Set(before.filter((one) => hasSameInitial(one, user) && hasAddress(one) && !isChild(one)));
  return expected.size === 1 && expected.has(person);
}

/**
 * Links a member who was added without an account to a user. The user then is in all groups of this member. `by` is the admin who
 * links them; without it, the user has verified an address. If the club has a member for the same person already, the two become
 * one. Returns the member who is left.
 */
export function linkToUser(
  world: World,
  person: StoredMember,
  user: StoredUser,
  by?: StoredUser,
  isSelf = isOwner(world, person, user, by),
): StoredMember {
  const known = world.members.find(
    (member) =>
      member.clubId === person.clubId &&
      member.userId === user.id &&
      (isSelf ? isUser(member, user) : hasSameName(member, person)),
  );
  const { firstName, lastName } = user;
  person.userId = user.id;
  if (isSelf) Object.assign(person, { firstName, lastName, photo: person.photo ?? photoAt(user.photo) });
  // The contact of a child is the parent, so it gets the account's name.
  for (const contact of person.memberUsers)
    if (userWithVerifiedEmail(world, contact.email) === user)
      Object.assign(contact, { userId: user.id, firstName, lastName });
  // What an admin has answered for them is theirs from now on.
  for (const answer of world.rsvps) if (answer.memberId === person.id) answer.userId = user.id;
  const member = known ?? person;
  mergeAnswers(world, member, person);
  if (known) mergeMembers(world, known, person);

  for (const { groupId, memberId, status } of world.memberships) {
    if (memberId !== member.id || status === EMemberStatus.Enabled || !BELONGING.includes(status)) continue;
    if (by) admitMember(world, groupId, member, by);
    else welcomeMember(world, groupId, member);
  }
  return member;
}

/**
 * Links the members whom admins have added under a user's verified address to that user. To be called when the address is
 * verified, when its owner gets a profile, and with `joinedId` when the user joins a group. Only a join also links the members of
 * whom the user is a further contact, since their first contact may still sign up.
 */
export function claimInvitations(world: World, user: StoredUser | undefined, joinedId?: number): StoredMember[] {
  const isExpected = ({ id, userId, memberUsers }: StoredMember) =>
    !userId &&
    memberUsers.some(
      ({ email, isPrimary }) => (isPrimary || joinedId) && userWithVerifiedEmail(world, email)?.id === user?.id,
    ) &&
    world.memberships.some(
      ({ groupId, memberId, status }) =>
        memberId === id && BELONGING.includes(status) && (!joinedId || groupId === joinedId),
    );
  if (!user) return [];
  // Each link changes who is left under the address, so it is first decided who the user is.
  return world.members
    .filter(isExpected)
    .map((person) => ({ person, isSelf: isOwner(world, person, user) }))
    .map(({ person, isSelf }) => linkToUser(world, person, user, undefined, isSelf));
}
