import { admitMember } from '@server/api/members/membership-changes';
import { badInput } from '@server/core/refusal';
import type { StoredEnrollment } from '@server/world/bookings';
import { personInClub } from '@server/world/club-people';
import type { StoredListing } from '@server/world/coaching';
import { groupById } from '@server/world/groups';
import { addMember, membersOf, type StoredMember } from '@server/world/members';
import { type StoredUser, userById } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import { hasSameName } from '@/foundation/text/same-name';

type Trainee = StoredEnrollment['trainees'][number];

/** Whether the group knows somebody by that name who belongs to the user who booked. */
export const isMember = (world: World, { groupId }: StoredListing, { userId }: StoredEnrollment, trainee: Trainee) =>
  membersOf(world, groupId).some((member) => member.userId === userId && hasSameName(member, trainee));

/** The trainee as a person of the club; the one who booked is the contact. */
function personOf(world: World, clubId: number, booking: StoredEnrollment, trainee: Trainee): StoredMember {
  const { userId, email, phone } = booking;
  const booker = userById(world, userId);
  if (booker && hasSameName(booker, trainee)) return personInClub(world, clubId, booker);
  const known = world.members.find(
    (member) => member.clubId === clubId && member.userId === userId && hasSameName(member, trainee),
  );
  const { firstName, lastName } = booker ?? trainee;
  const contact = { id: newId(world), userId, firstName, lastName, email, phone, relation: null, isPrimary: true };
  return (
    known ??
    addMember(world, {
      clubId,
      userId,
      firstName: trainee.firstName,
      lastName: trainee.lastName,
      memberUsers: [contact],
    })
  );
}

export function addToGroup(
  world: World,
  { groupId }: StoredListing,
  booking: StoredEnrollment,
  trainee: Trainee,
  by: StoredUser,
): void {
  // The names of a booking may be left out; those of a member may not.
  if (!trainee.firstName || !trainee.lastName) throw badInput('The player has no name.');
  const clubId = groupById(world, groupId)?.clubId ?? 0;
  admitMember(world, groupId, personOf(world, clubId, booking, trainee), by);
}
