import { errorItemsIn } from '@/auth/error-items';
import { RequestFailure } from '@/foundation/http/failure';

/** Why a card was refused, in the words of the card processor or the back end. Undefined where the reply gives no reason. */
export function cardRefusalReason(failure: unknown): string | undefined {
  const body = failure instanceof RequestFailure ? failure.response?.data : undefined;
  const reason: unknown = errorItemsIn(failure)[0]?.description ?? Object(body).error?.message;
  return typeof reason === 'string' && reason !== '' ? reason : undefined;
}
