import type { IncomingMessage, RequestListener } from 'node:http';
import type { Duplex } from 'node:stream';
import type { Host } from '@server/host';
import { Hooks } from './hooks';
import { loadHost } from './load';

interface TestServer {
  hooks: Hooks;
  answer: RequestListener;
  upgrade: (request: IncomingMessage, socket: Duplex, head: Buffer) => Promise<void>;
}

function create(): TestServer {
  let host: Promise<Host> | undefined;
  const load = () => {
    host ??= loadHost().then((LoadedHost) => new LoadedHost({ hooks }));
    return host;
  };
  const hooks: Hooks = new Hooks(load);
  return {
    hooks,
    answer: async (request, response) => (await load()).listener(request, response),
    upgrade: async (...given) => (await load()).upgrade(...given),
  };
}

declare global {
  var quorvelTestServer: TestServer | undefined;
}

// Global, so that a test that empties the module registry still speaks with the server that answers it.
globalThis.quorvelTestServer ??= create();

/** The server behind `API_URL` in this test file, with a world of its own. */
export const testServer = globalThis.quorvelTestServer.hooks;
export const { answer, upgrade } = globalThis.quorvelTestServer;
