import type { RequestListener } from 'node:http';
import type { Host } from '@server/host';
import { Hooks } from './hooks';
import { Traffic } from './traffic';

interface TestServer {
  hooks: Hooks;
  listener: () => Promise<RequestListener>;
}

function create(): TestServer {
  const traffic = new Traffic();
  let loading: Promise<{ host: Host; listener: RequestListener }> | undefined;
  const load = () => {
    loading ??= Promise.all([import('@server/host'), import('@hono/node-server')]).then(
      ([{ Host }, { getRequestListener }]) => {
        const host = new Host({ traffic });
        return { host, listener: getRequestListener(host.fetch) };
      },
    );
    return loading;
  };
  return {
    hooks: new Hooks(traffic, async () => (await load()).host),
    listener: async () => (await load()).listener,
  };
}

declare global {
  var quorvelTestServer: TestServer | undefined;
}

// Global, so that a test that empties the module registry still speaks with the server that answers it.
globalThis.quorvelTestServer ??= create();
const { hooks, listener } = globalThis.quorvelTestServer;

/** The server behind `API_URL` in this test file, with a world of its own. */
export const testServer = hooks;

export const answer: RequestListener = async (request, response) => (await listener())(request, response);
