import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { RequestFailure } from '@/foundation/http/failure';
import { navigate } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { clearAuthTokens } from '@/foundation/storage/tokens';

/** When a first sign-in cannot be completed: shows the error, returns to the sign-in screen and clears the tokens. */
export function* backToSignIn(sentence: string, error: unknown) {
  yield* showFailure(sentence, error);
  yield* call(() => navigate('SignIn'));
  // The last step, as the flow ends with the session.
  yield* call(() => quietly(clearAuthTokens()));
}

export function* showFailure(sentence: string, error: unknown) {
  yield* checkTimeout(error);
  yield* put(
    openGlobalConfirmModal({ headerText: 'Error', text: `${sentence} ${detailsOf(error)}`, buttonText: 'Ok' }),
  );
}

/** What the back end says of the failure, if it has answered at all. */
function detailsOf(error: unknown): string {
  const reply = error instanceof RequestFailure ? error.response : undefined;
  if (!reply) return 'Please try again';
  return `[ERROR ${reply.status}] ${Object(reply.data).Description ?? ''}`.trim();
}
