import type { HttpBindings } from '@hono/node-server';
import type { Context, Next } from 'hono';
import { Hold } from './hold';

export interface SeenCall {
  method: string;
  /** With the query, without the origin. */
  path: string;
  /** 0 while it is being answered, and for one that was cut. The app hears the answer some time later. */
  status: number;
}

/** Part of a call's path, or a pattern for "METHOD /path". */
export type Match = string | RegExp;

interface Disturbance {
  match: Match;
  /** How many more calls it applies to. */
  times: number;
  delayMs?: number;
  isCut?: true;
  losesAnswer?: true;
  callHold?: Hold;
  answerHold?: Hold;
  reply?: { status: number; body: unknown };
}

const MOST_CALLS_KEPT = 5000;

/** Sees every call, and disturbs those that a test has asked for. */
export class Traffic {
  private seen: SeenCall[] = [];
  private disturbances: Disturbance[] = [];
  private holds: Hold[] = [];
  private delays = new Set<() => void>();
  /** Changes what each JSON answer says, as another back end might say it. Undefined stands for no body. */
  rewrite?: (body: unknown, call: SeenCall) => unknown;

  /** The calls so far, oldest first. */
  calls(match: Match = ''): SeenCall[] {
    return this.seen.filter((call) => matches(match, call));
  }

  /** The next call, or the next few, fails and has no effect. */
  fail(match: Match, status = 500, body: unknown = '', times = 1): void {
    this.disturbances.push({ match, times, reply: { status, body } });
  }

  /** The next call, or the next few, gets this answer instead of the real one. */
  answer(match: Match, body: unknown, times = 1): void {
    this.fail(match, 200, body, times);
  }

  /** The next call, or the next few, loses its connection and has no effect, as on a phone without a network. */
  cut(match: Match, times = 1): void {
    this.disturbances.push({ match, times, isCut: true });
  }

  /** The next call, or the next few, is served, but its connection breaks before the answer. */
  loseAnswer(match: Match, times = 1): void {
    this.disturbances.push({ match, times, losesAnswer: true });
  }

  /** The next call, or the next few, is answered so much later. Where the order of things matters, hold it instead. */
  delay(match: Match, delayMs: number, times = 1): void {
    this.disturbances.push({ match, times, delayMs });
  }

  /** The next call, or the next few, has no effect and no answer until it is released. */
  hold(match: Match, times = 1): Hold {
    return this.addHold('callHold', match, times);
  }

  /** The next call, or the next few, is served at once, but the answer stays on its way until it is released. */
  holdAnswer(match: Match, times = 1): Hold {
    return this.addHold('answerHold', match, times);
  }

  /** How many calls wait to be released. */
  get heldCalls(): number {
    return this.holds.reduce((sum, { size }) => sum + size, 0);
  }

  /** No call is held or delayed any longer. */
  releaseAll(): void {
    for (const hold of this.holds.splice(0)) hold.release();
    for (const end of this.delays) end();
    this.disturbances = this.disturbances.filter(({ reply, isCut, losesAnswer }) => reply || isCut || losesAnswer);
  }

  /** Forgets the calls and whatever was still to be disturbed. */
  clear(): void {
    this.seen = [];
    this.disturbances = [];
    this.rewrite = undefined;
  }

  async pass(context: Context, next: Next): Promise<Response | undefined> {
    const { pathname, search } = new URL(context.req.url);
    const call: SeenCall = { method: context.req.method, path: pathname + search, status: 0 };
    // CORS preflights are not the app's own calls.
    if (call.method === 'OPTIONS') return void (await next());
    this.seen.push(call);
    if (this.seen.length > MOST_CALLS_KEPT) this.seen.shift();

    const delayMs = this.take('delayMs', call);
    const callHold = this.take('callHold', call);
    const answerHold = this.take('answerHold', call);
    if (delayMs) await this.wait(delayMs);
    await callHold?.keep();
    if (this.take('isCut', call)) return hangUp(context);
    const reply = this.take('reply', call);
    if (!reply) await next();
    if (!reply && this.rewrite) await this.rewriteAnswer(context, call);
    await answerHold?.keep();
    if (this.take('losesAnswer', call)) return hangUp(context);
    call.status = reply?.status ?? context.res.status;
    return reply && Response.json(reply.body, { status: reply.status });
  }

  private async rewriteAnswer(context: Context, call: SeenCall): Promise<void> {
    const { status, headers } = context.res;
    if (!headers.get('content-type')?.includes('json')) return;
    const body = this.rewrite?.(await context.res.json(), call);
    context.res = undefined;
    context.res = new Response(body === undefined ? null : JSON.stringify(body), {
      status,
      headers: [...headers].filter(([name]) => name !== 'content-length'),
    });
  }

  private addHold(kind: 'callHold' | 'answerHold', match: Match, times: number): Hold {
    const hold = new Hold(times);
    this.holds.push(hold);
    this.disturbances.push({ match, times, [kind]: hold });
    return hold;
  }

  private wait(delayMs: number): Promise<void> {
    return new Promise((resolve) => {
      const end = () => {
        this.delays.delete(end);
        resolve();
      };
      this.delays.add(end);
      setTimeout(end, delayMs);
    });
  }

  /** Uses up one turn of the first matching disturbance of this kind, and returns its value. */
  private take<Kind extends Exclude<keyof Disturbance, 'match' | 'times'>>(
    kind: Kind,
    call: SeenCall,
  ): Disturbance[Kind] {
    const found = this.disturbances.find(
      (disturbance) => disturbance[kind] !== undefined && disturbance.times > 0 && matches(disturbance.match, call),
    );
    if (found) found.times--;
    return found?.[kind];
  }
}

function hangUp({ env }: Context): Response {
  (env as HttpBindings).incoming.socket.destroy();
  return new Response();
}

const matches = (match: Match, { method, path }: SeenCall) =>
  typeof match === 'string' ? path.includes(match) : match.test(`${method} ${path}`);
