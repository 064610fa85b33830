import { noteFailure } from '@/foundation/reporting/faults';
import {
  checkIfTokenExpired,
  getCachedAuthTokenAsync,
  getCachedRefreshTokenAsync,
  getCachedTokenTypeAsync,
  type Tokens,
} from '@/foundation/storage/tokens';
import { RequestFailure, statusOf } from './failure';
import { dropRefusedSession } from './refused-session';
import type { Reply } from './reply';
import { type Request, send } from './send';
import { holdSession, untilSessionEnds } from './session';
import { refreshTokenAsyncMutex } from './token-refresh';

const RERUN_TIMEOUT_MS = 7000;
const OPEN_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

interface Options {
  timeout: number;
  /** The back end also wants the bare token, in a header named like the token's type. */
  repeatsToken: boolean;
  /** Reads the stored token that must exist for a 401 to be retried. */
  tokenForRerun: () => Promise<string | null>;
}

/** `tokens` are those of somebody who has signed out. */
type Send = <Body>(request: Request, tokens?: Tokens) => Promise<Reply<Body>>;

/**
 * Sends requests with the signed-in user's token. An expired token is refreshed first; after a 401 the request is
 * retried once with new tokens. When the session ends, each of its calls rejects at once with a `SessionEnded`, and sends nothing
 * more. Otherwise the code that waits for the answer would go on as the next user.
 */
export const authorized =
  ({ timeout, repeatsToken, tokenForRerun }: Options): Send =>
  async <Body>(request: Request, tokens?: Tokens) => {
    const checkSession = tokens ? () => {} : holdSession();
    const sendWith = (own: Record<string, string>, patience: number) => {
      checkSession();
      const answer = send<Body>({ ...request, headers: { ...own, ...OPEN_ORIGIN }, timeout: patience });
      return tokens ? answer : untilSessionEnds(answer);
    };
    const stored = tokens ? null : await getCachedAuthTokenAsync();
    const own = tokens ?? (await goodTokens(stored, checkSession));
    try {
      return await sendWith(headersOf(own, repeatsToken), timeout);
    } catch (failure) {
      if (tokens || statusOf(failure) !== 401 || !(await tokenForRerun())) throw failure;
      if (request.url.includes('/connect/token')) {
        dropRefusedSession().catch(noteFailure);
        throw failure;
      }
      const renewed = await refreshTokenAsyncMutex(own.access ?? stored);
      return sendWith(headersOf(renewed, false), RERUN_TIMEOUT_MS);
    }
  };

type Sent = Partial<Pick<Tokens, 'access' | 'type'>>;

/** None for a signed-out user and when the refresh fails; the request then goes out unauthenticated. */
async function goodTokens(access: string | null, checkSession: () => void): Promise<Sent> {
  const type = await getCachedTokenTypeAsync();
  if (!access || !type) return {};
  if (!(await checkIfTokenExpired())) return { access, type };
  if (!(await getCachedRefreshTokenAsync())) {
    // It may be missing because the session has just ended, and somebody else may have signed in since.
    checkSession();
    await dropRefusedSession();
    throw new RequestFailure('Can not find a refresh token');
  }
  try {
    return await refreshTokenAsyncMutex(access);
  } catch (error) {
    noteFailure(error);
    return {};
  }
}

const headersOf = ({ access, type }: Sent, repeatsToken: boolean) => {
  const headers: Record<string, string> = {};
  if (!type || !access) return headers;
  headers.Authorization = `${type} ${access}`;
  if (repeatsToken) headers[type] = access;
  return headers;
};
