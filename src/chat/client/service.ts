import { RequestFailure } from '@/foundation/http/failure';
import { type Request, send } from '@/foundation/http/send';
import { untilSessionEnds } from '@/foundation/http/session';
import { API_URL } from '@/foundation/settings';

const TIMEOUT_MS = 20_000;
const UPLOAD_TIMEOUT_MS = 120_000;

/** Calls of the local server's chat service; build paths that hold a value with `path`. They end with the user's session. */
export class ChatService {
  constructor(private readonly token: string) {}

  get = <Body>(url: string, params?: object) => untilSessionEnds(this.call<Body>({ method: 'get', url, params }));
  post = <Body>(url: string, data?: object) => untilSessionEnds(this.call<Body>({ method: 'post', url, data }));
  put = <Body>(url: string, data?: object) => untilSessionEnds(this.call<Body>({ method: 'put', url, data }));
  remove = <Body>(url: string, data?: object) => untilSessionEnds(this.removeAtLast<Body>(url, data));
  /** Goes on after the sign-out. */
  removeAtLast = <Body>(url: string, data?: object) => this.call<Body>({ method: 'delete', url, data });

  private async call<Body>({ url, ...request }: Request): Promise<Body> {
    try {
      const reply = await send<Body>({
        ...request,
        url: `${API_URL}/chat-service${url}`,
        headers: { Authorization: `Bearer ${this.token}` },
        timeout: request.data instanceof FormData ? UPLOAD_TIMEOUT_MS : TIMEOUT_MS,
        // Keeps message texts and push tokens out of error reports.
        secret: true,
      });
      return reply.data;
    } catch (error) {
      throw withServiceMessage(error);
    }
  }
}

/** Callers look for the service's own error codes in the text. */
function withServiceMessage(error: unknown): unknown {
  if (!(error instanceof RequestFailure)) return error;
  const told = error.response?.data;
  return told && typeof told === 'object' && 'message' in told
    ? new RequestFailure(String(told.message), error)
    : error;
}
