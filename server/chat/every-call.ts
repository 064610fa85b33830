import type { World } from '@server/world/world';
import type { Context, MiddlewareHandler } from 'hono';
import { inServiceForm, refused } from './errors';

const MINUTE_MS = 60_000;
const CALLS_PER_MINUTE = 60;

interface Minute {
  endsAt: number;
  /** How many calls there were of each kind. */
  counts: Map<string, number>;
}

const minutes = new WeakMap<World, Minute>();

function currentMinute(world: World): Minute {
  const known = minutes.get(world);
  if (known && known.endsAt > Date.now()) return known;
  const minute = { endsAt: Date.now() + MINUTE_MS, counts: new Map() };
  minutes.set(world, minute);
  return minute;
}

/** The caller's token, the method and the path without its ids. */
function kindOf({ method, path, raw }: Context['req']): string {
  const endpoint = path.replace(/(?<=\/(messaging|messages|reaction)\/)[^/]+/g, '*');
  return `${raw.headers.get('Authorization')} ${method} ${endpoint}`;
}

/** What holds for every call to the chat service: nobody may call too often, and all errors have one form. */
export const onEveryCall =
  (world: () => World): MiddlewareHandler =>
  async (context, next) => {
    const { endsAt, counts } = currentMinute(world());
    const kind = kindOf(context.req);
    const count = (counts.get(kind) ?? 0) + 1;
    counts.set(kind, count);
    const { callsPerMinute: limit = CALLS_PER_MINUTE } = world().chatSettings;
    if (limit !== null && count > limit) {
      const { body, status } = refused(9, 'Too many calls of this kind. Try again later.');
      context.res = Response.json(body, { status });
    } else {
      await next();
      context.res = await inServiceForm(context.res);
    }
    if (limit === null) return;
    context.header('X-RateLimit-Limit', String(limit));
    context.header('X-RateLimit-Remaining', String(Math.max(0, limit - count)));
    context.header('X-RateLimit-Reset', String(Math.ceil(endsAt / 1000)));
  };
