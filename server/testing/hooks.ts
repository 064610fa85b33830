import { Deliveries } from '@server/device/deliveries';
import type { Host } from '@server/host';
import type { World } from '@server/world/world';
import type { Context, Next } from 'hono';
import type { PushMessageData } from '@/foundation/common/actions';
import type { TokenInfo } from '@/foundation/storage/tokens';
import { Traffic } from './traffic';

/** What a test does behind the app's back: looks at what arrived, disturbs it, and plays the outside world. */
export class Hooks extends Traffic {
  /** What is on its way to the devices. */
  readonly deliveries = new Deliveries(() => this.world());

  constructor(private readonly host: () => Promise<Host>) {
    super();
  }

  /** What the server remembers. A test may change it; the next call sees the change. */
  async world(): Promise<World> {
    return (await this.host()).world;
  }

  /** Everything as on the first day, and no call seen. */
  async reset(): Promise<void> {
    (await this.host()).reset();
    this.deliveries.clear();
    this.clear();
  }

  /** The tokens of a fresh sign-in, as the app would get them. */
  async signIn(email: string): Promise<Required<TokenInfo>> {
    return (await this.host()).signIn(email);
  }

  /** Every access token given out so far is refused with 401; refreshing still works. */
  async expireAccessTokens(): Promise<void> {
    for (const session of (await this.world()).sessions) session.accessTokens = [];
  }

  /** Nobody can refresh any more without signing in again. */
  async refuseRefreshTokens(): Promise<void> {
    for (const session of (await this.world()).sessions) session.refreshTokens = [];
  }

  /** Breaks every connection with the chat, as a phone's network does. The apps come back by themselves. */
  async cutChat(): Promise<void> {
    (await this.host()).chatSocket.close();
  }

  /**
   * A push message that its receiver opens, on a device that the app has registered for the owner of the account. When the app
   * isn't running there, it is what the next launch begins with. To null: a message from before the sign-out, opened on a
   * device where nobody is signed in.
   */
  push(to: string | null, data: PushMessageData): Promise<void> {
    return this.deliveries.push(to, data);
  }

  /** A web address that is opened outside the app and leads into the running app. */
  openLink(address: string): Promise<void> {
    return this.deliveries.openLink(address);
  }

  override async pass(context: Context, next: Next): Promise<Response | undefined> {
    const response = await super.pass(context, next);
    // The call may have registered a device.
    if (context.req.method !== 'GET') this.deliveries.ring();
    return response;
  }
}
