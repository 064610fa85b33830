import { EEventType, ERSVPStatus } from '@/foundation/enums';
import type { OwnRsvpInfo } from './records';

const { None, Going, NotGoing } = ERSVPStatus;

/**
 * What the row of an event says of the answers that a user has given for a whole family: that somebody goes, or else that an
 * answer is still open. With `memberId` the row is for that member. To a private event, though, only those who are invited can
 * answer.
 */
export function answerInRow(
  eventType: EEventType,
  answers: Pick<OwnRsvpInfo, 'memberId' | 'status'>[],
  memberId?: number,
): ERSVPStatus | undefined {
  const given = answers.filter(({ status }) => status !== None);
  const ofMember = given.filter((answer) => answer.memberId === memberId);
  const isForFamily = !memberId || (eventType === EEventType.PrivateEvent && ofMember.length === 0);
  const statuses = (isForFamily ? given : ofMember).map(({ status }) => status);
  return statuses.find((status) => status === Going) ?? statuses.find((status) => status !== NotGoing) ?? statuses[0];
}
