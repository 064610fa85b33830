/*
 * Turns one HTTP call into a Response for a route. The bearer token is looked up as a session and
 * account, the query and body are validated, and the route's answer runs with all of it. A Refusal
 * thrown on the way becomes a JSON answer with its own status, while other errors pass on to the
 * app.
 */
import { sessionOfToken } from '@server/identity/tokens';
import type { World } from '@server/world/world';
import type { Context } from 'hono';
import { sentJson, storedAddress } from './picture-addresses';
import { readBody, readQuery, validate } from './read-request';
import { Refusal } from './refusal';
import type { Caller, Route } from './route';

interface HostServices extends Readonly<Pick<Caller, 'world' | 'pictures' | 'sendMail'>> {
  /** Runs work that may change the world, and resolves once the world is saved. */
  change(work: () => unknown): unknown;
}

/** Answers one call as its route says; the order of the checks is 401, 403, 400. */
export async function serve(
  { method, path, rules, answer }: Route,
  host: HostServices,
  context: Context,
): Promise<Response> {
  const request = context.req.raw;
  const { origin } = new URL(request.url);
  const params = readParams(path, context.req.param());
  // Takes `world` from the host on each run, so the second run sees a world that was replaced
  // while the body arrived.
  const authorize = () => {
    const { world, pictures, sendMail } = host;
    const session = sessionOf(world, request);
    const account = world.accounts.find(({ sub }) => sub === session?.sub);
    const caller: Caller = { world, pictures, sendMail, request, params, session, account };
    return { ...caller, ...rules.who(caller) };
  };
  try {
    let caller = authorize();
    const query = validate(rules.query, readQuery(request.url));
    let body: unknown;
    if (rules.body) {
      const sent = await readBody(request, storedAddress(origin));
      // A body can arrive slowly. Meanwhile the caller may have lost the right, or the record may be gone: check again.
      caller = authorize();
      // Validated after the second check, so a lost right is reported before a malformed body.
      body = validate(rules.body, sent);
    }
    const work = () => answer({ ...caller, query, body });
    // An answer that skips `host.change` must not alter the world, since this call would not save
    // it.
    const result = await (method === 'GET' || rules.isRead ? work() : host.change(work));
    if (result instanceof Response) return result;
    return result === undefined ? new Response(null, { status: 204 }) : json(result, 200, origin);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return json(error.body, error.status, origin);
  }
}

function sessionOf(world: World, request: Request) {
  const [kind, token] = (request.headers.get('Authorization') ?? '').split(' ');
  return kind === 'Bearer' && token ? sessionOfToken(world, token) : undefined;
}

/**
 * With the path `/users/#userId`, the text "12" becomes the number 12; under `:userId` it would
 * stay text.
 */
const readParams = (path: string, texts: Record<string, string>) =>
  Object.fromEntries(
    Object.entries(texts).map(([name, text]) => [name, path.includes(`#${name}`) ? Number(text) : text]),
  );

const json = (value: unknown, status: number, origin: string) =>
  new Response(sentJson(value, origin), { status, headers: { 'Content-Type': 'application/json' } });
