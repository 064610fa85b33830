import { put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { isTimeout } from '@/foundation/http/failure';
import { noteFailure } from '@/foundation/reporting/faults';

const COACH_NOT_TOLD =
  'Your training is booked, but the message to your coach could not be sent. Please write to your coach in the chat.';

/** Shows a failure to the user: the timeout screen for a timeout, otherwise the general error dialog. */
export function* tellFailure(error: unknown) {
  yield* checkTimeout(error);
  if (!isTimeout(error)) yield* put(openGlobalFailModal());
}

/** For the message that follows a booking. The general error dialog would suggest that the booking had failed. */
export function* tellUnsentCoachMessage(error: unknown) {
  noteFailure(error);
  yield* put(openGlobalConfirmModal({ text: COACH_NOT_TOLD }));
}
