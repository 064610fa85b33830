import type { Host } from '@server/host';
import type { World } from '@server/world/world';
import type { PushMessageData } from '@/foundation/common/actions';
import type { TokenInfo } from '@/foundation/storage/tokens';
import { Traffic } from './traffic';

/** Something that reaches a phone from outside the app. */
type Outgoing =
  | { type: 'push'; to: string; data: PushMessageData & { linkUrl?: string; channel?: string } }
  | { type: 'link'; address: string };

/** What a test does behind the app's back: looks at what arrived, disturbs it, and plays the outside world. */
export class Hooks extends Traffic {
  /** What is on its way to the app. */
  readonly outbox: Outgoing[] = [];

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
    this.outbox.length = 0;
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

  /** A push message that the owner of the account opens. */
  push(to: string, data: PushMessageData & { linkUrl?: string; channel?: string }): void {
    this.outbox.push({ type: 'push', to, data });
  }

  /** A web address that is opened outside the app and leads into it. */
  openLink(address: string): void {
    this.outbox.push({ type: 'link', address });
  }
}
