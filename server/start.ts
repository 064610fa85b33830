import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Host, type HostOptions } from './host';
import { Hooks } from './testing/hooks';

export interface ServerOptions extends Omit<HostOptions, 'hooks'> {
  /** 0, the default, takes a free one. */
  port?: number;
  /** The loopback address by default: the server is made for one machine. */
  host?: string;
}

const LOOPBACK = '127.0.0.1';
/** The addresses that "localhost" reaches; the second listens on the whole network. */
const HERE = [LOOPBACK, '0.0.0.0'];

/** The local server on a port; journeys and `main.ts` start it. */
export async function startServer({ port = 0, host: address = LOOPBACK, ...options }: ServerOptions = {}) {
  if (options.isOpenToTests && address !== LOOPBACK) throw new Error('The test hooks are for this machine only.');
  // The keys that it expects of the app. What the process already has wins.
  process.loadEnvFile('.env');

  const hooks: Hooks = new Hooks(async () => host);
  const host = new Host({ ...options, hooks });
  const server = createServer(host.listener).on('upgrade', host.upgrade);
  // With a timeout, a busy machine may close an idle connection just as the app reuses it.
  server.keepAliveTimeout = 0;
  server.listen(port, address);
  await once(server, 'listening').catch((error) => {
    host.close();
    throw error;
  });
  return {
    url: `http://${HERE.includes(address) ? 'localhost' : address}:${(server.address() as AddressInfo).port}`,
    hooks,
    async stop() {
      const closed = once(server, 'close');
      server.close();
      server.closeAllConnections();
      host.close();
      await closed;
    },
  };
}
