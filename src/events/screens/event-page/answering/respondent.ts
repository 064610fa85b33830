import { EEventType, EMemberStatus, ERole, ERSVPStatus } from '@/foundation/enums';
import { type PhotoInfo, photoAt } from '@/foundation/photos/photo';
import { isInPerson } from '@/members/in-person';
import type { MemberInfo } from '@/members/records';
import type { MemberStatusFlags } from '@/members/shared/use-member-status';
import type { ProfileInfo } from '@/user/records';
import { answerInRow } from '../../../answer-in-row';
import type { Payer } from '../../../fees';
import type { EventInfo, OwnRsvpInfo } from '../../../records';

const { None, Going } = ERSVPStatus;

/** Somebody for whom the user can answer: the user in person, or one of the family. */
export interface Attendee {
  /** The member's; 0 for a user who answers without being a member. */
  id: number;
  firstName: string;
  fullName: string;
  photo?: PhotoInfo;
  isInPerson: boolean;
  /** Whether this person is free of the group's fees. That holds for nobody else of the family. */
  hasMembership: boolean;
}

/** The signed-in user who RSVPs, with the family's membership in the event's group. */
export interface Respondent
  extends Pick<MemberStatusFlags, 'isMember' | 'isCandidate' | 'isNotMember' | 'isAdmin' | 'hasFailed'> {
  userId: number;
  /** Whether the user may answer, as everybody may except at a private event. True while it is not known. */
  isInvited: boolean;
  /** For whom the user answers now. */
  attendee: Attendee;
  /** Those of the family besides the user. */
  relativeIds: number[];
  /** For how many people the user has paid by card who don't go now. */
  unusedPlaces: number;
}

type Attendees = [Attendee, ...Attendee[]];

export const relativeIdsOf = (attendees: Attendee[]) =>
  attendees.filter(({ isInPerson }) => !isInPerson).map(({ id }) => id);

type User = Pick<ProfileInfo, 'id' | 'firstName' | 'lastName' | 'photo'>;

/** Everybody for whom the user can answer an event. */
export function attendeesFor(
  { eventType }: Pick<EventInfo, 'eventType'>,
  members: MemberInfo[],
  user: User,
  answers: OwnRsvpInfo[],
): Attendees {
  const current = members
    .filter(({ status }) => status === EMemberStatus.Enabled)
    .map((member) => ({
      id: member.id,
      firstName: member.firstName,
      fullName: member.fullName,
      photo: member.photo,
      isInPerson: isInPerson(member, user),
      hasMembership: member.roles.includes(ERole.Membership),
    }));
  // Who has left the group may still have a place.
  const former = answers
    .flatMap(({ member }) => member ?? [])
    .filter(({ id }) => current.every((member) => member.id !== id))
    .map(({ id, firstName, lastName, photo }) => ({
      id,
      firstName,
      fullName: `${firstName} ${lastName}`,
      photo,
      isInPerson: isInPerson({ userId: user.id, firstName }, user),
      hasMembership: false,
    }));
  const asUser = {
    id: 0,
    firstName: user.firstName,
    fullName: `${user.firstName} ${user.lastName}`,
    photo: photoAt(user.photo),
    isInPerson: true,
    hasMembership: false,
  };
  const [first, ...others] = [...current, ...former];
  if (!first) return [asUser];
  // Anybody may come to a public event, so a parent can too whose child alone is in the group.
  const mayAnswer = eventType === EEventType.PublicEvent || answers.some(({ memberId }) => !memberId);
  const lacksUser = mayAnswer && ![first, ...others].some((one) => one.isInPerson);
  return lacksUser ? [first, ...others, asUser] : [first, ...others];
}

/** To a private event everybody needs an invitation, except its organisers. */
const needsInvitation = (
  { eventType, host }: Pick<EventInfo, 'eventType' | 'host'>,
  { isAdmin, userId }: Pick<Respondent, 'isAdmin' | 'userId'>,
) => eventType === EEventType.PrivateEvent && !isAdmin && host.id !== userId;

/** Each of those who are invited to a private event has an answer, which "Waiting" leaves open. */
export const isInvitedTo = (
  event: Pick<EventInfo, 'eventType' | 'host'>,
  user: Pick<Respondent, 'isAdmin' | 'userId'>,
  answers: OwnRsvpInfo[] | undefined,
): boolean => !needsInvitation(event, user) || answers?.length !== 0;

/** Of the family, those who are invited, or everybody while that is not known. */
export function invitedAmong(
  event: Pick<EventInfo, 'eventType' | 'host'>,
  user: Pick<Respondent, 'isAdmin' | 'userId'>,
  family: Attendees,
  answers: OwnRsvpInfo[],
): Attendees {
  const relativeIds = relativeIdsOf(family);
  const [first, ...others] = family.filter((attendee) => ownAnswerOf(answers, { attendee, relativeIds }));
  return first && needsInvitation(event, user) ? [first, ...others] : family;
}

/**
 * Which of the family the page opens for: `wanted`, if given. Otherwise the one whose answer the event's row shows, so that row
 * and page agree. At a private event only those who are invited count.
 */
export function firstToAnswer(
  { eventType }: Pick<EventInfo, 'eventType'>,
  attendees: Attendees,
  answers: OwnRsvpInfo[],
  wanted: number | undefined,
): Attendee {
  const relativeIds = relativeIdsOf(attendees);
  const statusFor = (attendee: Attendee) => ownAnswerOf(answers, { attendee, relativeIds })?.status ?? None;
  const inRow = answerInRow(eventType, answers) ?? None;
  const isForInvited = eventType === EEventType.PrivateEvent && inRow !== None;
  const likely = attendees.filter((attendee) => !isForInvited || statusFor(attendee) !== None);
  return (
    likely.find(({ id }) => id === wanted) ?? likely.find((attendee) => statusFor(attendee) === inRow) ?? attendees[0]
  );
}

/** What decides the price for whom the user has chosen. */
export const payerOf = ({ isAdmin, attendee, unusedPlaces }: Respondent, guests: number): Payer => ({
  guests,
  isAdmin,
  hasMembership: attendee.hasMembership,
  unusedPlaces,
});

/** Each of the user's answers names the same number. */
export const unusedPlacesIn = ([answer]: OwnRsvpInfo[]) => answer?.unusedPlaces ?? 0;

/** Of all the user's answers to an event, the one that the bar shows and a new answer replaces. */
export function ownAnswerOf(
  answers: OwnRsvpInfo[],
  { attendee, relativeIds }: Pick<Respondent, 'attendee' | 'relativeIds'>,
): OwnRsvpInfo | undefined {
  const ofMember = answers.find(({ memberId }) => memberId && memberId === attendee.id);
  if (ofMember || !attendee.isInPerson) return ofMember;
  // An answer from before joining the group still holds, and so does one from before leaving it, or from a membership that the
  // page doesn't know of yet: nobody is asked, or pays, a second time.
  const asUser = answers.find(({ memberId }) => !memberId);
  if (asUser || attendee.id) return asUser;
  const fromMember = answers.filter(({ memberId }) => memberId && !relativeIds.includes(memberId));
  return fromMember.find(({ status }) => status === Going) ?? fromMember[0];
}
