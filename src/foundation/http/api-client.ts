import { API_URL, CHAT_API_URL } from '@/foundation/settings';
import { getCachedRefreshTokenAsync, type Tokens } from '@/foundation/storage/tokens';
import { authorized } from './authorized';
import { forgetPages } from './remembered-pages';
import type { Reply } from './reply';
import type { Request } from './send';
import { askAgain } from './send-again';

interface ApiOptions {
  /** The endpoint's API version, used verbatim: "6" and "6.0" are different versions. */
  version?: string | number;
  /** Those of a user who has signed out, for the last calls of the session. */
  tokens?: Tokens;
  /** The write only says that the user has seen something. After any other write, the app forgets what its pages have read. */
  marksSeen?: boolean;
}

const send = authorized({ timeout: 20_000, repeatsToken: true, tokenForRerun: getCachedRefreshTokenAsync });

const address = (base: string, path: string, options?: ApiOptions) =>
  `${base}${options?.version ? `/api/v${options.version}` : ''}${path}`;

async function write<Body>(request: Request, { tokens, marksSeen }: ApiOptions = {}): Promise<Reply<Body>> {
  if (marksSeen) return send<Body>(request, tokens);
  forgetPages();
  try {
    return await send<Body>(request, tokens);
  } finally {
    forgetPages();
  }
}

/** Calls of the back end. Build paths that hold a value with `path`. */
export const ApiClient = {
  getData: <Body>(path: string, params?: object | null, options?: ApiOptions) =>
    askAgain(() => send<Body>({ method: 'get', url: address(API_URL, path, options), params }, options?.tokens)),

  /** The body is a record, or a form that holds files. */
  postData: <Body>(path: string, body?: object | null, options?: ApiOptions) =>
    write<Body>({ method: 'post', url: address(API_URL, path, options), data: body }, options),

  putData: <Body>(path: string, body?: object | null, options?: ApiOptions) =>
    write<Body>({ method: 'put', url: address(API_URL, path, options), data: body }, options),

  deleteData: <Body>(path: string, body?: object | null, options?: ApiOptions) =>
    write<Body>({ method: 'delete', url: address(API_URL, path, options), data: body }, options),

  deleteChatData: <Body>(path: string, body?: object | null, options?: ApiOptions) =>
    write<Body>({ method: 'delete', url: address(CHAT_API_URL, path, options), data: body }, options),
};
