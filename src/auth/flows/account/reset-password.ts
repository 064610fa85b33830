import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { RequestFailure, UncheckedWrite } from '@/foundation/http/failure';
import { goBack, navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { action } from '@/foundation/store/actions';
import { CANT_FIND_CODE_OPEN, RESET_PASSWORD_REQUEST } from '../../actions';
import { errorItemsIn, errorItemsOf } from '../../error-items';
import type { ErrorItem } from '../../records';
import { AuthService } from '../../service';

/** Gives an account a new password, with the code that was mailed. */
export const resetPassword = () =>
  oneAtATime(RESET_PASSWORD_REQUEST, function* ({ email, newPassword, code }) {
    const outcome = yield* whilePending(reset(email, newPassword, code));
    if (outcome === 'wrong code') yield* put(action(CANT_FIND_CODE_OPEN));
    else if (outcome === 'refused') handleAlert('Failed Reset Password', '', [{ text: 'OK' }]);
    else if (outcome === 'changed') yield* leaveForLogIn();
  });

function* reset(email: string, newPassword: string, code: string) {
  try {
    const errors = errorItemsOf(yield* call(AuthService.resetPassword, email, newPassword, code));
    // The identity server may also list errors in a response with a success status.
    return errors.length ? refusal(errors) : 'changed';
  } catch (error) {
    yield* checkTimeout(error);
    const isAnswered = !(error instanceof UncheckedWrite || (error instanceof RequestFailure && !error.response));
    if (isAnswered) return refusal(errorItemsIn(error));
    yield* put(openGlobalFailModal(error));
    return TOLD;
  }
}

const refusal = ([first]: Partial<ErrorItem>[]) => (first?.code === 'InvalidToken' ? 'wrong code' : 'refused');

function* leaveForLogIn() {
  const goBackTwice = () => {
    goBack();
    goBack();
  };
  yield* call(goBackTwice);
  yield* put(
    openGlobalConfirmModal({
      headerText: 'Password Changed',
      text: 'Your password has ben changed successfully. Use your new password to log in.',
      buttonText: 'ok',
      onPress: () => {
        goBackTwice();
        navigate('EmailLogIn');
      },
    }),
  );
}
