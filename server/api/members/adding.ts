import { groupAdmin, ownAdmin, withProfile } from '@server/core/guards';
import { badInput, forbidden } from '@server/core/refusal';
import { type Caller, post, type Route } from '@server/core/route';
import { groupById } from '@server/world/groups';
import { addMember, currentMembershipOf, memberIn, type StoredMember } from '@server/world/members';
import { profileOf, type StoredUser } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { hasSameName, isSameEmail, type Named } from '@/foundation/text/same-name';
import { emailAddressValidation } from '@/foundation/text/validators';
import { memberRecord } from '../records/member';
import { linkToUser, mailInvitation, userWithVerifiedEmail } from './invitations';
import { admitMember } from './membership-changes';
import { managesGroup } from './rights';

const text = z
  .string()
  .nullish()
  .transform((given) => given ?? '');
const newPerson = z.object({ firstName: z.string().min(1), lastName: z.string().min(1), email: text, phone: text });
const id = z.int().positive();

type NewPerson = z.infer<typeof newPerson>;

/** The club's members with the same name and e-mail address. */
const namesakesOf = (world: World, clubId: number, person: NewPerson) =>
  world.members.filter(
    (member) =>
      member.clubId === clubId &&
      hasSameName(member, person) &&
      member.memberUsers.some((contact) => contact.email && isSameEmail(contact.email, person.email)),
  );

const namesOf = ({ firstName, lastName }: Named) => ({ firstName, lastName });

/** With `parent`, the person is a child of this user. */
function createPerson(world: World, clubId: number, person: NewPerson, parent?: StoredUser): StoredMember {
  const { email, phone } = person;
  const userId = parent?.id ?? null;
  const details = { email, phone: phone || null, relation: null, isPrimary: true };
  const contact = { id: newId(world), userId, ...namesOf(parent ?? person), ...details };
  return addMember(world, { clubId, userId, ...namesOf(person), memberUsers: [contact] });
}

interface Added {
  person: StoredMember;
  /** To be mailed to people without an account. */
  invitation?: { email: string; groupId: number };
}

/** Puts a person into groups of a club. People with an account are members at once, all others can be invited by mail. */
function add(
  { world, user }: Pick<Caller, 'world'> & { user: StoredUser },
  clubId: number,
  groupIds: number[],
  { isInvited, ...details }: NewPerson & { isInvited: boolean },
): Added {
  const { email } = details;
  const namesakes = namesakesOf(world, clubId, details);
  const accountOwner = userWithVerifiedEmail(world, email);
  // Admins run these groups, so they may add their own children before they have verified their address.
  const parent = !accountOwner && email && isSameEmail(email, profileOf(world, user).email) ? user : undefined;
  // Anybody can sign up with another person's name and address. Such an account gets into no further group before it is verified.
  const known = namesakes.find(({ userId }) => !userId || userId === (accountOwner ?? parent)?.id);
  const person = known ?? createPerson(world, clubId, details, parent);
  const memberOf = (groupId: number) =>
    [person, ...namesakes].find(({ id }) => currentMembershipOf(world, groupId, id));
  const fresh = groupIds.filter((groupId) => !memberOf(groupId));
  const [groupId] = fresh;
  const hasMail = isInvited && !person.userId && !accountOwner && !parent && emailAddressValidation(email);
  for (const id of fresh) admitMember(world, id, person, user, hasMail);
  if (accountOwner && !person.userId) return { person: linkToUser(world, person, accountOwner, user) };
  const invitation = hasMail && groupId ? { email, groupId } : undefined;
  return { person: memberOf(groupIds[0] ?? 0) ?? person, invitation };
}

/** Sends one mail to each address, where a parent may have several children. */
function mailInvitations(
  call: Pick<Caller, 'world' | 'request' | 'sendMail'> & { user: StoredUser },
  added: Added[],
): void {
  const invited = added.flatMap(({ person, invitation }) => (invitation ? { person, ...invitation } : []));
  for (const one of invited) {
    const family = invited.filter(({ email }) => isSameEmail(email, one.email));
    if (family[0] !== one) continue;
    const people = family.map(({ person }) => person);
    mailInvitation(call, one.email, one.groupId, call.user, people);
  }
}

const answerOf = (world: World, groupId: number, person: StoredMember) => {
  const member = memberIn(world, groupId, person.id);
  return member && memberRecord(world, member);
};

const clubOf = (world: World, groupId: number) => groupById(world, groupId)?.clubId ?? 0;

export const addingRoutes: Route[] = [
  post(
    '5.2',
    '/clubs/#clubId/members',
    {
      who: withProfile,
      body: newPerson.extend({ adminId: id, isInvited: z.boolean(), groups: z.array(id).min(1) }),
    },
    (call) => {
      const { world, user, params, body } = call;
      const groups = world.groups.filter(({ id }) => body.groups.includes(id));
      if (groups.length < new Set(body.groups).size || groups.some(({ clubId }) => clubId !== params.clubId))
        throw badInput('Not all groups belong to the club.');
      if (!groups.every((group) => managesGroup(world, user, body.adminId, group))) throw forbidden();
      const added = add(call, params.clubId, body.groups, body);
      mailInvitations(call, [added]);
      return answerOf(world, body.groups[0] ?? 0, added.person);
    },
  ),
  post('5.1', '/groups/#groupId/members', { who: groupAdmin, body: newPerson }, (call) => {
    const { world, params, body } = call;
    const { person } = add(call, clubOf(world, params.groupId), [params.groupId], { ...body, isInvited: false });
    return answerOf(world, params.groupId, person);
  }),
  // The app's form asks for an address with each name, so everybody gets an invitation.
  post(
    '5.4',
    '/groups/#groupId/members/bulk',
    { who: groupAdmin, body: z.object({ adminId: id, members: z.array(newPerson).min(1) }) },
    (call) => {
      const { world, user, params, body } = call;
      ownAdmin(world, user, params.groupId, body.adminId);
      const clubId = clubOf(world, params.groupId);
      const added = body.members.map((one) => add(call, clubId, [params.groupId], { ...one, isInvited: true }));
      mailInvitations(call, added);
      return { items: added.map(({ person }) => answerOf(world, params.groupId, person)) };
    },
  ),
];
