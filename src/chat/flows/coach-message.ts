import { call, put, select } from 'typed-redux-saga';
import { CoachService } from '@/coaching/service';
import { oneAtATime } from '@/foundation/flows/waiting';
import { getPreferredDay, getPreferredTime } from '@/foundation/labels/training-times';
import { profileOf } from '@/user/selectors';
import { dispatchNavigatePrivateChat, SEND_COACH_MESSAGE_REQUEST } from '../actions';
import { tellUnsentCoachMessage } from './tell-failure';

const listed = (options: { label: string }[]) => options.map(({ label }) => label).join(', ');

/** The user stays on the page: the private chat gets the message in the background. */
export const sendCoachMessage = () =>
  oneAtATime(SEND_COACH_MESSAGE_REQUEST, function* ({ package: booked, coach, enrollmentId, times: known }) {
    const profile = yield* select(profileOf);
    try {
      const { preferredDays, preferredTimes } =
        known ?? (yield* call(CoachService.getEnrollmentById, booked.id, enrollmentId));
      const days = listed(preferredDays.map(getPreferredDay));
      const times = listed(preferredTimes.map(getPreferredTime));
      const text = `${profile?.fullname} booked ${booked.name}. The preferred days are ${days} and my preferred times are ${times}.`;
      yield* put(dispatchNavigatePrivateChat(coach.user.id, text, true));
    } catch (error) {
      yield* tellUnsentCoachMessage(error);
    }
  });
