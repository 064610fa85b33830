import { put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { noteFailure } from '@/foundation/reporting/faults';

const COACH_NOT_TOLD =
  'Your training is booked, but the message to your coach could not be sent. Please write to your coach in the chat.';

/** Shows the general error dialog. */
export function* tellFailure(error: unknown) {
  yield* checkTimeout(error);
  yield* put(openGlobalFailModal(error));
}

/** For the message that follows a booking. The general error dialog would suggest that the booking had failed. */
export function* tellUnsentCoachMessage(error: unknown) {
  noteFailure(error);
  yield* put(openGlobalConfirmModal({ text: COACH_NOT_TOLD }));
}
