import { accountOfToken } from '@server/identity/tokens';
import type { World } from '@server/world/world';
import type { Context } from 'hono';
import { sentJson, storedAddress } from './picture-addresses';
import { check, readBody, readQuery } from './read';
import { Refusal } from './refusal';
import type { Caller, Route } from './route';

interface Surroundings extends Readonly<Pick<Caller, 'world' | 'pictures' | 'sendMail'>> {
  /** Does work that may change the world, and ends when that is saved. */
  change(work: () => unknown): unknown;
}

/** Answers one call as its route says; the order of the checks is 401, 403, 400. */
export async function serve(
  { method, path, rules, answer }: Route,
  host: Surroundings,
  context: Context,
): Promise<Response> {
  const request = context.req.raw;
  const { origin } = new URL(request.url);
  const params = readParams(path, context.req.param());
  const admit = () => {
    const { world, pictures, sendMail } = host;
    const caller: Caller = { world, pictures, sendMail, request, params, account: accountOf(world, request) };
    return { ...caller, ...rules.who(caller) };
  };
  try {
    let caller = admit();
    const query = check(rules.query, readQuery(request.url));
    let body: unknown;
    if (rules.body) {
      const sent = await readBody(request, storedAddress(origin));
      // A body takes as long as its sender likes: meanwhile the right, or what the guard has found, may be gone.
      caller = admit();
      body = check(rules.body, sent);
    }
    const work = () => answer({ ...caller, query, body });
    const result = await (method === 'GET' ? work() : host.change(work));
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

const json = (value: unknown, status: number, origin: string) =>
  new Response(sentJson(value, origin), { status, headers: { 'Content-Type': 'application/json' } });
