import { stringify } from 'qs';

/**
 * Fields as pairs joined by "&": a list as `name[0]=…`, null as an empty value, absent fields left out, everything
 * percent-encoded by RFC 3986. It serves addresses and form bodies alike.
 */
export const encodeFields = (fields: object): string => stringify(fields);
