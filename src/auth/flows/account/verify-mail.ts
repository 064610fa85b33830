import { put } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import { SEND_VERIFY_MAIL_REQUEST, SEND_VERIFY_MAIL_SUCCESS } from '../../actions';
import { AuthService } from '../../service';
import { succeeds } from '../succeeds';

/** The mail goes to the address that the identity server knows; the one in the action is not read. */
export const verifyMail = () =>
  oneAtATime(SEND_VERIFY_MAIL_REQUEST, function* () {
    const isSent = yield* whilePending(succeeds(AuthService.sendVerifyMail));
    yield* put(isSent ? action(SEND_VERIFY_MAIL_SUCCESS) : openGlobalFailModal());
  });
