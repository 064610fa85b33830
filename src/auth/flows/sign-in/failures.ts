import { RequestFailure } from '@/foundation/http/failure';

interface Refusal {
  error?: unknown;
  error_description?: unknown;
}

/** What the identity server says when it gives no tokens; empty when something else went wrong. */
export function refusalOf(failure: unknown): Refusal {
  const reply = failure instanceof RequestFailure ? failure.response : undefined;
  return reply?.status === 400 ? Object(reply.data) : {};
}

/** What a dialog tells of a failure. The failure itself also knows what was sent, which must not get into the store. */
export function failureDetails(failure: unknown) {
  const { message, code, response }: Partial<RequestFailure> = Object(failure);
  return { message, code, response: response && { status: response.status, data: response.data } };
}
