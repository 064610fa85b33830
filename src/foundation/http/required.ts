import { ERROR_NULL_RESPONSE } from './failure';

/** Throws when the value is missing, so that a request that lacks an id, or gets an empty reply, ends as a failure. */
export function required<Value>(value: Value): NonNullable<Value> {
  if (!value) throw new Error(ERROR_NULL_RESPONSE);
  return value;
}
