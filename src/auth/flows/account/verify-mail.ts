import { call, put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import { SEND_VERIFY_MAIL_REQUEST, SEND_VERIFY_MAIL_SUCCESS } from '../../actions';
import { AuthService } from '../../service';

/** The mail goes to the address that the identity server knows; the one in the action is not read. */
export const verifyMail = () =>
  oneAtATime(SEND_VERIFY_MAIL_REQUEST, function* () {
    if (yield* whilePending(sendMail())) yield* put(action(SEND_VERIFY_MAIL_SUCCESS));
  });

function* sendMail() {
  try {
    yield* call(AuthService.sendVerifyMail);
    return true;
  } catch (error) {
    yield* checkTimeout(error);
    return false;
  }
}
