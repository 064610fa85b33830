import { Deliveries } from '@server/device/deliveries';
import type { Host } from '@server/host';
import type { World } from '@server/world/world';
import type { Context, Next } from 'hono';
import type { ServiceEvent } from '@/chat/client/service-records';
import type { PushMessageData } from '@/foundation/common/actions';
import type { TokenInfo } from '@/foundation/storage/tokens';
import { Traffic } from './traffic';

/** A test's control over the server: it inspects calls and data, injects faults, and sends push messages and links. */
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

  /** Restores the sample data and forgets the recorded calls. */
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

  /** Every chat token given out so far has ended; the back end still gives new ones. */
  async endChatTokens(): Promise<void> {
    const { world, chatSocket } = await this.host();
    world.chatSettings.endedTokensUntil = Date.now() / 1000;
    chatSocket.refuseEnded();
  }

  /** All that is connected with the chat gets this event, also one that the local server never sends. */
  async tellChat(event: ServiceEvent): Promise<void> {
    (await this.host()).chatSocket.tell(event);
  }

  /** Breaks every connection with the chat, as a phone's network does. The apps come back by themselves. */
  async cutChat(): Promise<void> {
    (await this.host()).chatSocket.close();
  }

  /**
   * Simulates a tap on a push message, on a device registered for the account. If the app is not running there, its
   * next launch begins with the message. With `to` null it goes to a device on which nobody is signed in any more.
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
    if (context.req.method !== 'GET') this.deliveries.notifyListeners();
    return response;
  }
}
