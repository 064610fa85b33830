import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** Thrown by anything that serves a call: the caller gets this status with this body. */
export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    readonly body: unknown = '',
  ) {
    super(`Refused with ${status}`);
  }
}

export const unauthorized = () => new Refusal(401);
export const forbidden = () => new Refusal(403);
export const notFound = () => new Refusal(404);

/** Status 400. Some screens of the app show the description. */
export const badInput = (description: string, code = 'InvalidInput') => new Refusal(400, [{ code, description }]);
