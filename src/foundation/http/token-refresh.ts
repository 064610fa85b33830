import { Mutex } from 'async-mutex';
import { IDENTITYSERVER_CLIENT_ID, IDENTITYSERVER_CLIENT_SECRET, IDENTITYSERVER_URL } from '@/foundation/settings';
import { cacheAuthAsync, getCachedRefreshTokenAsync, type TokenInfo } from '@/foundation/storage/tokens';
import { RequestFailure } from './failure';
import { encodeFields } from './query';
import { dropRefusedSession } from './refused-session';
import type { Reply } from './reply';
import { send } from './send';

const TIMEOUT_MS = 10_000;
const lock = new Mutex();

/**
 * Fetches new tokens and stores them; a refresh token that the identity server refuses takes the stored tokens with it.
 * Calls wait for each other, and each sends the refresh token that is stored when its turn comes: the argument is not read.
 */
export const refreshTokenAsyncMutex = (_refreshToken?: string): Promise<Reply<TokenInfo>> =>
  lock.runExclusive(async () => {
    const sent = await getCachedRefreshTokenAsync();
    // Whoever signs out, or in with another account, while the request is under way must not be undone by its outcome.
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
