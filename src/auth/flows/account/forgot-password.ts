import { put } from 'typed-redux-saga';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import { FORGOT_PASSWORD_FAILURE, FORGOT_PASSWORD_REQUEST, FORGOT_PASSWORD_SUCCESS } from '../../actions';
import { AuthService } from '../../service';
import { succeeds } from '../succeeds';

export const forgotPassword = () =>
  oneAtATime(FORGOT_PASSWORD_REQUEST, function* ({ email }) {
    const isSent = yield* whilePending(succeeds(() => AuthService.asyncForgotPassword(email)));
    if (isSent) yield* put(action(FORGOT_PASSWORD_SUCCESS));
    else yield* put(action(FORGOT_PASSWORD_FAILURE, { message: 'The email address is not valid' }));
  });
