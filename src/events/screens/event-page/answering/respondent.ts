import type { MemberStatusFlags } from '@/members/shared/use-member-status';
import type { OwnRsvpInfo } from '../../../records';

/** The signed-in user who RSVPs, with their membership in the event's group. */
export interface Respondent
  extends Pick<MemberStatusFlags, 'isMember' | 'isCandidate' | 'isNotMember' | 'isAdmin' | 'hasMembership'> {
  userId: number;
  selectedItem?: Pick<NonNullable<MemberStatusFlags['selectedItem']>, 'id' | 'userId'>;
}

/** The member for whom the user answers. Somebody who is not in the group, or not yet, answers as a user. */
export const actingMemberOf = ({ isMember, selectedItem }: Respondent) => (isMember ? selectedItem : undefined);

/** Of all the user's answers to an event, the one that the bar shows and a new answer replaces. */
export function ownAnswerOf(answers: OwnRsvpInfo[], respondent: Respondent): OwnRsvpInfo | undefined {
  const member = actingMemberOf(respondent);
  const asUser = answers.find(({ memberId }) => !memberId);
  if (!member) return asUser ?? answers[0];
  // An answer from before joining the group still holds: nobody is asked, or pays, a second time.
  const inPerson = member.userId === respondent.userId ? asUser : undefined;
  return answers.find(({ memberId }) => memberId === member.id) ?? inPerson;
}
