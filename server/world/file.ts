import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { World } from './world';

const DELAY_MS = 200;

/** The file that holds the world: it always holds a whole one, even when the process is killed while it writes. */
export class WorldFile {
  private timer: NodeJS.Timeout | undefined;
  private latest: World | undefined;

  constructor(private readonly path: string) {}

  read(): Partial<World> {
    if (!existsSync(this.path)) return {};
    try {
      return JSON.parse(readFileSync(this.path, 'utf8'));
    } catch {
      throw new Error(`${this.path} cannot be read. Start with --fresh to begin anew.`);
    }
  }

  /** Writes soon; changes that come close together are written once. */
  save(world: World): void {
    this.latest = world;
    this.timer ??= setTimeout(() => this.flush(), DELAY_MS);
  }

  /** Writes now what is still to be written. */
  flush(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    if (!this.latest) return;
    mkdirSync(dirname(this.path), { recursive: true });
    const unfinished = `${this.path}.new`;
    // It holds people's data: nobody else on the machine may read it.
    writeFileSync(unfinished, JSON.stringify(this.latest), { mode: 0o600, flush: true });
    renameSync(unfinished, this.path);
    this.latest = undefined;
  }
}
