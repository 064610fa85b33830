import { getRequestListener } from '@hono/node-server';
import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { cors } from 'hono/cors';
import type { TokenInfo } from '@/foundation/storage/tokens';
import { nameStoredPayments } from './api/events/earlier-data';
import { onEveryCall } from './chat/every-call';
import { ChatSocket } from './chat/socket';
import { afterSave, tellingAfter } from './core/after-save';
import { serve } from './core/serve';
import { thisMachineOnly } from './core/this-machine';
import { serveDevices } from './device/serve';
import { openSession } from './identity/tokens';
import { PictureStore } from './pictures/store';
import { routes } from './routes';
import { mailPage } from './site/pages';
import { serveSite } from './site/serve';
import type { Hooks } from './testing/hooks';
import { serveHooks } from './testing/serve-hooks';
import { findAccount } from './world/accounts';
import { WorldFile } from './world/file';
import { type Mail, storeMail } from './world/mails';
import { seeds } from './world/seeds';
import { seedWorld, type World } from './world/world';

export interface HostOptions {
  /** Where the world is kept, with the uploaded pictures beside it; without it both end with the process. */
  dataFile?: string;
  /** Begins with a new world, whatever the file holds. */
  fresh?: boolean;
  /** The built app. */
  appFolder?: string;
  /** Hears of every mail that the server would send. */
  onMail?: (mail: Mail) => void;
  /** Lets tests record calls and inject faults. */
  hooks?: Hooks;
  /** Lets tests outside this process use the hooks. */
  isOpenToTests?: boolean;
}

const MAX_BODY_BYTES = 25 * 1024 * 1024;

/** The whole server as a request listener; `start.ts` and the tests put it on a port. */
export class Host {
  world: World;
  readonly pictures: PictureStore;
  private readonly file: WorldFile | undefined;
  readonly sendMail: (mail: Mail) => void;
  readonly chatSocket = new ChatSocket(this);
  private readonly app = new Hono();

  constructor({ dataFile, fresh = false, appFolder, onMail, hooks, isOpenToTests }: HostOptions = {}) {
    this.file = dataFile === undefined ? undefined : new WorldFile(dataFile);
    this.pictures = new PictureStore(dataFile && `${dataFile}.pictures`);
    try {
      if (fresh) this.pictures.clear();
      this.world = seedWorld(fresh ? {} : (this.file?.read() ?? {}), seeds);
      nameStoredPayments(this.world);
      this.file?.save(this.world);
    } catch (error) {
      this.file?.close();
      throw error;
    }
    this.sendMail = (mail) => {
      storeMail(this.world, mail);
      afterSave(this.world, () => onMail?.(mail));
    };

    if (hooks && isOpenToTests) serveHooks(this.app, hooks);
    if (hooks) serveDevices(this.app, hooks.deliveries);
    // Registered before CORS: a foreign web page must not read the mailed codes.
    this.app.get('/mails', thisMachineOnly, (context) => context.html(mailPage(this.world)));
    this.app.use(
      cors({
        origin: '*',
        // The app sends the third and fourth with every call; "Bearer" is its token type, used as a header's name.
        allowHeaders: ['Authorization', 'Content-Type', 'Access-Control-Allow-Origin', 'Bearer', 'Stream-Auth-Type'],
        allowMethods: ['GET', 'HEAD', 'POST', 'PUT', 'PATCH', 'DELETE'],
        exposeHeaders: ['X-RateLimit-Limit', 'X-RateLimit-Remaining', 'X-RateLimit-Reset'],
        maxAge: 600,
      }),
    );
    if (hooks) this.app.use((context, next) => hooks.pass(context, next));
    this.app.use(
      '/chat-service/*',
      onEveryCall(() => this.world),
    );
    this.app.use(
      bodyLimit({
        maxSize: MAX_BODY_BYTES,
        onError: (context) => context.json([{ code: 'TooLarge', description: 'The body is too large.' }], 413),
      }),
    );
    for (const route of routes)
      this.app.on(route.method, route.path.replaceAll(/#(\w+)/g, ':$1{[0-9]+}'), (context) =>
        serve(route, this, context),
      );
    serveSite(this.app, appFolder, () => this.world);
    this.app.onError((error, context) => {
      console.error(`${context.req.method} ${context.req.path}`, error);
      return context.json({ message: 'The server failed.' }, 500);
    });
  }

  readonly listener = getRequestListener((request, connection) => this.app.fetch(request, connection));

  /** Handles WebSocket upgrades. */
  readonly upgrade = this.chatSocket.upgrade;

  /** Runs work that may change the world, and resolves once the world is saved. */
  change(work: () => unknown): Promise<unknown> {
    const { world, file } = this;
    return tellingAfter(world, file ? () => file.saveAfter(world, work) : work);
  }

  /** Signs the owner of an account in without asking for the password. */
  signIn(email: string): Required<TokenInfo> {
    const account = findAccount(this.world, email);
    if (!account) throw new Error(`There is no account ${email}.`);
    const tokens = openSession(this.world, account);
    this.file?.save(this.world);
    return tokens;
  }

  /** Replaces all data with the sample data. */
  reset(): void {
    this.world = seedWorld({}, seeds);
    this.pictures.clear();
    this.chatSocket.close();
    this.file?.save(this.world);
  }

  close(): void {
    this.chatSocket.close();
    this.file?.close();
  }
}
