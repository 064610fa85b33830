import { API_URL, CHAT_API_URL } from '@/foundation/settings';
import { getCachedRefreshTokenAsync, type Tokens } from '@/foundation/storage/tokens';
import { authorized } from './authorized';

interface ApiOptions {
  /** The endpoint's API version, used verbatim: "6" and "6.0" are different versions. */
  version?: string | number;
  /** Of somebody who has signed out: for the last calls. */
  tokens?: Tokens;
}

const send = authorized({ timeout: 20_000, repeatsToken: true, tokenForRerun: getCachedRefreshTokenAsync });

const address = (base: string, path: string, options?: ApiOptions) =>
  `${base}${options?.version ? `/api/v${options.version}` : ''}${path}`;

/** Calls of the back end. Build paths that hold a value with `path`. */
export const ApiClient = {
  getData: <Body>(path: string, params?: object | null, options?: ApiOptions) =>
    send<Body>({ method: 'get', url: address(API_URL, path, options), params }, options?.tokens),

  /** The body is a record, or a form that holds files. */
  postData: <Body>(path: string, body?: object | null, options?: ApiOptions) =>
    send<Body>({ method: 'post', url: address(API_URL, path, options), data: body }, options?.tokens),

  putData: <Body>(path: string, body?: object | null, options?: ApiOptions) =>
    send<Body>({ method: 'put', url: address(API_URL, path, options), data: body }, options?.tokens),

  deleteData: <Body>(path: string, body?: object | null, options?: ApiOptions) =>
    send<Body>({ method: 'delete', url: address(API_URL, path, options), data: body }, options?.tokens),

  deleteChatData: <Body>(path: string, body?: object | null, options?: ApiOptions) =>
    send<Body>({ method: 'delete', url: address(CHAT_API_URL, path, options), data: body }, options?.tokens),
};
