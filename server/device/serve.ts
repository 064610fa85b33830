import type { Hono } from 'hono';
import { cors } from 'hono/cors';
import { streamSSE } from 'hono/streaming';
import type { Deliveries } from './deliveries';

const RECONNECT_MS = 500;

/** The endpoints from which the app in a browser gets push messages and deep links. */
export function serveDevices(app: Hono, deliveries: Deliveries): void {
  app.use('/_device/*', cors());
  app.get('/_device/bell', (context) =>
    streamSSE(context, async (stream) => {
      await stream.writeSSE({ data: 'hello', event: 'start', retry: RECONNECT_MS });
      const stop = deliveries.listen(() => stream.writeSSE({ data: 'ring' }));
      await new Promise<void>((end) => stream.onAbort(end));
      stop();
    }),
  );
  // The token comes as plain text, which needs no CORS preflight.
  app.post('/_device/deliveries', async (context) => context.json(await deliveries.take(await context.req.text())));
}
