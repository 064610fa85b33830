import { findAccount } from '@server/world/accounts';
import type { World } from '@server/world/world';
import type { PushMessageData } from '@/foundation/common/actions';

/** Something that reaches a device from outside the app. */
export type Delivery = { type: 'push'; data: PushMessageData } | { type: 'link'; address: string };

interface Push {
  /** The subject id of an account; none for devices on which nobody gets messages. */
  to: string | undefined;
  data: PushMessageData;
}

const PATIENCE_MS = 5000;

/**
 * Plays the push service and the other apps of a device for the app in a browser. The app is only told that it should ask; what
 * waits for a device goes to whoever knows the device's token, once.
 */
export class Deliveries {
  private pushes: Push[] = [];
  private links: string[] = [];
  /** The running apps, the newest last. */
  private bells: (() => void)[] = [];

  constructor(private readonly world: () => Promise<World>) {}

  async push(email: string | null, data: PushMessageData): Promise<void> {
    const account = email === null ? undefined : findAccount(await this.world(), email);
    if (email !== null && !account) throw new Error(`There is no account ${email}.`);
    this.pushes.push({ to: account?.sub, data });
    this.ring();
  }

  /** Opens a link in the app that was started last. One that is just starting gets a moment to show up. */
  async openLink(address: string): Promise<void> {
    for (const end = Date.now() + PATIENCE_MS; !this.bells.length; await new Promise((next) => setTimeout(next, 20)))
      if (Date.now() > end) throw new Error('No app is running that could open the link.');
    this.links.push(address);
    this.bells.at(-1)?.();
  }

  /** Rings whenever there may be something to ask for. */
  listen(bell: () => void): () => void {
    this.bells.push(bell);
    if (this.pushes.length) bell();
    return () => {
      this.bells = this.bells.filter((other) => other !== bell);
    };
  }

  /** To be called when a device may have got another owner: messages may have waited for that. */
  ring(): void {
    if (this.pushes.length) for (const bell of this.bells) bell();
  }

  /** What has come for the device with this token. */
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
