import dayjs from 'dayjs';
import { EOrderStatus } from '@/foundation/enums';
import { getPhoto } from '@/foundation/photos/photo';
import { readUTC } from '@/foundation/time/zones';
import type { CoachInfo, EnrollmentInfo, PackageInfo } from '../../records';

/** The app names a listing by its id, a link by a text that is its slug or its id. */
export const isNamedBy = ({ id, slug }: Pick<CoachInfo, 'id' | 'slug'>, coachId: number | string) =>
  [String(id), slug].includes(String(coachId));

export const bookedCount = ({ product }: Pick<PackageInfo, 'product'>) => product.chargeCount - product.refundCount;

/** Who has booked, when, and whether the money has come. */
export function bookerOf({ user, status, onCreated }: EnrollmentInfo['order']) {
  const time = dayjs(readUTC(onCreated));
  return {
    name: `${user.firstName} ${user.lastName}`,
    photo: getPhoto(user.photo),
    payment: status === EOrderStatus.Succeeded ? 'Paid' : 'Unpaid',
    date: time.isValid() ? time.format('DD MMM h:mm A') : '',
  };
}
