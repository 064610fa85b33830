import { createHmac, timingSafeEqual } from 'node:crypto';

const encoded = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const signatureOf = (text: string, key: string) => createHmac('sha256', key).update(text).digest();

/** A JSON Web Token with these claims, signed by HS256. */
export function signJwt(claims: object, key: string): string {
  const text = `${encoded({ alg: 'HS256', typ: 'JWT' })}.${encoded(claims)}`;
  return `${text}.${signatureOf(text, key).toString('base64url')}`;
}

/** A token's claims; undefined when it was not signed with this key. */
export function readJwt(token: string, key: string): unknown {
  const [header, payload = '', signature = ''] = token.split('.');
  const expected = signatureOf(`${header}.${payload}`, key);
  const given = Buffer.from(signature, 'base64url');
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  return JSON.parse(Buffer.from(payload, 'base64url').toString());
}
