const encode = (text: string) =>
  encodeURIComponent(text).replace(/[!'()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);

function pairsOf(name: string, value: unknown): string[] {
  if (value === undefined) return [];
  if (value !== null && typeof value === 'object' && !(value instanceof Date))
    return Object.entries(value).flatMap(([key, part]) => pairsOf(`${name}[${key}]`, part));
  const text = value instanceof Date ? value.toISOString() : String(value ?? '');
  return [`${encode(name)}=${encode(text)}`];
}

/**
 * Fields as pairs joined by "&": a list as `name[0]=…`, null as an empty value, absent fields left out, everything
 * percent-encoded by RFC 3986. It serves addresses and form bodies alike.
 */
export const encodeFields = (fields: object): string =>
  Object.entries(fields)
    .flatMap(([name, value]) => pairsOf(name, value))
    .join('&');
