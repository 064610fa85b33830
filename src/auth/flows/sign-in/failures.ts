import { RequestFailure } from '@/foundation/http/failure';

interface Refusal {
  error?: unknown;
  error_description?: unknown;
}

/** The OAuth error of a rejected token request; empty for any other failure. */
export function refusalOf(failure: unknown): Refusal {
  const reply = failure instanceof RequestFailure ? failure.response : undefined;
  return reply?.status === 400 ? Object(reply.data) : {};
}

/**
 * The parts of an error that a dialog may show. The error also holds the request, which must not get into the store.
 */
export function failureDetails(failure: unknown) {
  const { message, code, response }: Partial<RequestFailure> = Object(failure);
  return { message, code, response: response && { status: response.status, data: response.data } };
}
