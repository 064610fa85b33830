import { RequestFailure } from './failure';

/**
 * Builds a request path: path`/groups/${slug}/events/${id}`. Each value is encoded as a single segment. An empty value,
 * "." or ".." throws synchronously, so service methods that use it are `async`, which turns that into a rejection.
 */
export function path(pieces: TemplateStringsArray, ...values: (string | number)[]): string {
  return String.raw({ raw: pieces }, ...values.map(segment));
}

function segment(value: string | number): string {
  const text = String(value);
  if (text === '' || text === '.' || text === '..') throw new RequestFailure(`"${text}" is no part of a path.`);
  return encodeURIComponent(text).replace(/%(?:3A|40|2C)/g, decodeURIComponent);
}
