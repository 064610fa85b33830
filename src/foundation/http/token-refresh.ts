import { Mutex } from 'async-mutex';
import { IDENTITYSERVER_CLIENT_ID, IDENTITYSERVER_CLIENT_SECRET, IDENTITYSERVER_URL } from '@/foundation/settings';
import {
  cacheAuthAsync,
  getCachedRefreshTokenAsync,
  type TokenInfo,
  type Tokens,
  tokensOf,
} from '@/foundation/storage/tokens';
import { RequestFailure } from './failure';
import { encodeFields } from './query';
import { dropRefusedSession } from './refused-session';
import type { Reply } from './reply';
import { send } from './send';

const TIMEOUT_MS = 10_000;
const lock = new Mutex();

/**
 * Fetches and stores new tokens; if the identity server rejects the refresh token, the stored tokens are cleared. Calls
 * are serialised and each uses the refresh token stored at that moment, so the argument is ignored.
 */
export const refreshTokenAsyncMutex = (_refreshToken?: string): Promise<Reply<TokenInfo>> =>
  lock.runExclusive(async () => {
    const sent = await getCachedRefreshTokenAsync();
    // A sign-out or a change of account during the request must not be overwritten by its result.
    const isCurrent = async () => (await getCachedRefreshTokenAsync()) === sent;
    try {
      const reply = await requestTokens(sent ?? '');
      if (!(await isCurrent())) throw new RequestFailure('The account changed during the refresh');
      await cacheAuthAsync(reply.data);
      return reply;
    } catch (error) {
      if (isRefusal(error) && (await isCurrent())) await dropRefusedSession();
      throw error;
    }
  });

/** For the last calls of somebody who has signed out: new tokens if theirs have expired. Nothing is stored. */
export async function renewIfExpired(tokens: Tokens): Promise<Tokens> {
  if (!tokens.refresh || Number(tokens.expiresAt) >= Date.now()) return tokens;
  return tokensOf((await requestTokens(tokens.refresh)).data, tokens.refresh);
}

const requestTokens = (refreshToken: string) =>
  send<TokenInfo>({
    method: 'post',
    url: `${IDENTITYSERVER_URL}/connect/token`,
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    data: encodeFields({
      refresh_token: refreshToken,
      client_id: IDENTITYSERVER_CLIENT_ID,
      client_secret: IDENTITYSERVER_CLIENT_SECRET,
      grant_type: 'refresh_token',
    }),
    timeout: TIMEOUT_MS,
    secret: true,
  });

/** The identity server will never take this refresh token again. */
const isRefusal = (error: unknown) => {
  if (!(error instanceof RequestFailure) || error.response?.status !== 400) return false;
  const body = error.response.data;
  return typeof body === 'object' && body !== null && 'error' in body && body.error === 'invalid_grant';
};
