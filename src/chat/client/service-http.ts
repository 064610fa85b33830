import { RequestFailure, statusOf } from '@/foundation/http/failure';
import { bodyOf } from '@/foundation/http/reply';
import { type Request, send } from '@/foundation/http/send';
import { askAgain } from '@/foundation/http/send-again';
import { holdSession, untilSessionEnds } from '@/foundation/http/session';
import { CHAT_SERVICE_URL, STREAM_KEY } from '@/foundation/settings';
import type { ServiceError } from './service-records';
import type { ServiceToken } from './service-token';

const TIMEOUT_MS = 20_000;
const UPLOAD_TIMEOUT_MS = 120_000;

/** Calls count for a minute. */
const LONGEST_WAIT_MS = 60_000;

/** The service's own codes of what it refuses. */
export const INPUT_REFUSED = 4;
/** Something between the phone and the service may answer without a code. */
const TOKEN_REFUSED = [undefined, 5, 40, 41, 42, 43];

export interface TokenListener {
  /** The old token was refused. */
  onNewToken: () => void;
  /** The new one was refused too. */
  onRefused: () => void;
}

interface Options {
  /** A POST that changes nothing: when its answer is lost, nobody needs to ask what has happened. */
  isReading?: boolean;
  /** When there were too many calls, this one is not worth waiting for. */
  isDroppable?: boolean;
  /** It goes on after the sign-out. */
  isLast?: boolean;
}

/**
 * Calls the chat service. A call ends with the user's session. It goes out once more when its token has ended, and waits when there
 * have been too many.
 */
export class ServiceHttp {
  constructor(
    private readonly token: ServiceToken,
    private readonly listener: TokenListener,
  ) {}

  call<Body>(request: Request, options: Options = {}): Promise<Body> {
    const work = this.callWithToken<Body>(request, options);
    return options.isLast ? work : untilSessionEnds(work);
  }

  /** A call whose token has ended goes out once more with a new one. */
  private async callWithToken<Body>(request: Request, options: Options): Promise<Body> {
    const used = this.token.value;
    try {
      return await this.callInTime<Body>(request, options);
    } catch (error) {
      if (!isTokenRefused(error)) throw error;
      await this.token.renew(used);
      this.listener.onNewToken();
    }
    try {
      return await this.callInTime<Body>(request, options);
    } catch (error) {
      if (isTokenRefused(error)) this.listener.onRefused();
      throw error;
    }
  }

  /** After too many calls, it waits until the service takes some again. */
  private async callInTime<Body>(request: Request, options: Options): Promise<Body> {
    const checkSession = options.isLast ? () => {} : holdSession();
    while (true) {
      try {
        return await this.callOnce<Body>(request, options);
      } catch (error) {
        if (statusOf(error) !== 429 || options.isDroppable) throw error;
        await new Promise((end) => setTimeout(end, waitAfter(error)));
        checkSession();
      }
    }
  }

  private async callOnce<Body>({ url, params, ...request }: Request, options: Options): Promise<Body> {
    const isReading = options.isReading || request.method === 'get';
    const ask = () =>
      send<Body>({
        ...request,
        url: `${CHAT_SERVICE_URL}${url}`,
        params: { api_key: STREAM_KEY, ...params },
        headers: { Authorization: this.token.value, 'Stream-Auth-Type': 'jwt' },
        timeout: request.data instanceof FormData ? UPLOAD_TIMEOUT_MS : TIMEOUT_MS,
        // Keeps message texts and push tokens out of error reports.
        secret: true,
      });
    try {
      const reply = await (isReading ? askAgain(ask) : ask());
      // What was read must not pass for empty: the user would seem to have left all chats.
      return isReading ? bodyOf(reply) : reply.data;
    } catch (error) {
      throw failureOf(error, isReading);
    }
  }
}

const errorOf = (error: unknown): Partial<ServiceError> | undefined => {
  const told = error instanceof RequestFailure ? error.response?.data : undefined;
  return typeof told === 'object' && told !== null ? told : undefined;
};

export const codeOf = (error: unknown) => errorOf(error)?.code;

const isTokenRefused = (error: unknown) => statusOf(error) === 401 && TOKEN_REFUSED.includes(codeOf(error));

/** Its text is the service's own, with the code, for which callers look. */
function failureOf(error: unknown, isReading = false): unknown {
  if (!(error instanceof RequestFailure)) return error;
  const { code, message = error.message } = errorOf(error) ?? {};
  return new RequestFailure(code === undefined ? message : `${message} (error code ${code})`, {
    ...error,
    config: error.config && { ...error.config, ...(isReading && { method: 'get' }) },
  });
}

/** The answer tells when the next calls are taken, by the service's clock. */
function waitAfter(error: unknown): number {
  const { headers = {} } = (error instanceof RequestFailure && error.response) || {};
  const reset = Number(headers['x-ratelimit-reset']) * 1000 - Date.now();
  return Math.min(Math.max(Number.isFinite(reset) ? reset : LONGEST_WAIT_MS / 4, 1000), LONGEST_WAIT_MS);
}
