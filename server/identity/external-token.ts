import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import * as z from 'zod';
import type { LoginProvider } from '@/auth/records';

/** Somebody as an outside provider knows them. */
export interface ExternalPerson {
  provider: LoginProvider;
  /** The person's id at the provider. */
  subject: string;
  /** Absent when the person keeps it private. */
  email?: string;
  firstName?: string;
  lastName?: string;
}

const HOUR_SECONDS = 3600;

const claims = z.object({
  iss: z.enum(['Google', 'Facebook', 'Apple']),
  sub: z.string().min(1),
  exp: z.number(),
  email: z.string().optional(),
  given_name: z.string().optional(),
  family_name: z.string().optional(),
});

/**
 * Kept in the environment: tests load this module twice, in the server's bundle and directly, and both need the same
 * key.
 */
const key = () => {
  process.env.EXTERNAL_TOKEN_KEY ??= randomBytes(32).toString('base64url');
  return process.env.EXTERNAL_TOKEN_KEY;
};

const encoded = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const signatureOf = (text: string) => createHmac('sha256', key()).update(text).digest();

/**
 * What a provider hands to the app after a sign-in, good for an hour: a signed JWT, since the app reads the e-mail address
 * out of Apple's.
 */
export function makeExternalToken({ provider, subject, email, firstName, lastName }: ExternalPerson): string {
  const exp = Math.floor(Date.now() / 1000) + HOUR_SECONDS;
  const payload = { iss: provider, sub: subject, exp, email, given_name: firstName, family_name: lastName };
  const text = `${encoded({ alg: 'HS256', typ: 'JWT' })}.${encoded(payload)}`;
  return `${text}.${signatureOf(text).toString('base64url')}`;
}

/** The person that a token names; undefined when it has expired or its signature is wrong. */
export function readExternalToken(token: string): ExternalPerson | undefined {
  const [header, payload = '', signature = ''] = token.split('.');
  const expected = signatureOf(`${header}.${payload}`);
  const given = Buffer.from(signature, 'base64url');
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  const { iss, sub, exp, email, given_name, family_name } = claims.parse(
    JSON.parse(Buffer.from(payload, 'base64url').toString()),
  );
  if (exp * 1000 <= Date.now()) return undefined;
  return { provider: iss, subject: sub, email, firstName: given_name, lastName: family_name };
}
