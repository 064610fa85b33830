import { ERSVPStatus } from '@/foundation/enums';
import { statusOf } from '@/foundation/http/failure';
import { quietly } from '@/foundation/storage/quietly';
import { isUser, type Person } from '@/members/is-user';
import type { MemberInfo } from '@/members/records';
import type { EventInfo, RsvpInfo } from '../../records';
import { EventService } from '../../service';
import { answerForMember, changeAnswer, readAnswers } from '../../shared/admin-answers';
import { NoPlaceLeft } from '../../shared/no-place-left';

const { Going, Waiting } = ERSVPStatus;

type Answer = Pick<RsvpInfo, 'memberId' | 'user' | 'rsvpStatus'>;

/**
 * The existing RSVP to update when a member is added: the member's own, else one that the same person gave as a user
 * before joining the group.
 */
export function answerToChange<Found extends Answer>(
  member: Person & Pick<MemberInfo, 'id'>,
  answers: Found[],
): Found | undefined {
  const isFromOutside = ({ memberId, user }: Answer) => !memberId && user.id > 0 && isUser(member, user);
  return answers.find(({ memberId }) => memberId === member.id) ?? answers.find(isFromOutside);
}

/** Rejects with `NoPlaceLeft` on a full event, where the back end replies "Waiting" instead. */
export async function addToGoing(event: EventInfo, member: MemberInfo): Promise<void> {
  // Read again: a member who has answered meanwhile keeps the guests.
  const answer = answerToChange(member, await readAnswers(event.id));
  if (answer?.rsvpStatus === Going) return;
  if (answer) {
    try {
      return await changeAnswer(event, answer.id, answer.guests, Going);
    } catch (error) {
      // Only a 404 means that the RSVP is gone. After any other error, creating one would add a duplicate.
      if (statusOf(error) !== 404) throw error;
    }
  }
  const id = await answerForMember(event, member.id);
  const added = await quietly(EventService.getRsvpDetails(event.id, id));
  if (added?.rsvpStatus === Waiting) throw new NoPlaceLeft();
}
