/** Keeps calls waiting until the test lets them go: what comes first is then up to the test, not to the machine. */
export class Hold {
  /** Resolves once all the expected calls are waiting. */
  readonly reached: Promise<void>;
  private onReached = () => {};
  private waiting: (() => void)[] = [];
  private isReleased = false;

  constructor(private readonly times: number) {
    this.reached = new Promise((resolve) => {
      this.onReached = resolve;
    });
  }

  /** How many calls are waiting. */
  get size(): number {
    return this.waiting.length;
  }

  /** Lets the waiting calls go on; later ones are not held. */
  release(): void {
    this.isReleased = true;
    for (const goOn of this.waiting.splice(0)) goOn();
  }

  /** Resolves when the hold is released. */
  async keep(): Promise<void> {
    if (this.isReleased) return;
    await new Promise<void>((goOn) => {
      if (this.waiting.push(goOn) === this.times) this.onReached();
    });
  }
}
