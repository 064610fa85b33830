import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { serve } from './core/serve';
import { features } from './features';
import type { Traffic } from './testing/traffic';
import { WorldFile } from './world/file';
import { completeWorld, type World } from './world/world';

export interface HostOptions {
  /** Where the world is kept; without it the world ends with the process. */
  dataFile?: string;
  /** Begins with a new world, whatever the file holds. */
  fresh?: boolean;
  /** Watches and disturbs the calls, for tests. */
  traffic?: Traffic;
}

/** Everything that the app talks to, behind one function; `start.ts` and the tests put it on a port. */
export class Host {
  world: World;
  private readonly file: WorldFile | undefined;
  private readonly app = new Hono();

  constructor({ dataFile, fresh = false, traffic }: HostOptions = {}) {
    this.file = dataFile === undefined ? undefined : new WorldFile(dataFile);
    this.world = this.complete(fresh ? {} : (this.file?.read() ?? {}));
    this.changed();

    this.app.use(
      cors({
        origin: '*',
        // The app sends the last two on every call, the very last under the name of the token type.
        allowHeaders: ['Authorization', 'Content-Type', 'Access-Control-Allow-Origin', 'Bearer'],
        allowMethods: ['GET', 'HEAD', 'POST', 'PUT', 'DELETE'],
        maxAge: 600,
      }),
    );
    if (traffic) this.app.use((context, next) => traffic.pass(context, next));
    this.app.use(async ({ req }, next) => {
      await next();
      if (req.method !== 'GET' && req.method !== 'HEAD') this.changed();
    });
    for (const route of features.flatMap(({ routes }) => routes))
      this.app.on(
        route.method,
        route.path.replaceAll(/#(\w+)/g, ':$1{[0-9]+}'),
        serve(route, () => this.world),
      );
    this.app.onError((error, context) => {
      console.error(`${context.req.method} ${context.req.path}`, error);
      return context.json({ message: 'The server failed.' }, 500);
    });
  }

  readonly fetch = (request: Request) => this.app.fetch(request);

  /** To be called after the world was changed from outside a call. */
  changed(): void {
    this.file?.save(this.world);
  }

  /** The world as it was on its first day. */
  reset(): void {
    this.world = this.complete({});
    this.changed();
  }

  close(): void {
    this.file?.flush();
  }

  private complete(stored: Partial<World>): World {
    return completeWorld(
      stored,
      features.flatMap(({ parts }) => parts ?? []),
    );
  }
}
