import dayjs from 'dayjs';
import { EOrderStatus, ERole, ERSVPStatus } from '@/foundation/enums';
import { getPhoto } from '@/foundation/photos/photo';
import { isTime, readUTC } from '@/foundation/time/zones';
import { isUser } from '@/members/is-user';
import type { NoReplyInfo, RsvpInfo } from '../../records';

/** A row of the list: an answer, or a member who has given none. */
export type Participant = RsvpInfo | NoReplyInfo;

export const hasAnswered = (row: Participant): row is RsvpInfo => 'rsvpStatus' in row;

/** Non-members receive RSVPs without the people in them: these can be counted but not listed. */
export const isNamed = ({ userId, user, member }: RsvpInfo) => Boolean(userId || user.id || member);

const fullNameOf = ({ firstName, lastName }: Pick<NoReplyInfo, 'firstName' | 'lastName'>) => `${firstName} ${lastName}`;

/** The member's name and photo, each falling back to the user's. */
export function nameAndPhotoOf(row: Participant) {
  if (!hasAnswered(row)) return { name: fullNameOf(row), photo: getPhoto(row.photo) };
  const { member, user } = row;
  return {
    name: fullNameOf(member?.firstName ? member : user),
    photo: getPhoto(member?.photo?.name ? member.photo : user.photo),
  };
}

/**
 * The route params of the player's page. A child has the parent's account, so the page opens by the child's member id. If the child
 * has left the club, the parent's page opens.
 */
export function playerParamsOf(row: Participant, groupId?: number) {
  if (!hasAnswered(row)) return { memberId: row.id, groupId };
  const { member, user } = row;
  const userId = user.id || row.userId;
  if (userId && (!member || isUser({ ...member, userId }, { ...user, id: userId }))) return { userId };
  return { memberId: member?.id, groupId, userId: userId || undefined };
}

type Times = Pick<RsvpInfo, 'onCreated' | 'onUpdated'>;

const answeredAt = ({ onCreated, onUpdated }: Times) => [onUpdated, onCreated].find(isTime) ?? '';

export const newestFirst = (one: Times, other: Times) => answeredAt(other).localeCompare(answeredAt(one));

/** In the phone's time zone. */
export function answerTimeOf(rsvp: Times): string {
  const time = answeredAt(rsvp);
  return time && dayjs(readUTC(time)).format('D MMM h:mm A');
}

const hasRole = ({ member }: Pick<RsvpInfo, 'member'>, role: ERole) => member?.roles.includes(role) ?? false;

export const holdsMembership = (rsvp: Pick<RsvpInfo, 'member'>) => hasRole(rsvp, ERole.Membership);

/** Undefined where there is nothing to pay, as for an admin's family. */
function paymentOf(rsvp: RsvpInfo, isCardOnly: boolean): string | undefined {
  const { orderStatus, unpaidPlaces } = rsvp;
  if (orderStatus === EOrderStatus.Succeeded) return 'Paid';
  if (orderStatus === EOrderStatus.Refunded) return 'Refunded';
  // A back end that doesn't count unpaid places still tells who is an admin.
  if (unpaidPlaces === 0 || (unpaidPlaces === undefined && hasRole(rsvp, ERole.Admin))) return undefined;
  return isCardOnly ? 'Not paid' : 'Paying cash';
}

/** The line under the name of somebody who is going: how they pay, then whom they bring. */
export function paymentLineOf(
  rsvp: RsvpInfo,
  showPaymentStatus: boolean,
  isCardOnly = false,
): { payment?: string; guests?: string } {
  if (rsvp.rsvpStatus !== ERSVPStatus.Going) return {};
  const count = rsvp.guests;
  const guests = count > 0 ? `${count} Guest${count > 1 ? 's' : ''}` : undefined;
  const payment = showPaymentStatus ? paymentOf(rsvp, isCardOnly) : undefined;
  if (!payment) return { guests };
  // The fee is still open for guests who were added after the payment.
  const unpaid = payment === 'Paid' ? (rsvp.unpaidPlaces ?? 0) : 0;
  const rest = unpaid > 0 ? `・ ${unpaid} ${isCardOnly ? 'not paid' : 'paying cash'}` : '';
  if (holdsMembership(rsvp)) return count > 0 ? { guests: `${payment} for ${count - unpaid} guests${rest}` } : {};
  return { payment, guests: (guests ? `・ ${guests}` : '') + rest };
}
