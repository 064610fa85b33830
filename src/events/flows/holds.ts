/**
 * Whether a record has all that was sent. The back end may leave out what is empty, and may return a record where its id was
 * sent. A list is compared without its order.
 */
export function holds(stored: unknown, sent: unknown): boolean {
  if (Array.isArray(sent)) {
    const items = Array.isArray(stored) ? stored : [];
    return items.length === sent.length && sent.every((one) => items.some((item) => holds(item, one)));
  }
  if (Object(sent) === sent)
    return Object.entries(sent as object).every(([name, value]) => holds(Object(stored)[name], value));
  return plain(Object(stored).id ?? stored) === plain(sent);
}

const plain = (value: unknown) => (typeof value === 'string' ? value.trim() : value) || undefined;
