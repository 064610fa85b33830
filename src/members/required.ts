/** Inside a write: without what it needs, or without an answer that confirms it, the write has failed. */
export function required<Value>(value: Value): NonNullable<Value> {
  if (!value) throw new Error('The request was not carried out.');
  return value;
}
