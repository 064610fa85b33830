import { ERSVPStatus } from '@/foundation/enums';
import { statusOf } from '@/foundation/http/failure';
import { quietly } from '@/foundation/storage/quietly';
import type { MemberInfo } from '@/members/records';
import type { RsvpInfo } from '../../records';
import { EventService } from '../../service';

const { Going, Waiting } = ERSVPStatus;

type Answer = Pick<RsvpInfo, 'memberId' | 'userId' | 'rsvpStatus'>;

/**
 * The existing RSVP to update when a member is added: the member's own, else one that their user gave before joining
 * the group. Matching by user id alone is not enough: siblings share their parent's, and members without an account
 * have none.
 */
export function answerToChange<Found extends Answer>(
  { id, userId }: Pick<MemberInfo, 'id' | 'userId'>,
  answers: Found[],
): Found | undefined {
  const isFromOutside = (answer: Answer) => !answer.memberId && answer.userId === userId && answer.rsvpStatus !== Going;
  return answers.find(({ memberId }) => memberId === id) ?? (userId ? answers.find(isFromOutside) : undefined);
}

/** Says whether the member is going now: on a full event the back end answers "Waiting" instead. */
export async function addToGoing(groupId: number, eventId: number, memberId: number, known?: RsvpInfo) {
  if (known) {
    try {
      return (await EventService.updateRsvpByAdmin(groupId, eventId, known.id, known.guests, Going)) !== Waiting;
    } catch (error) {
      // Only a 404 means that the RSVP is gone. After any other error, creating one would add a duplicate.
      if (statusOf(error) !== 404) throw error;
    }
  }
  const id = await EventService.createRsvpByAdmin(groupId, eventId, memberId);
  return (await quietly(EventService.getRsvpDetails(eventId, id)))?.rsvpStatus !== Waiting;
}
