import type * as Pauses from '../time/pause';
import { isQuiet } from './quiet';

/**
 * `afterPause` for tests, on a virtual clock that jumps to the end of the next pause whenever the app is idle. Pauses
 * take no real time, and the order is the same on any machine: responses first, then shorter pauses, then longer ones.
 */
interface Pause {
  endsAt: number;
  work: () => void;
}

// Captured at load, because a test may install fake timers.
const realTimeout = setTimeout;
const waiting = new Set<Pause>();
let now = 0;
let isSkipping = false;

export const isPausing = () => waiting.size > 0;

async function skipAll() {
  isSkipping = true;
  while (isPausing()) {
    await new Promise((turn) => realTimeout(turn));
    if (!(await isQuiet())) continue;
    const [next] = [...waiting].sort((one, other) => one.endsAt - other.endsAt);
    if (!next) break;
    waiting.delete(next);
    now = next.endsAt;
    // An error thrown here fails the test run, as in a real timer, without blocking the other pauses.
    void Promise.resolve().then(next.work);
  }
  isSkipping = false;
}

/** With fake timers installed, pauses keep their full length on the fake clock. */
export function skipping(real: typeof Pauses): typeof Pauses {
  const afterPause: typeof real.afterPause = (ms, work) => {
    if ('clock' in setTimeout) return real.afterPause(ms, work);
    const added = { endsAt: now + ms, work };
    waiting.add(added);
    if (!isSkipping) void skipAll();
    return () => void waiting.delete(added);
  };
  return { afterPause, pause: (ms) => new Promise((end) => afterPause(ms, end)) };
}
