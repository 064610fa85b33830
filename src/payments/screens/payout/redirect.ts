/** What the card processor sends back when the organiser has finished its pages. */
export interface Redirect {
  code: string;
  state: string;
}

/** Undefined for any other page; "broken" if `code` and `state` appear in the URL but not in a query string. */
export function readRedirect(address: string): Redirect | 'broken' | undefined {
  if (!address.includes('?code=') || !address.includes('&state=')) return undefined;
  const query = /^[^?#]*\?([^#]+)/.exec(address)?.[1];
  if (!query) return 'broken';
  const fields = new URLSearchParams(query);
  return { code: fields.get('code') ?? '', state: fields.get('state') ?? '' };
}
