import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { lock } from './lock';
import type { World } from './world';

/** The file that holds the world: it always holds a whole one, even when the process is killed while it writes. */
export class WorldFile {
  /** Leaves the file to the next server. */
  readonly close: () => void;
  /** What was written last. */
  private saved: string | undefined;
  private timesUndone = 0;

  constructor(private readonly path: string) {
    mkdirSync(dirname(path), { recursive: true });
    this.close = lock(path);
  }

  read(): Partial<World> {
    if (!existsSync(this.path)) return {};
    try {
      return JSON.parse(readFileSync(this.path, 'utf8'));
    } catch {
      throw new Error(`${this.path} cannot be read. Start with --fresh to begin anew.`);
    }
  }

  /** Where writing fails, the world goes back to what the file holds: what is reported as failed must not have happened. */
  save(world: World): void {
    try {
      const text = JSON.stringify(world);
      if (text === this.saved) return;
      const unfinished = `${this.path}.new`;
      // It holds people's data: nobody else on the machine may read it.
      writeFileSync(unfinished, text, { mode: 0o600, flush: true });
      renameSync(unfinished, this.path);
      this.saved = text;
    } catch (error) {
      this.undo(world);
      throw error;
    }
  }

  /** Ends when what the work has changed is in the file. Also a refusal may change something, as a wrong code uses up a try. */
  async saveAfter(world: World, work: () => unknown): Promise<unknown> {
    const { timesUndone } = this;
    const finish = () => {
      if (timesUndone === this.timesUndone) return this.save(world);
      // The records that the work had in hand are no longer those of the world.
      this.undo(world);
      throw new Error('The change was undone together with another, which could not be saved.');
    };
    try {
      return await work();
    } finally {
      finish();
    }
  }

  private undo(world: World): void {
    this.timesUndone++;
    if (this.saved) Object.assign(world, JSON.parse(this.saved));
  }
}
