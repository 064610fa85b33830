export class Missing extends Error {
  override name = 'Missing';
}

/** Throws when the value is missing, so that a request that lacks an id, or gets an empty reply, ends as a failure. */
export function required<Value>(value: Value): NonNullable<Value> {
  if (!value) throw new Missing('The request was not carried out.');
  return value;
}
