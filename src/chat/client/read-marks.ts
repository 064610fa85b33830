import { pause } from '@/foundation/time/pause';

/** The service takes only so many calls a minute. */
const REPEAT_MS = 2000;

/** Tells the service that the user has read a channel: not too often, but always once more after the last message. */
export class ReadMarks {
  private sentAt = 0;
  /** Also serves the calls that come before it goes out. */
  private next: Promise<void> | undefined;

  constructor(private readonly mark: () => Promise<void>) {}

  send(): Promise<void> {
    this.next ??= this.turn().then(() => {
      this.next = undefined;
      this.sentAt = Date.now();
      return this.mark();
    });
    return this.next;
  }

  private async turn(): Promise<void> {
    const wait = this.sentAt + REPEAT_MS - Date.now();
    if (wait > 0) await pause(wait);
  }
}
