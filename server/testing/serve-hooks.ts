import { thisMachineOnly } from '@server/core/this-machine';
import type { Hono } from 'hono';
import type { Hooks } from './hooks';

/** What can be asked for from outside the process. */
const OFFERED = [
  'calls',
  'fail',
  'answer',
  'delay',
  'clear',
  'reset',
  'signIn',
  'expireAccessTokens',
  'refuseRefreshTokens',
  'endChatTokens',
  'tellChat',
  'cutChat',
  'push',
  'openLink',
] as const satisfies (keyof Hooks)[];

/**
 * The hooks over HTTP: `POST /_test/fail` with the arguments as a JSON list. A foreign web page cannot call them: JSON
 * needs a CORS preflight, which is refused.
 */
export function serveHooks(app: Hono, hooks: Hooks): void {
  app.use('/_test/*', thisMachineOnly);
  app.options('/_test/*', (context) => context.notFound());
  app.post('/_test/:hook', async (context) => {
    const name = OFFERED.find((offered) => offered === context.req.param('hook'));
    if (!name || context.req.header('Content-Type') !== 'application/json') return context.notFound();
    const call = hooks[name] as (...args: unknown[]) => unknown;
    return context.json((await call.apply(hooks, await context.req.json())) ?? null);
  });
}
