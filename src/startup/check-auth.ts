import { call, put } from 'typed-redux-saga';
import { TOKEN_FOUND_SUCCESS } from '@/auth/actions';
import { refreshTokenAsyncMutex } from '@/foundation/http/token-refresh';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { checkIfTokenExpired, getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { action } from '@/foundation/store/actions';

/** Restores the signed-in state from the stored tokens and tells whether there is one. It never fails. */
export function* checkAuth() {
  try {
    const token = yield* call(getCachedAuthTokenAsync);
    if (!token) return false;
    if ((yield* call(checkIfTokenExpired)) && !(yield* call(renewTokens, token))) return false;
  } catch (error) {
    noteFailure(error);
    return false;
  }
  yield* put(action(TOKEN_FOUND_SUCCESS));
  return true;
}

/**
 * False when the identity server rejects the refresh token. If the server is only unreachable, the user stays signed
 * in.
 */
async function renewTokens(token: string) {
  await quietly(refreshTokenAsyncMutex(token));
  return Boolean(await getCachedAuthTokenAsync());
}
