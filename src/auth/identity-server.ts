import { encodeFields } from '@/foundation/http/query';
import { send } from '@/foundation/http/send';
import {
  IDENTITYSERVER_CLIENT_ID,
  IDENTITYSERVER_CLIENT_SCOPE,
  IDENTITYSERVER_CLIENT_SECRET,
  IDENTITYSERVER_URL,
} from '@/foundation/settings';
import type { TokenInfo } from '@/foundation/storage/tokens';

/** Without a time-out, a request on Android can wait for ever, and the spinner with it. */
const TIMEOUT_MS = 20_000;

/** A POST to the identity server without an access token. Its body is left out of any error. */
export const postUnauthenticated = <Body>(path: string, data: object | string, headers?: Record<string, string>) =>
  send<Body>({ method: 'post', url: IDENTITYSERVER_URL + path, data, headers, timeout: TIMEOUT_MS, secret: true });

const postForm = <Body>(path: string, fields: object, headers?: Record<string, string>) =>
  postUnauthenticated<Body>(path, encodeFields(fields), {
    'Content-Type': 'application/x-www-form-urlencoded',
    ...headers,
  });

/** Exchanges credentials for tokens. The fields are sent in the order written here. */
export async function grantTokens(grant_type: 'password' | 'external', proof: object) {
  const { data } = await postForm<TokenInfo | null>('/connect/token', {
    client_id: IDENTITYSERVER_CLIENT_ID,
    client_secret: IDENTITYSERVER_CLIENT_SECRET,
    grant_type,
    scope: IDENTITYSERVER_CLIENT_SCOPE,
    ...proof,
  });
  return data;
}

/** Ends the session that the refresh token belongs to. */
export async function revoke(refreshToken: string): Promise<void> {
  const client = [IDENTITYSERVER_CLIENT_ID, IDENTITYSERVER_CLIENT_SECRET].map(encodeURIComponent).join(':');
  await postForm(
    '/connect/revocation',
    { token: refreshToken, token_type_hint: 'refresh_token' },
    { Authorization: `Basic ${btoa(client)}` },
  );
}
