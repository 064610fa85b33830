import { quietly } from '@/foundation/storage/quietly';

/** How often the others are told at most. */
const REPEAT_MS = 2000;
/** After this long without a key, the user no longer types. */
const PAUSE_MS = 5000;

/** Tells the others of a channel when the user types. Nothing depends on it, so a failure is ignored. */
export class TypingSigns {
  private toldAt = 0;
  private end: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly tell: (isTyping: boolean) => Promise<void>) {}

  /** Call it for every key. */
  start(): void {
    clearTimeout(this.end);
    this.end = setTimeout(() => this.stop(), PAUSE_MS);
    if (Date.now() - this.toldAt < REPEAT_MS) return;
    this.toldAt = Date.now();
    void quietly(this.tell(true));
  }

  stop(): void {
    if (!this.end) return;
    clearTimeout(this.end);
    this.end = undefined;
    this.toldAt = 0;
    void quietly(this.tell(false));
  }
}
