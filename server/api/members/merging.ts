import { NO_TIME } from '@server/world/clock';
import { recordsOf } from '@server/world/events';
import { BELONGING, membershipOf, type StoredMember } from '@server/world/members';
import { userById } from '@server/world/users';
import type { World } from '@server/world/world';
import { EGenderV510, EMemberStatus, ERSVPStatus } from '@/foundation/enums';
import { isUser } from '@/members/is-user';
import { promoteFromWaitlist } from '../events/answering';

/** Makes one of two members: `member`, whom the club knows with an account, and `invited`, whom an admin has added. */

const DETAILS = ['photo', 'gender', 'dateOfBirth', 'number', 'position', 'location'] as const;
const BLANKS: unknown[] = [undefined, null, NO_TIME, EGenderV510.None];

function mergeContacts(member: StoredMember, invited: StoredMember): void {
  const own = member.memberUsers.find(({ userId }) => userId === member.userId);
  for (const contact of invited.memberUsers)
    if (own && contact.userId === own.userId) own.phone ??= contact.phone;
    else member.memberUsers.push({ ...contact, isPrimary: false });
}

/** In a group that knows both, the roles of both count, and the invitation answers a request to join. */
function mergeMemberships(world: World, member: StoredMember, invited: StoredMember): void {
  for (const membership of world.memberships.filter(({ memberId }) => memberId === invited.id)) {
    const own = membershipOf(world, membership.groupId, member.id);
    if (own) {
      own.roles = [...new Set([...own.roles, ...membership.roles])];
      if (own.status === EMemberStatus.Requested && BELONGING.includes(membership.status))
        own.status = membership.status;
      world.memberships = world.memberships.filter((other) => other !== membership);
    } else {
      membership.memberId = member.id;
    }
  }
}

export function mergeMembers(world: World, member: StoredMember, invited: StoredMember): void {
  for (const detail of DETAILS)
    if (BLANKS.includes(member[detail])) Object.assign(member, { [detail]: invited[detail] });
  member.isActive &&= invited.isActive;
  mergeContacts(member, invited);
  mergeMemberships(world, member, invited);
  world.members = world.members.filter((other) => other !== invited);
}

/**
 * Keeps one answer to each event. An answer that the user has given counts more than one that an admin has given for the user,
 * unless only the admin's answer has a place.
 */
export function mergeAnswers(world: World, member: StoredMember, invited: StoredMember): void {
  const user = userById(world, member.userId);
  const self = user && isUser(member, user) ? user : undefined;
  for (const event of world.events) {
    const answers = recordsOf(world, event.id);
    const given = answers.find(({ memberId }) => memberId === invited.id);
    if (!given) continue;
    const own = answers.find(
      (answer) => answer !== given && (answer.memberId ? answer.memberId === member.id : answer.userId === self?.id),
    );
    const isOpen =
      own?.rsvpStatus === ERSVPStatus.None ||
      (own?.rsvpStatus === ERSVPStatus.Waiting && given.rsvpStatus === ERSVPStatus.Going);
    const [kept, dropped] = own && !isOpen ? [own, given] : [given, own];
    kept.memberId = member.id;
    if (!dropped) continue;
    world.rsvps = world.rsvps.filter((other) => other !== dropped);
    promoteFromWaitlist(world, event);
  }
}
