import { groupAdmin, groupMember, ownAdmin, ownMember, self } from '@server/core/guards';
import { badInput, notFound } from '@server/core/refusal';
import { type Caller, get, post, put, type Route, remove } from '@server/core/route';
import { clubPerson, memberIn, membershipOf } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { EMemberStatus } from '@/foundation/enums';
import { emailAddressValidation } from '@/foundation/text/validators';
import type { MemberUserInfo } from '@/members/records';
import { linkToUser, mailInvitation, userWithVerifiedEmail } from './invitations';
import { isVisibleTo } from './rights';

const optional = z
  .string()
  .nullish()
  .transform((text) => text || null);
const contactBody = z.object({
  firstName: z.string().min(1),
  lastName: z.string().min(1),
  email: z.string().refine(emailAddressValidation, 'This is no e-mail address.'),
  phone: optional,
  relation: optional,
});
const adminId = z.int().optional();

type ContactBody = z.infer<typeof contactBody>;

interface MemberParams {
  groupId: number;
  memberId: number;
}
type Call<Path = MemberParams> = Pick<Caller<Path>, 'world' | 'params'>;
type ContactCall = Call<MemberParams & { memberUserId: number }>;

/** The stored list itself, not a copy: changes to it are kept. */
function contactsOf({ world, params }: Call): MemberUserInfo[] {
  const member = memberIn(world, params.groupId, params.memberId);
  if (!member) throw notFound();
  return member.memberUsers;
}

function contactOf(call: ContactCall): MemberUserInfo {
  const contact = contactsOf(call).find(({ id }) => id === call.params.memberUserId);
  if (!contact) throw notFound();
  return contact;
}

const accountAt = (world: World, email: string) => userWithVerifiedEmail(world, email)?.id ?? null;

function create(call: Call, body: ContactBody): MemberUserInfo {
  const { world } = call;
  const contacts = contactsOf(call);
  const contact = { id: newId(world), userId: accountAt(world, body.email), ...body, isPrimary: !contacts.length };
  contacts.push(contact);
  return contact;
}

function change(call: ContactCall, { phone, relation, ...who }: ContactBody): void {
  const contact = contactOf(call);
  const isSame =
    contact.firstName === who.firstName && contact.lastName === who.lastName && contact.email === who.email;
  if (contact.userId && !isSame)
    throw badInput('Name and address of a contact with an account are those of the account.');
  Object.assign(contact, who, { phone, relation, userId: contact.userId || accountAt(call.world, who.email) });
}

function drop(call: ContactCall): void {
  const contact = contactOf(call);
  if (contact.isPrimary) throw badInput('The primary contact cannot be deleted.');
  const contacts = contactsOf(call);
  contacts.splice(contacts.indexOf(contact), 1);
}

/**
 * Mails an invitation to a contact. If the primary contact's address has an account by now, the member is linked to it
 * instead.
 */
function invite(call: ContactCall & Pick<Caller, 'request' | 'sendMail'> & { user: StoredUser }): void {
  const { world, user, params } = call;
  const { email, isPrimary } = contactOf(call);
  const person = clubPerson(world, params.memberId);
  if (!person) throw notFound();
  const accountOwner = isPrimary ? userWithVerifiedEmail(world, email) : undefined;
  const membership = membershipOf(world, params.groupId, params.memberId);
  if (!person.userId && accountOwner) {
    linkToUser(world, person, accountOwner, user);
  } else {
    if (!mailInvitation(call, email, params.groupId, user, [person]))
      throw badInput('This contact has no e-mail address.');
    if (membership?.status === EMemberStatus.None) membership.status = EMemberStatus.Invited;
  }
}

const CONTACTS = '/groups/#groupId/members/#memberId/memberusers';
const CONTACT = `${CONTACTS}/#memberUserId` as const;

const byAdmin = { who: groupAdmin, body: contactBody.extend({ adminId }) };
const byUser = { who: self, body: contactBody };

/** The member that an admin claims to act as must be the caller's own. */
function checkAdmin({ world, user, params, body }: Call & { user: StoredUser; body: { adminId?: number } }): void {
  if (body.adminId !== undefined) ownAdmin(world, user, params.groupId, body.adminId);
}

/** Without admin rights, users change only the contacts of their own members. */
function checkOwn({ world, user, params }: Call & { user: StoredUser }): void {
  ownMember(world, user, params.groupId, params.memberId);
}

/** Everybody who may see a member may also see and invite the member's contacts. */
function checkSeen({ world, user, params }: Call & { user: StoredUser }): void {
  const member = memberIn(world, params.groupId, params.memberId);
  if (!member || !isVisibleTo(world, user, member)) throw notFound();
}

export const contactRoutes: Route[] = [
  post('5.1', CONTACTS, byAdmin, (call) => {
    checkAdmin(call);
    const { adminId, ...body } = call.body;
    return create(call, body);
  }),
  post('5.1', `/users/#userId${CONTACTS}`, byUser, (call) => {
    checkOwn(call);
    return create(call, call.body);
  }),
  get('5.1', CONTACT, { who: groupMember }, (call) => {
    checkSeen(call);
    return contactOf(call);
  }),
  put('5.1', CONTACT, byAdmin, (call) => {
    checkAdmin(call);
    const { adminId, ...body } = call.body;
    const { email } = contactOf(call);
    change(call, body);
    // The app invites a contact by saving a new address.
    if (email !== body.email) invite(call);
  }),
  put('5.1', `/users/#userId${CONTACT}`, byUser, (call) => {
    checkOwn(call);
    change(call, call.body);
  }),
  remove('5.1', CONTACT, { who: groupAdmin, body: z.object({ adminId }) }, (call) => {
    checkAdmin(call);
    drop(call);
  }),
  remove('5.1', `/users/#userId${CONTACT}`, { who: self }, (call) => {
    checkOwn(call);
    drop(call);
  }),
  post('5.1', CONTACT, { who: groupMember }, (call) => {
    checkSeen(call);
    invite(call);
  }),
];
