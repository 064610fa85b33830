import type { RequestListener } from 'node:http';
import type { Host } from '@server/host';
import { Hooks } from './hooks';

interface TestServer {
  hooks: Hooks;
  answer: RequestListener;
}

function create(): TestServer {
  let loading: Promise<{ host: Host; listener: RequestListener }> | undefined;
  const load = () => {
    loading ??= Promise.all([import('@server/host'), import('@hono/node-server')]).then(
      ([{ Host }, { getRequestListener }]) => {
        const host = new Host({ hooks });
        return { host, listener: getRequestListener(host.fetch) };
      },
    );
    return loading;
  };
  const hooks: Hooks = new Hooks(async () => (await load()).host);
  return { hooks, answer: async (request, response) => (await load()).listener(request, response) };
}

declare global {
  var quorvelTestServer: TestServer | undefined;
}

// Global, so that a test that empties the module registry still speaks with the server that answers it.
globalThis.quorvelTestServer ??= create();

/** The server behind `API_URL` in this test file, with a world of its own. */
export const testServer = globalThis.quorvelTestServer.hooks;
export const { answer } = globalThis.quorvelTestServer;
