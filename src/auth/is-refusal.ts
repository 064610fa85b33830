import { statusOf } from '@/foundation/http/failure';

/**
 * Whether the identity server has judged a password or a code to be wrong. A server error or a timeout says nothing about
 * it: the request may even have been carried out.
 */
export const isRefusal = (error: unknown) => [400, 401, 403, 422].includes(statusOf(error) ?? 0);
