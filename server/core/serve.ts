import { accountOfToken } from '@server/identity/tokens';
import type { World } from '@server/world/world';
import type { Context } from 'hono';
import { sentAddress, storedAddress } from './picture-addresses';
import { check, readBody, readQuery } from './read';
import { Refusal } from './refusal';
import type { Caller, Route } from './route';

type Surroundings = Readonly<Pick<Caller, 'world' | 'pictures' | 'sendMail'>>;

/** Answers one call as its route says; the order of the checks is 401, 403, 400. */
export async function serve(
  { path, rules, answer }: Route,
  { world, pictures, sendMail }: Surroundings,
  context: Context,
): Promise<Response> {
  const request = context.req.raw;
  const { origin } = new URL(request.url);
  const params = readParams(path, context.req.param());
  const caller: Caller = { world, pictures, sendMail, request, params, account: accountOf(world, request) };
  try {
    const who = rules.who(caller);
    const query = check(rules.query, readQuery(request.url));
    const body = rules.body && check(rules.body, await readBody(request, storedAddress(origin)));
    const result = await answer({ ...caller, ...who, query, body });
    if (result instanceof Response) return result;
    return result === undefined ? new Response(null, { status: 204 }) : json(result, 200, origin);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return json(error.body, error.status, origin);
  }
}

function accountOf(world: World, request: Request) {
  const [kind, token] = (request.headers.get('Authorization') ?? '').split(' ');
  return kind === 'Bearer' && token ? accountOfToken(world, token) : undefined;
}

const readParams = (path: string, texts: Record<string, string>) =>
  Object.fromEntries(
    Object.entries(texts).map(([name, text]) => [name, path.includes(`#${name}`) ? Number(text) : text]),
  );

function json(value: unknown, status: number, origin: string) {
  const send = sentAddress(origin);
  return new Response(
    JSON.stringify(value, (_key, part) => (typeof part === 'string' ? send(part) : part)),
    { status, headers: { 'Content-Type': 'application/json' } },
  );
}
