import { groupAdmin, isAdminOf, ownAdmin, self } from '@server/core/guards';
import { forbidden, notFound } from '@server/core/refusal';
import { put, type Route } from '@server/core/route';
import { optionalPhotoBody } from '@server/pictures/body';
import { clubPerson, memberIn } from '@server/world/members';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EGenderV510 } from '@/foundation/enums';
import { hasSameName } from '@/foundation/text/same-name';

/** The app also sends the contact and the status. They are ignored here: each has a call of its own. */
const details = z.object({
  firstName: z.string().min(1),
  lastName: z.string().min(1),
  photo: optionalPhotoBody,
  gender: z.enum(EGenderV510),
  dateOfBirth: z
    .string()
    .refine((date) => !Number.isNaN(Date.parse(date)), 'This is no date.')
    .nullable(),
  number: z.string().nullable(),
  position: z.string().nullable(),
  isActive: z.boolean(),
});

/** Changes what the club knows of a person, for all of its groups. */
function change(world: World, memberId: number, { firstName, lastName, ...others }: z.infer<typeof details>) {
  const person = clubPerson(world, memberId);
  if (!person) throw notFound();
  // A member who is their own contact is renamed there too.
  const ownContact = person.memberUsers.find((contact) => hasSameName(contact, person));
  for (const named of [person, ownContact]) if (named) Object.assign(named, { firstName, lastName });
  Object.assign(person, others);
  return { memberId };
}

export const memberDetailRoutes: Route[] = [
  put(
    '5.4',
    '/groups/#groupId/members/#memberId',
    { who: groupAdmin, body: details.extend({ adminId: z.int() }) },
    ({ world, user, params, body: { adminId, ...changes } }) => {
      ownAdmin(world, user, params.groupId, adminId);
      if (!memberIn(world, params.groupId, params.memberId)) throw notFound();
      return change(world, params.memberId, changes);
    },
  ),
  // An admin changes another member's picture by this call, too.
  put(
    '5.1',
    '/users/#userId/groups/#groupId/members/#memberId',
    { who: self, body: details },
    ({ world, user, params, body }) => {
      const member = memberIn(world, params.groupId, params.memberId);
      if (!member) throw notFound();
      const isAdmin = isAdminOf(world, user, params.groupId);
      if (!isAdmin && member.userId !== user.id) throw forbidden();
      // Only admins change whether a player is active.
      return change(world, member.id, isAdmin ? body : { ...body, isActive: member.isActive });
    },
  ),
];
