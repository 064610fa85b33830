import type { HttpBindings } from '@hono/node-server';
import type { MiddlewareHandler } from 'hono';

interface Connection {
  remoteAddress?: string;
  localAddress?: string;
}

const OWN_NAMES = ['localhost', '127.0.0.1', '[::1]'];

/** The host name is checked too, against DNS rebinding: a foreign page can point its own name at this machine. */
export const isFromThisMachine = ({ remoteAddress, localAddress }: Connection, hostName: string): boolean =>
  remoteAddress !== undefined && remoteAddress === localAddress && [...OWN_NAMES, localAddress].includes(hostName);

/** For what nobody else on the network may reach, whatever address the server listens on. */
export const thisMachineOnly: MiddlewareHandler<{ Bindings: HttpBindings }> = async (context, next) =>
  isFromThisMachine(context.env.incoming.socket, new URL(context.req.url).hostname)
    ? next()
    : context.text('This opens only on the machine that runs the server, under the name "localhost".', 403);
