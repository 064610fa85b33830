import { RequestFailure } from './failure';

/**
 * Builds the path of a call: path`/groups/${slug}/events/${id}`. Each value stays one piece of the path, whatever it holds.
 * A value that would change the path's meaning is refused. That throws at once, so the service's method is `async`: its caller
 * then hears of it as of any other failure of the call.
 */
export function path(pieces: TemplateStringsArray, ...values: (string | number)[]): string {
  return String.raw({ raw: pieces }, ...values.map(segment));
}

function segment(value: string | number): string {
  const text = String(value);
  if (text === '' || text === '.' || text === '..') throw new RequestFailure(`"${text}" is no part of a path.`);
  return encodeURIComponent(text).replace(/%(?:3A|40|2C)/g, decodeURIComponent);
}
