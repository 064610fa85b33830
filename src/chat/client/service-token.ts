import { holdSession } from '@/foundation/http/session';

/** The user's token at the chat service. When it has ended, the back end gives a new one. */
export class ServiceToken {
  private renewal: Promise<void> | undefined;
  private readonly checkSession = holdSession();

  constructor(
    public value: string,
    private readonly fetchNew: () => Promise<string>,
  ) {}

  /** Replaces the token that was refused, once for all calls that had it. */
  renew(refused: string): Promise<void> {
    if (refused !== this.value) return Promise.resolve();
    this.renewal ??= this.fetch().finally(() => {
      this.renewal = undefined;
    });
    return this.renewal;
  }

  private async fetch(): Promise<void> {
    this.checkSession();
    const fetched = await this.fetchNew();
    // Somebody else may have signed in meanwhile.
    this.checkSession();
    this.value = fetched;
  }
}
