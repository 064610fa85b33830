import { randomBytes } from 'node:crypto';
import type { StoredPayoutAccount } from '@server/world/payouts';
import type { World } from '@server/world/world';

/** The keys of payout accounts by the links that nobody has opened yet. They end with the process, so they are not stored. */
const unopened = new WeakMap<World, Map<string, string>>();

/** A path that leads to the account's page once. */
export function newLoginLink(world: World, { key }: StoredPayoutAccount): string {
  const link = randomBytes(24).toString('base64url');
  unopened.set(world, (unopened.get(world) ?? new Map()).set(link, key));
  return `/card-processor/express/login/${link}`;
}

/** The key of the account to which a link leads. Asking for it uses the link up. */
export function openLoginLink(world: World, link: string): string | undefined {
  const key = unopened.get(world)?.get(link);
  unopened.get(world)?.delete(link);
  return key;
}
