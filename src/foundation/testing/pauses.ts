import type * as Pauses from '../time/pause';
import { isQuiet } from './quiet';

/**
 * The app's pauses as tests have them: on a clock of their own, which jumps to the end of the next pause whenever the app has
 * nothing else to do. So they take no time, and their order is that of a phone with a fast network, on any machine: answers
 * first, then the shorter pause, then the longer one.
 */
interface Pause {
  endsAt: number;
  work: () => void;
}

// Taken now: a test may stop the clock.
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
    // What it throws fails the run, as it would in a timer, and keeps no other pause from ending.
    void Promise.resolve().then(next.work);
  }
  isSkipping = false;
}

/** A test that has stopped the clock gets the pauses in their full length, on that clock. */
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
