/*
 * Lets the admins of a group list whom an e-mail can reach, send one, and read or delete those
 * already sent. The contact list and the sending share one test of who is reachable, so a member
 * without a usable address is neither offered nor written to. What is sent is also stored in
 * `world.groupEmails`, and the other message routes work on that list, limited to the group in the
 * path.
 */
import { groupAdmin, ownAdmin } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { badInput, notFound } from '@server/core/refusal';
import { get, post, type Route, remove } from '@server/core/route';
import { addressOf } from '@server/pictures/photo';
import { now } from '@server/world/clock';
import { emailPerson, type StoredGroupEmail } from '@server/world/group-emails';
import { groupById } from '@server/world/groups';
import { allMembersOf, BELONGING, type GroupMember } from '@server/world/members';
import { fullName, profileOf, userById } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import type { GroupContactInfo, GroupEmailInfo } from '@/groups/records';

const person = z.object({ memberId: z.int(), name: z.string() });
const newEmail = z.object({
  subject: z.string().min(1),
  body: z.string().min(1),
  from: person,
  to: z.array(person).min(1),
});

/** The address of a member's primary contact; empty when there is none, or the contact has opted out of e-mails. */
function addressFor(world: World, { memberUsers }: GroupMember): string {
  // Where no contact is marked as primary, the first one counts.
  const contact = memberUsers.find(({ isPrimary }) => isPrimary) ?? memberUsers[0];
  if (!contact) return '';
  const user = userById(world, contact.userId);
  // This has to come before the fallback below, or someone who opted out would still be written to
  // at the contact's own address.
  if (user && world.emailOptOuts.includes(user.id)) return '';
  return (user && profileOf(world, user).email) || contact.email;
}

/** Everybody of a group whom a mail reaches. */
const reachable = (world: World, groupId: number): GroupMember[] =>
  allMembersOf(world, groupId).filter((member) => BELONGING.includes(member.status) && addressFor(world, member));

const contactOf = (member: GroupMember): GroupContactInfo => ({
  ...emailPerson(member),
  photo: member.photo ? addressOf(member.photo) : '',
});

/**
 * Drops `groupId`, which serves only to sort the stored e-mails by group.
 */
const emailRecord = ({ groupId, ...email }: StoredGroupEmail): GroupEmailInfo => email;

/**
 * The filter makes a new array, so a caller may reverse it in place without turning round the
 * stored order.
 */
const emailsOf = (world: World, groupId: number) => world.groupEmails.filter((email) => email.groupId === groupId);

/** The e-mails of a group's admins to its members; only admins see them. */
export const groupEmailRoutes: Route[] = [
  get('5.4', '/groups/#groupId/contacts', { who: groupAdmin }, ({ world, params }) => ({
    items: reachable(world, params.groupId)
      .map(contactOf)
      .sort((one, other) => one.name.localeCompare(other.name, 'en')),
  })),
  get('5.4', '/groups/#groupId/messages', { who: groupAdmin, query: pageQuery }, ({ world, params, query }) =>
    pageOf(emailsOf(world, params.groupId).reverse(), query, emailRecord),
  ),
  get('5.4', '/groups/#groupId/messages/#emailId', { who: groupAdmin }, ({ world, params }) => {
    // Searching only the group's own e-mails keeps an admin from reading another group's by its
    // id.
    const email = emailsOf(world, params.groupId).find(({ id }) => id === params.emailId);
    if (!email) throw notFound();
    return emailRecord(email);
  }),
  post('5.4', '/groups/#groupId/messages', { who: groupAdmin, body: newEmail }, (call) => {
    const { world, user, params, body, sendMail } = call;
    const sender = ownAdmin(world, user, params.groupId, body.from.memberId);
    // Only the member ids of the body are used. The names sent along are ignored, and
    // `emailPerson` takes them from the member records instead.
    const known = new Map(reachable(world, params.groupId).map((member) => [member.id, member]));
    // Somebody may have left while the admin wrote.
    const recipients = body.to.flatMap(({ memberId }) => known.get(memberId) ?? []);
    // Ids that are not reachable drop out silently, and only an empty rest is refused: of 4 and 9,
    // with 9 gone, the mail still goes to 4.
    if (!recipients.length) throw badInput('Nobody of the chosen can get e-mails.');

    const group = groupById(world, params.groupId);
    // The signature is only in the mail that goes out. The stored body stays as the admin wrote
    // it.
    const text = `${body.body}\n\n${fullName(sender)}, ${group?.name}`;
    // A family gets it once.
    for (const to of new Set(recipients.map((member) => addressFor(world, member))))
      sendMail({ to, subject: body.subject, text });

    // The record names the chosen members themselves, so two children who share a parent's address
    // are both listed although one mail was sent.
    const email: StoredGroupEmail = {
      id: newId(world),
      groupId: params.groupId,
      subject: body.subject,
      body: body.body,
      from: emailPerson(sender),
      to: recipients.map(emailPerson),
      onCreated: now(),
    };
    world.groupEmails.push(email);
    return emailRecord(email);
  }),
  remove(
    '5.4',
    '/groups/#groupId/messages',
    { who: groupAdmin, body: z.object({ items: z.array(z.object({ id: z.int() })).min(1) }) },
    ({ world, params, body }) => {
      const chosen = new Set(body.items.map(({ id }) => id));
      // An e-mail stays if it belongs to another group or was not chosen, so ids from other groups
      // have no effect.
      const left = world.groupEmails.filter(({ id, groupId }) => groupId !== params.groupId || !chosen.has(id));
      // Equal lengths mean that nothing was removed. If some of the ids match, those are deleted
      // and the rest are passed over.
      if (left.length === world.groupEmails.length) throw notFound();
      world.groupEmails = left;
      return true;
    },
  ),
];
