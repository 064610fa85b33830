import { call, put } from 'typed-redux-saga';
import { DONE } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { GET_ACCOUNT_REQUEST, SET_PASSWORD_REQUEST } from '../../actions';
import { AuthService } from '../../service';
import { succeeds } from '../succeeds';

/** The first password of an account that has none. */
export const setPassword = () =>
  oneAtATime(SET_PASSWORD_REQUEST, function* ({ newPassword }) {
    if (!(yield* whilePending(succeeds(() => AuthService.setPassword(newPassword))))) return;
    yield* put(action(GET_ACCOUNT_REQUEST));
    yield* call(() => navigate('AccountSetting'));
    return DONE;
  });
