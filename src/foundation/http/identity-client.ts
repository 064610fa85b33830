import { IDENTITYSERVER_URL } from '@/foundation/settings';
import { getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { authorized } from './authorized';
import { askAgain } from './send-again';

const send = authorized({ timeout: 20_000, repeatsToken: false, tokenForRerun: getCachedAuthTokenAsync });

/** Requests to the identity server. Their bodies hold passwords, codes and tokens, so errors leave them out. */
export const IdentityApiClient = {
  getIDSData: <Body>(path: string, params?: object) =>
    askAgain(() => send<Body>({ method: 'get', url: IDENTITYSERVER_URL + path, params })),

  postIDSData: <Body>(path: string, body?: object) =>
    send<Body>({ method: 'post', url: IDENTITYSERVER_URL + path, data: body, secret: true }),

  putIDSData: <Body>(path: string, body?: object) =>
    send<Body>({ method: 'put', url: IDENTITYSERVER_URL + path, data: body, secret: true }),

  deleteIDSData: <Body>(path: string, options?: { params?: object; data?: object }) =>
    send<Body>({ method: 'delete', url: IDENTITYSERVER_URL + path, ...options }),
};
