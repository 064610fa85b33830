import { call, put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { newestWins } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { GET_ACCOUNT_FAILURE, GET_ACCOUNT_REQUEST, GET_ACCOUNT_SUCCESS } from '../../actions';
import { AuthService } from '../../service';

export const getAccount = () => newestWins<object>([GET_PROFILE_SUCCESS, GET_ACCOUNT_REQUEST], read);

function* read() {
  try {
    const { data: account } = yield* call(AuthService.getAsyncAccount);
    yield* put(action(GET_ACCOUNT_SUCCESS, { account }));
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(GET_ACCOUNT_FAILURE));
  }
}
