import { call, put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { GET_ACCOUNT_REQUEST, SET_PASSWORD_REQUEST } from '../../actions';
import { AuthService } from '../../service';

/** The first password of an account that has none. */
export const setPassword = () =>
  oneAtATime(SET_PASSWORD_REQUEST, function* ({ newPassword }) {
    if (yield* whilePending(set(newPassword))) yield* call(() => navigate('AccountSetting'));
  });

function* set(newPassword: string) {
  try {
    yield* call(AuthService.setPassword, newPassword);
    yield* put(action(GET_ACCOUNT_REQUEST));
    return true;
  } catch (error) {
    yield* checkTimeout(error);
    return false;
  }
}
