import type { Context, Next } from 'hono';

export interface SeenCall {
  method: string;
  /** With the query, without the origin. */
  path: string;
  status: number;
}

/** What the path of a call must hold: a text, or a pattern for "METHOD /path". */
export type Match = string | RegExp;

interface Disturbance {
  match: Match;
  /** How many calls it still meets. */
  times: number;
  delayMs?: number;
  reply?: { status: number; body?: unknown };
}

/** Sees every call, and disturbs those that a test has asked for. */
export class Traffic {
  private seen: SeenCall[] = [];
  private disturbances: Disturbance[] = [];

  /** The calls so far, oldest first. */
  calls(match: Match = ''): SeenCall[] {
    return this.seen.filter((call) => matches(match, call));
  }

  /** The next call (or the next few) gets this answer and has no effect. */
  fail(match: Match, status = 500, body?: unknown, times = 1): void {
    this.disturbances.push({ match, times, reply: { status, body } });
  }

  /** The next call (or the next few) is answered later. */
  delay(match: Match, delayMs: number, times = 1): void {
    this.disturbances.push({ match, times, delayMs });
  }

  /** Forgets the calls and whatever was still to be disturbed. */
  clear(): void {
    this.seen = [];
    this.disturbances = [];
  }

  async pass(context: Context, next: Next): Promise<Response | undefined> {
    const { pathname, search } = new URL(context.req.url);
    const call = { method: context.req.method, path: pathname + search, status: 0 };
    // A preflight is the browser's own affair.
    if (call.method === 'OPTIONS') return void (await next());
    this.seen.push(call);

    const met = this.disturbances.filter((disturbance) => disturbance.times > 0 && matches(disturbance.match, call));
    const delays = met.filter(({ delayMs }) => delayMs !== undefined).slice(0, 1);
    const replies = met.filter(({ reply }) => reply).slice(0, 1);
    for (const disturbance of [...delays, ...replies]) disturbance.times--;
    for (const { delayMs } of delays) await new Promise((resolve) => setTimeout(resolve, delayMs));
    for (const { reply } of replies) {
      call.status = reply?.status ?? 500;
      return Response.json(reply?.body ?? '', { status: call.status });
    }
    await next();
    call.status = context.res.status;
    return undefined;
  }
}

const matches = (match: Match, { method, path }: Pick<SeenCall, 'method' | 'path'>) =>
  typeof match === 'string' ? path.includes(match) : match.test(`${method} ${path}`);
