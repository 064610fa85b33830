import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { ERROR_NULL_RESPONSE, statusOf } from '@/foundation/http/failure';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { cacheAuthAsync, type TokenInfo } from '@/foundation/storage/tokens';
import { action } from '@/foundation/store/actions';
import { UserService } from '@/user/service';
import { SIGN_IN_FAILURE, SIGN_IN_SUCCESS } from '../../actions';
import { ERROR_GOOGLE_SIGN_IN_CANCEL } from '../../outside-logins';
import { failureDetails, refusalOf } from './failures';

const EMAIL_IS_TAKEN =
  'User with specified email already exists, please try with other sign in method or forgot password to find a password';

interface Person {
  firstName: string;
  lastName: string;
  /** Empty when the provider does not share it. */
  email: string;
}

interface OutsideSignIn {
  tokens: TokenInfo | null;
  /** The user's details from the provider. Called only for a user without a profile. */
  readPerson: () => Promise<Person>;
}

/** How a provider's sign-in differs from the others'. */
interface ProviderOptions {
  /** Opened when the identity server answers without tokens. */
  routeWithoutTokens?: 'Auth';
  /** The message for a failed sign-in, unless the account's address is the reason. */
  failureText: string;
  /** Also shows the server's response. */
  withDetails?: boolean;
}

/** Signs in with an outside provider. Somebody whom the back end does not know yet goes on to create a profile. */
export function* signInOutside(signIn: () => Promise<OutsideSignIn>, options: ProviderOptions) {
  try {
    const { tokens, readPerson } = yield* call(signIn);
    if (!tokens?.access_token) {
      if (options.routeWithoutTokens) navigate(options.routeWithoutTokens);
      throw new Error(ERROR_NULL_RESPONSE);
    }
    yield* call(cacheAuthAsync, tokens);
    yield* call(enter, readPerson);
  } catch (failure) {
    noteFailure(failure);
    yield* put(action(SIGN_IN_FAILURE));
    yield* showFailure(failure, options);
  }
}

function* enter(readPerson: OutsideSignIn['readPerson']) {
  try {
    const profile = yield* call(UserService.getProfile);
    yield* put(action(SIGN_IN_SUCCESS, { profile }));
  } catch (failure) {
    noteFailure(failure);
    if (statusOf(failure) === 404) {
      const person = yield* call(readPerson);
      navigate('ConfirmInformation', { ...person, emailDisabled: !person.email });
    } else yield* put(openGlobalFailModal());
  }
}

function* showFailure(failure: unknown, { failureText, withDetails }: ProviderOptions) {
  if (failure instanceof Error && failure.message === ERROR_GOOGLE_SIGN_IN_CANCEL) return;
  const isTaken = refusalOf(failure).error_description === 'User with specified email already exists';
  const text = isTaken ? EMAIL_IS_TAKEN : failureText;
  const error = withDetails ? failureDetails(failure) : undefined;
  yield* put(openGlobalConfirmModal({ headerText: 'Error', text, buttonText: 'Dismiss', error }));
}
