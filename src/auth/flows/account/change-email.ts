import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { statusOf } from '@/foundation/http/failure';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { DUPLICATED_EMAIL_MESSAGE } from '@/foundation/text/messages';
import { AUTH_ERROR, CHANGE_EMAIL_REQUEST, GET_ACCOUNT_REQUEST, SendVerifyMailRequest } from '../../actions';
import { errorItemsIn } from '../../error-items';
import { AuthService } from '../../service';

export const changeEmail = () =>
  oneAtATime(CHANGE_EMAIL_REQUEST, function* ({ email }) {
    const isChanged = yield* whilePending(change(email));
    if (!isChanged) return;
    yield* put(SendVerifyMailRequest(email));
    yield* call(() => navigate('AccountSetting'));
  });

function* change(email: string) {
  try {
    yield* call(AuthService.changeAsyncEmail, email);
    yield* put(action(GET_ACCOUNT_REQUEST));
    return true;
  } catch (error) {
    if (statusOf(error) === 400) yield* put(action(AUTH_ERROR, { error: DUPLICATED_EMAIL_MESSAGE }));
    else yield* tellFailure(error);
    return false;
  }
}

function* tellFailure(error: unknown) {
  yield* checkTimeout(error);
  const text = errorItemsIn(error)[0]?.description;
  yield* put(
    text ? openGlobalConfirmModal({ headerText: 'Error', text, buttonText: 'Dismiss' }) : openGlobalFailModal(),
  );
}
