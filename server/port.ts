/*
 * Tests a port by listening on it briefly.
 */
import { createServer } from 'node:net';

export const PORT_IN_USE = 'The port is in use. Choose another one: npm start -- --port 3001';

/** Rejects when something else listens there already. */
export const checkPort = (port: number, host = '127.0.0.1') =>
  new Promise<void>((free, taken) => {
    const probe = createServer().once('error', taken);
    // Resolves only once the probe has closed, leaving the port free for the caller.
    probe.listen(port, host, () => probe.close(() => free()));
  });
