import type { Host } from '@server/host';
import type { World } from '@server/world/world';
import type { TokenInfo } from '@/foundation/storage/tokens';
import type { Traffic } from './traffic';

/** What a test does behind the app's back: plays the outside world and looks at what arrived. */
export class Hooks {
  constructor(
    readonly traffic: Traffic,
    private readonly host: () => Promise<Host>,
  ) {}

  /** What the server remembers; a change of it counts at once. */
  async world(): Promise<World> {
    return (await this.host()).world;
  }

  /** Everything as on the first day, and no call seen. */
  async reset(): Promise<void> {
    (await this.host()).reset();
    this.traffic.clear();
  }

  /** Tokens of a fresh sign-in, as the app would get them. */
  async signIn(email: string): Promise<Required<TokenInfo>> {
    const [{ openSession }, { findAccount }, world] = await Promise.all([
      import('@server/identity/tokens'),
      import('@server/world/accounts'),
      this.world(),
    ]);
    const account = findAccount(world, email);
    if (!account) throw new Error(`There is no account ${email}.`);
    return openSession(world, account);
  }

  /** Every access token given out so far is refused with 401; refreshing still works. */
  async expireAccessTokens(): Promise<void> {
    for (const session of (await this.world()).sessions) session.accessTokens = [];
  }

  /** Every refresh is refused from now on, until the next sign-in. */
  async refuseRefreshTokens(): Promise<void> {
    for (const session of (await this.world()).sessions) session.refreshTokens = [];
  }
}
