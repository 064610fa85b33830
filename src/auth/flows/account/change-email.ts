/*
 * Carries out a change of the account's email address, one request at a time. On success it has
 * the account read again, asks for a code for the new address and goes to the account settings. A
 * failure ends up either with the caller, as an outcome holding the error, or in a popup.
 */
import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, failed, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { statusOf } from '@/foundation/http/failure';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { CHANGE_EMAIL_REQUEST, GET_ACCOUNT_REQUEST, SendVerifyMailRequest } from '../../actions';
import { errorItemsIn } from '../../error-items';
import { AuthService } from '../../service';

export const changeEmail = () =>
  oneAtATime(CHANGE_EMAIL_REQUEST, function* ({ email }) {
    // The spinner covers the change alone; any outcome but DONE is passed on before a code is
    // requested or the page is left.
    const outcome = yield* whilePending(change(email));
    if (outcome !== DONE) return outcome;
    yield* put(SendVerifyMailRequest(email));
    yield* call(() => navigate('AccountSetting'));
    return DONE;
  });

function* change(email: string) {
  try {
    yield* call(AuthService.changeAsyncEmail, email);
    // `put` doesn't wait for the account to arrive, so the old address may still be in the store
    // when this returns.
    yield* put(action(GET_ACCOUNT_REQUEST));
    return DONE;
  } catch (error) {
    noteFailure(error);
    // Another account has the address: the screen says so under its field.
    if (statusOf(error) === 400) return failed(error);
    yield* showFailure(error);
    return TOLD;
  }
}

function* showFailure(error: unknown) {
  yield* checkTimeout(error);
  // A missing or empty description, or a body that isn't a list, leads to the general popup.
  const text = errorItemsIn(error)[0]?.description;
  yield* put(
    text ? openGlobalConfirmModal({ headerText: 'Error', text, buttonText: 'Dismiss' }) : openGlobalFailModal(error),
  );
}
