import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Host } from '@server/host';
import { Hooks } from './hooks';
import { Traffic } from './traffic';

/**
 * The server of one test file, with a world of its own. It stands behind every test, so it may cost next to nothing until the
 * first call: only then is the real one loaded.
 */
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

/** Puts the server on a free port and says which. */
export async function listen(): Promise<string> {
  const server = createServer(async (request, response) => (await load()).listener(request, response));
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  // It ends with the test file.
  server.unref();
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

export const testServer = new Hooks(traffic, async () => (await load()).host);
