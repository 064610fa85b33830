import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

/**
 * The locks that this process holds. The process id alone is not enough: in a container every start gets the same one.
 */
const held = new Set<string>();

const codeOf = (error: unknown) => (error as NodeJS.ErrnoException).code;

function isRunning(processId: number): boolean {
  try {
    // Signal 0 sends nothing; it only checks that the process exists.
    return processId > 0 && process.kill(processId, 0);
  } catch (error) {
    return codeOf(error) === 'EPERM';
  }
}

/**
 * Locks a file for this server and returns the function that unlocks it. A lock left by a dead process is taken over.
 */
export function lock(file: string): () => void {
  const path = resolve(`${file}.lock`);
  const take = () => writeFileSync(path, String(process.pid), { flag: 'wx' });
  try {
    take();
  } catch (error) {
    if (codeOf(error) !== 'EEXIST') throw error;
    const owner = Number(readFileSync(path, 'utf8'));
    if (owner === process.pid ? held.has(path) : isRunning(owner))
      throw new Error(
        `Another server (process ${owner}) uses ${file}. Stop it, or name another file with --data. If none runs, delete ${path}.`,
      );
    rmSync(path);
    take();
  }
  held.add(path);
  return () => {
    if (held.delete(path)) rmSync(path, { force: true });
  };
}
