import { randomBytes } from 'node:crypto';
import { readJwt, signJwt } from '@server/core/jwt';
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

/**
 * What a provider hands to the app after a sign-in, good for an hour: a signed JWT, since the app reads the e-mail address
 * out of Apple's.
 */
export function makeExternalToken({ provider, subject, email, firstName, lastName }: ExternalPerson): string {
  const exp = Math.floor(Date.now() / 1000) + HOUR_SECONDS;
  return signJwt({ iss: provider, sub: subject, exp, email, given_name: firstName, family_name: lastName }, key());
}

/** The person that a token names; undefined when it has expired or its signature is wrong. */
export function readExternalToken(token: string): ExternalPerson | undefined {
  const signed = readJwt(token, key());
  if (!signed) return undefined;
  const { iss, sub, exp, email, given_name, family_name } = claims.parse(signed);
  if (exp * 1000 <= Date.now()) return undefined;
  return { provider: iss, subject: sub, email, firstName: given_name, lastName: family_name };
}
