import { call, put } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { GET_ACCOUNT_REQUEST, GET_EXTERNAL_LOGINS_REQUEST, SET_PASSWORD_REQUEST } from '../../actions';
import { AuthService } from '../../service';

/** The first password of an account that has none. */
export const setPassword = () =>
  oneAtATime(SET_PASSWORD_REQUEST, function* ({ newPassword }) {
    const outcome = yield* whilePending(set(newPassword));
    if (outcome !== DONE) return outcome;
    yield* put(action(GET_ACCOUNT_REQUEST));
    // With a password, the last outside login can be unlinked.
    yield* put(action(GET_EXTERNAL_LOGINS_REQUEST));
    yield* call(() => navigate('AccountSetting'));
    return DONE;
  });

function* set(newPassword: string) {
  try {
    yield* call(AuthService.setPassword, newPassword);
    return DONE;
  } catch (error) {
    noteFailure(error);
    return failed(error);
  }
}
