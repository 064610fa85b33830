import { findAccount } from '@server/world/accounts';
import type { World } from '@server/world/world';
import type { PushMessageData } from '@/foundation/common/actions';

/** Something that reaches a device from outside the app. */
export type Delivery = { type: 'push'; data: PushMessageData } | { type: 'link'; address: string };

interface Push {
  /** The subject id of an account; undefined for a device on which nobody is signed in. */
  to: string | undefined;
  data: PushMessageData;
}

const APP_START_TIMEOUT_MS = 5000;

/**
 * Stands in for push messages and deep links when the app runs in a browser. A listening app is only told that
 * something may be waiting; it then fetches its deliveries with its device token, each of them once.
 */
export class Deliveries {
  private pushes: Push[] = [];
  private links: string[] = [];
  /** The running apps, the newest last. */
  private listeners: (() => void)[] = [];

  constructor(private readonly world: () => Promise<World>) {}

  async push(email: string | null, data: PushMessageData): Promise<void> {
    const account = email === null ? undefined : findAccount(await this.world(), email);
    if (email !== null && !account) throw new Error(`There is no account ${email}.`);
    this.pushes.push({ to: account?.sub, data });
    this.notifyListeners();
  }

  /** Opens a link in the app that was started last. Waits a few seconds for one that is still starting. */
  async openLink(address: string): Promise<void> {
    for (
      const end = Date.now() + APP_START_TIMEOUT_MS;
      !this.listeners.length;
      await new Promise((next) => setTimeout(next, 20))
    )
      if (Date.now() > end) throw new Error('No app is running that could open the link.');
    this.links.push(address);
    this.listeners.at(-1)?.();
  }

  /** Calls the listener whenever a delivery may be waiting. Returns a function that unsubscribes. */
  listen(listener: () => void): () => void {
    this.listeners.push(listener);
    if (this.pushes.length) listener();
    return () => {
      this.listeners = this.listeners.filter((other) => other !== listener);
    };
  }

  /** To be called when a device may have a new owner, for whom push messages are waiting. */
  notifyListeners(): void {
    if (this.pushes.length) for (const listener of this.listeners) listener();
  }

  /** Removes and returns the deliveries for the device with this token. */
  async take(token: string): Promise<Delivery[]> {
    const owner = ownerOf(await this.world(), token);
    const mine = this.pushes.filter(({ to }) => to === owner);
    this.pushes = this.pushes.filter(({ to }) => to !== owner);
    const links = this.links.splice(0);
    return [
      ...mine.map(({ data }) => ({ type: 'push', data }) as const),
      ...links.map((address) => ({ type: 'link', address }) as const),
    ];
  }

  clear(): void {
    this.pushes = [];
    this.links = [];
  }
}

/** The subject id of the user who gets messages on a device. */
function ownerOf({ devices, users }: World, token: string): string | undefined {
  const device = devices.find((known) => known.token === token && known.state);
  return users.find(({ id }) => id === device?.userId)?.sub ?? undefined;
}
