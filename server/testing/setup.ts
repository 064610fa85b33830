import { createServer } from 'node:http';
import { createRequire } from 'node:module';
import type { AddressInfo } from 'node:net';

/**
 * Runs before every test file and puts a server of its own under it. Most tests never call it: so here is only a port, and the
 * rest is loaded with the first call. The app reads its settings when it is first imported, which is after this.
 */
const port = createServer(async (request, response) => {
  const { answer } = await import('./server');
  await answer(request, response);
});
// On a busy machine it would hang up an idle connection just as the app uses it again.
port.keepAliveTimeout = 0;
port.on('upgrade', async (request, socket, head) => {
  const { upgrade } = await import('./server');
  await upgrade(request, socket, head);
});
await new Promise<void>((resolve) => port.listen(0, '127.0.0.1', resolve));
// It ends with the test file.
port.unref();
process.env.EXPO_PUBLIC_API_URL = `http://127.0.0.1:${(port.address() as AddressInfo).port}`;

// Phones and browsers have sockets; Node gets them when a test connects with the chat.
Object.defineProperty(globalThis, 'WebSocket', {
  configurable: true,
  get: () => createRequire(import.meta.url)('ws').WebSocket,
});
