import { call, put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { newestWins } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { GET_EXTERNAL_LOGINS_FAILURE, GET_EXTERNAL_LOGINS_REQUEST, GET_EXTERNAL_LOGINS_SUCCESS } from '../../actions';
import { AuthService } from '../../service';

export const getOrUpdateExternalLogin = () =>
  newestWins<object>([GET_PROFILE_SUCCESS, GET_EXTERNAL_LOGINS_REQUEST], read);

function* read() {
  try {
    const externalLogins = yield* call(AuthService.getAsyncExternalLogins);
    yield* put(action(GET_EXTERNAL_LOGINS_SUCCESS, { externalLogins }));
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(GET_EXTERNAL_LOGINS_FAILURE));
  }
}
