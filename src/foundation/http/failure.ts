import type { Reply } from './reply';

/** The error message for a response that lacks the expected body. */
export const ERROR_NULL_RESPONSE = 'null response';

/** A request as it was sent, without its headers: those hold the user's token. */
export interface SentRequest {
  url: string;
  method: string;
  params?: unknown;
  data?: unknown;
}

/** Every call that fails rejects with this error. */
export class RequestFailure extends Error {
  override name = 'RequestFailure';
  /** Set only when the server responded. */
  readonly response?: Reply<unknown>;
  /** Set only when the request timed out. */
  readonly code?: 'ECONNABORTED';
  /** Set only when the request was sent. */
  readonly config?: SentRequest;

  constructor(message: string, details: Pick<RequestFailure, 'response' | 'code' | 'config'> = {}) {
    super(message);
    Object.assign(this, details);
  }
}

export const isTimeout = (error: unknown): boolean => error instanceof RequestFailure && error.code === 'ECONNABORTED';

/** The status of the reply that made a call fail; undefined when none came. */
export const statusOf = (error: unknown): number | undefined =>
  error instanceof RequestFailure ? error.response?.status : undefined;
