import { call } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { CHANGE_PASSWORD_REQUEST } from '../../actions';
import { AuthService } from '../../service';

/** The change-password screen calls the service itself: it has to tell the user that the old password was wrong. */
export const changePassword = () =>
  oneAtATime(CHANGE_PASSWORD_REQUEST, ({ oldPassword, newPassword }) => whilePending(change(oldPassword, newPassword)));

function* change(oldPassword: string, newPassword: string) {
  try {
    yield* call(AuthService.changeAsyncPassword, oldPassword, newPassword);
  } catch (error) {
    yield* checkTimeout(error);
  }
}
