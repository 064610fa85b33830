import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { tellNobody } from '@server/core/after-save';
import { lock } from './lock';
import type { World } from './world';

/** The data file. It is replaced atomically, so it stays whole even when the process is killed during a write. */
export class WorldFile {
  /** Releases the file's lock. */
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
    const world = parsed(readFileSync(this.path, 'utf8'));
    // A list would seem to work, but what is added to it under a name is not saved.
    if (typeof world !== 'object' || !world || Array.isArray(world))
      throw new Error(`${this.path} holds no data of this server. Start with --fresh to begin anew.`);
    return world;
  }

  /** When the write fails, the world is rolled back to the last saved state, so that a failed call has no effect. */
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

  /** Runs the work, then saves. It saves after a refusal too: a wrong code, for example, uses up a try. */
  async saveAfter(world: World, work: () => unknown): Promise<unknown> {
    const { timesUndone } = this;
    const finish = () => {
      if (timesUndone === this.timesUndone) return this.save(world);
      // Another call's rollback has replaced the records that this work changed.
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
    tellNobody(world);
    if (this.saved) Object.assign(world, JSON.parse(this.saved));
  }
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
