import { EEventType, EMemberStatus, ERole, ERSVPStatus } from '@/foundation/enums';
import { type PhotoInfo, photoAt } from '@/foundation/photos/photo';
import { isUser } from '@/members/is-user';
import type { MemberInfo } from '@/members/records';
import type { MemberStatusFlags } from '@/members/shared/use-member-status';
import type { ProfileInfo } from '@/user/records';
import { answerInRow } from '../../../answer-in-row';
import type { PriceFacts } from '../../../fees';
import type { EventInfo, OwnRsvpInfo } from '../../../records';

// Who is who on an event's page, when Dana answers for herself or for her son Theo:
//
// - The user is Dana: she has signed in, and her card pays, also for Theo.
// - A member is a person's record in the event's group. Theo has no account, so his member has Dana's `userId`.
// - An attendee is a person for whom the user can answer: Theo, or Dana herself. It has the id of the person's member. If Dana
//   has none in the group, her id is 0, and she answers as a user.
// - The family is all the attendees. At a private event the page offers only those who are invited.
//
// The bar always speaks of one attendee, and what it sends is that attendee's answer.

const { None, Going } = ERSVPStatus;

/** Somebody for whom the user can answer. */
export interface Attendee {
  /** The member's; 0 for a user who answers without being a member. */
  id: number;
  firstName: string;
  fullName: string;
  photo?: PhotoInfo;
  isUser: boolean;
  /** Whether this person is free of the group's fees. That holds for nobody else of the family. */
  hasMembership: boolean;
}

type Family = [Attendee, ...Attendee[]];

/** What the page knows of the user, whichever attendee the answer is for. The family's members in the group count too. */
export interface EventUser
  extends Pick<MemberStatusFlags, 'isMember' | 'isCandidate' | 'isNotMember' | 'isAdmin' | 'hasFailed'> {
  id: number;
  /** Whether the user may answer, as everybody may except at a private event. True while it is not known. */
  isInvited: boolean;
  family: Family;
  /** For how many people the user has paid by card who don't go now. */
  unusedPlaces: number;
}

/** Everybody for whom the user can answer an event. */
export function familyOf(
  { eventType }: Pick<EventInfo, 'eventType'>,
  members: MemberInfo[],
  user: Pick<ProfileInfo, 'id' | 'firstName' | 'lastName' | 'photo'>,
  answers: OwnRsvpInfo[],
): Family {
  const current = members
    .filter(({ status }) => status === EMemberStatus.Enabled)
    .map((member) => ({
      id: member.id,
      firstName: member.firstName,
      fullName: member.fullName,
      photo: member.photo,
      isUser: isUser(member, user),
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
      isUser: isUser({ userId: user.id, firstName, lastName }, user),
      hasMembership: false,
    }));
  const asUser = {
    id: 0,
    firstName: user.firstName,
    fullName: `${user.firstName} ${user.lastName}`,
    photo: photoAt(user.photo),
    isUser: true,
    hasMembership: false,
  };
  const [first, ...others] = [...current, ...former];
  if (!first) return [asUser];
  // Anybody may come to a public event, so a parent can too whose child alone is in the group.
  const mayAnswer = eventType === EEventType.PublicEvent || answers.some(({ memberId }) => !memberId);
  const lacksUser = mayAnswer && ![first, ...others].some((one) => one.isUser);
  return lacksUser ? [first, ...others, asUser] : [first, ...others];
}

/** To a private event everybody needs an invitation, except its organisers. */
const needsInvitation = (
  { eventType, host }: Pick<EventInfo, 'eventType' | 'host'>,
  { isAdmin, id }: Pick<EventUser, 'isAdmin' | 'id'>,
) => eventType === EEventType.PrivateEvent && !isAdmin && host.id !== id;

/** Each of those who are invited to a private event has an answer, which "Waiting" leaves open. */
export const isInvitedTo = (
  event: Pick<EventInfo, 'eventType' | 'host'>,
  user: Pick<EventUser, 'isAdmin' | 'id'>,
  answers: OwnRsvpInfo[] | undefined,
): boolean => !needsInvitation(event, user) || answers?.length !== 0;

/** Of the family, those who are invited, or everybody while that is not known. */
export function invitedAmong(
  event: Pick<EventInfo, 'eventType' | 'host'>,
  user: Pick<EventUser, 'isAdmin' | 'id' | 'family'>,
  answers: OwnRsvpInfo[],
): Family {
  const { family } = user;
  const [first, ...others] = family.filter((attendee) => ownAnswerOf(answers, attendee, family));
  return first && needsInvitation(event, user) ? [first, ...others] : family;
}

/**
 * The attendee for whom the page opens: the one with `memberId`, if given. Otherwise the one whose answer the event's row shows, so
 * that row and page agree. At a private event only those who are invited count.
 */
export function firstToAnswer(
  { eventType }: Pick<EventInfo, 'eventType'>,
  attendees: Family,
  answers: OwnRsvpInfo[],
  memberId: number | undefined,
): Attendee {
  const statusFor = (attendee: Attendee) => ownAnswerOf(answers, attendee, attendees)?.status ?? None;
  const inRow = answerInRow(eventType, answers) ?? None;
  const isForInvited = eventType === EEventType.PrivateEvent && inRow !== None;
  const likely = attendees.filter((attendee) => !isForInvited || statusFor(attendee) !== None);
  return (
    likely.find(({ id }) => id === memberId) ?? likely.find((attendee) => statusFor(attendee) === inRow) ?? attendees[0]
  );
}

export const priceFactsOf = (
  { isAdmin, unusedPlaces }: EventUser,
  { hasMembership }: Attendee,
  guests: number,
): PriceFacts => ({ guests, isAdmin, hasMembership, unusedPlaces });

/** Each of the user's answers names the same number. */
export const unusedPlacesIn = ([answer]: OwnRsvpInfo[]) => answer?.unusedPlaces ?? 0;

/** Of all the user's answers to an event, the attendee's: the bar shows it, and a new answer replaces it. */
export function ownAnswerOf(answers: OwnRsvpInfo[], attendee: Attendee, family: Attendee[]): OwnRsvpInfo | undefined {
  const ofMember = answers.find(({ memberId }) => memberId && memberId === attendee.id);
  if (ofMember || !attendee.isUser) return ofMember;
  // An answer from before joining the group still holds, and so does one from before leaving it, or from a membership that the
  // page doesn't know of yet: nobody is asked, or pays, a second time.
  const asUser = answers.find(({ memberId }) => !memberId);
  if (asUser || attendee.id) return asUser;
  const fromMember = answers.filter(({ memberId }) => memberId && family.every(({ id }) => id !== memberId));
  return fromMember.find(({ status }) => status === Going) ?? fromMember[0];
}
