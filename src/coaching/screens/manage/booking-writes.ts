import { wasDeleted } from '@/foundation/http/failure';
import { doOnce } from '@/foundation/http/write-once';
import { CoachService } from '../../service';

export const addTraineeOnce = (packageId: number, bookingId: number, traineeId: number) =>
  doOnce({
    send: () => CoachService.createTraineeMember(packageId, bookingId, traineeId),
    isDone: async () => {
      const { trainees } = await CoachService.getEnrollmentById(packageId, bookingId);
      return trainees.some(({ id, isMember }) => id === traineeId && isMember);
    },
    whether: 'the player was added',
    what: { packageId, bookingId, traineeId },
  });

/** Resolves to something empty if the booking was not deleted. */
export const deleteBookingOnce = (packageId: number, bookingId: number) =>
  doOnce({
    send: () => CoachService.deleteEnrollment(packageId, bookingId),
    isDone: () => wasDeleted(CoachService.getEnrollmentById(packageId, bookingId)),
    whether: 'the booking was deleted',
    what: { packageId, bookingId },
    isRefund: true,
  });
