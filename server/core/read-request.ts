import { parse } from 'qs';
import type { ZodType } from 'zod';
import { badInput } from './refusal';

/** Lists come as `name[0]=…`; a field without a value counts as absent. */
export const readQuery = (address: string) =>
  parse(new URL(address).search, {
    ignoreQueryPrefix: true,
    arrayLimit: 1000,
    decoder: (text, decode) => decode(text) || undefined,
  });

/** Far more than any record has. Deeper nesting could overflow the stack when the world is saved. */
const MOST_LEVELS = 32;

const isDeeperThan = (levels: number, value: unknown): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (levels === 0 || Object.values(value).some((part) => isDeeperThan(levels - 1, part)));

/** The body as its content type says: JSON or a form. */
export async function readBody(request: Request, revive: (text: string) => string): Promise<unknown> {
  const text = await request.text().catch(() => {
    throw badInput('The body broke off.');
  });
  if (request.headers.get('Content-Type')?.startsWith('application/x-www-form-urlencoded'))
    return Object.fromEntries(new URLSearchParams(text));
  if (!text) return undefined;
  const body = parseJson(text, revive);
  if (isDeeperThan(MOST_LEVELS, body)) throw badInput('The body is nested too deeply.');
  return body;
}

function parseJson(text: string, revive: (text: string) => string): unknown {
  try {
    return JSON.parse(text, (_key, value) => (typeof value === 'string' ? revive(value) : value));
  } catch {
    throw badInput('The body is no JSON.');
  }
}

export function validate(schema: ZodType | undefined, value: unknown): unknown {
  const result = schema?.safeParse(value);
  if (result?.error) {
    const [issue] = result.error.issues;
    throw badInput([issue?.path.join('.'), issue?.message].filter(Boolean).join(': '));
  }
  return result?.data;
}
