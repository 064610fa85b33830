import { once } from 'node:events';
import { existsSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { createAdaptorServer } from '@hono/node-server';
import { Host, type HostOptions } from './host';
import { Hooks } from './testing/hooks';
import { Traffic } from './testing/traffic';

export interface ServerOptions extends Omit<HostOptions, 'traffic'> {
  /** 0, the default, takes a free one. */
  port?: number;
  /** The loopback address by default: the server is made for one machine. */
  host?: string;
}

const LOOPBACK = '127.0.0.1';

/** The local server on a port; tests, journeys and `main.ts` start it. */
export async function startServer({ port = 0, host: hostname = LOOPBACK, ...options }: ServerOptions = {}) {
  // The same settings that the app is built with; what the process already has wins.
  for (const file of ['.env.local', '.env']) if (existsSync(file)) process.loadEnvFile(file);

  const traffic = new Traffic();
  const host = new Host({ ...options, traffic });
  const server = createAdaptorServer({ fetch: host.fetch });
  server.listen(port, hostname);
  await once(server, 'listening');
  const address = server.address() as AddressInfo;
  return {
    url: `http://${hostname === LOOPBACK ? 'localhost' : hostname}:${address.port}`,
    hooks: new Hooks(traffic, async () => host),
    async stop() {
      if ('closeAllConnections' in server) server.closeAllConnections();
      server.close();
      await once(server, 'close');
      host.close();
    },
  };
}
