import dayjs from 'dayjs';
import { EOrderStatus } from '@/foundation/enums';
import { getPhoto } from '@/foundation/photos/photo';
import { readUTC } from '@/foundation/time/zones';
import type { CoachInfo, EnrollmentInfo } from '../../records';

/** Whether a route's `coachId` refers to this listing: the app passes the id, a link the slug or the id as a string. */
export const matchesCoachId = ({ id, slug }: Pick<CoachInfo, 'id' | 'slug'>, coachId: number | string) =>
  [String(id), slug].includes(String(coachId));

export const isPaid = ({ status }: Pick<EnrollmentInfo['order'], 'status'>) => status === EOrderStatus.Succeeded;

/** Who booked, when, and whether it is paid. */
export function bookerOf({ user, status, onCreated }: EnrollmentInfo['order']) {
  const time = dayjs(readUTC(onCreated));
  return {
    name: `${user.firstName} ${user.lastName}`,
    photo: getPhoto(user.photo),
    payment: isPaid({ status }) ? 'Paid' : 'Unpaid',
    date: time.isValid() ? time.format('DD MMM h:mm A') : '',
  };
}
