import { createServer } from 'node:http';
import { createRequire } from 'node:module';
import type { AddressInfo } from 'node:net';

/**
 * Runs before every test file and gives it a server of its own. Most tests never call it, so this only opens a port;
 * the server is loaded with the first call. The app reads its settings on first import, which is after this.
 */
const port = createServer(async (request, response) => {
  const { answer } = await import('./server');
  await answer(request, response);
});
// With a timeout, a busy machine may close an idle connection just as the app reuses it.
port.keepAliveTimeout = 0;
port.on('upgrade', async (request, socket, head) => {
  const { upgrade } = await import('./server');
  await upgrade(request, socket, head);
});
await new Promise<void>((resolve) => port.listen(0, '127.0.0.1', resolve));
// It ends with the test file.
port.unref();
process.env.EXPO_PUBLIC_API_URL = `http://127.0.0.1:${(port.address() as AddressInfo).port}`;

// Node 20 has no WebSocket. The package is loaded only when a test connects to the chat.
Object.defineProperty(globalThis, 'WebSocket', {
  configurable: true,
  get: () => createRequire(import.meta.url)('ws').WebSocket,
});
