import { IDENTITYSERVER_CLIENT_ID, IDENTITYSERVER_CLIENT_SECRET, IDENTITYSERVER_URL } from '@/foundation/settings';
import {
  getCachedAuthTokenAsync,
  getCachedRefreshTokenAsync,
  getSessionNumber,
  getTokens,
  keepRenewed,
  type TokenInfo,
  type Tokens,
  tokensOf,
} from '@/foundation/storage/tokens';
import { RequestFailure } from './failure';
import { encodeFields } from './query';
import { dropRefusedSession } from './refused-session';
import { send } from './send';

const TIMEOUT_MS = 10_000;

/** The renewals under way, by the access token that each replaces. */
const renewals = new Map<string | null, Promise<Tokens>>();

/**
 * Gives new tokens for an access token that has expired or was refused. All calls that wait for it share one renewal, or its
 * failure, and later calls use its tokens too. If the identity server rejects the refresh token, the stored tokens are cleared.
 */
export function refreshTokenAsyncMutex(old: string | null): Promise<Tokens> {
  const renewal = renewals.get(old) ?? renew(old).finally(() => renewals.delete(old));
  renewals.set(old, renewal);
  return renewal;
}

async function renew(old: string | null): Promise<Tokens> {
  const session = getSessionNumber();
  // An earlier renewal, another tab of the browser, a sign-out or a sign-in may have replaced the token. None may be undone.
  const isReplaced = async () => (await getCachedAuthTokenAsync()) !== old;
  if (await isReplaced()) return getTokens();
  try {
    const { data } = await requestTokens((await getCachedRefreshTokenAsync()) ?? '');
    return (await isReplaced()) ? getTokens() : await keepRenewed(data, session);
  } catch (error) {
    if (await isReplaced()) return getTokens();
    if (isRefusal(error)) await dropRefusedSession();
    throw error;
  }
}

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
