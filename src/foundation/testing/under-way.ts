import { isPausing } from './pauses';
import { isQuiet, serverHooks } from './quiet';
import { untilInRealTime } from './until';

/**
 * Waits until the app has heard the answer to each of its calls and has done what follows from it, further calls and pauses
 * included. From then on a flow listens again, and what has not happened will not. It waits neither for calls that the test
 * holds, nor for plain timers or a stopped clock, nor for what the chat tells by itself.
 */
export const allHeard = () => untilInRealTime(async () => !isPausing() && (await isQuiet()) && !isPausing());

/** Brings every call to its end, also those that are held or delayed. */
export function finishCalls(): Promise<void> {
  serverHooks()?.releaseAll();
  return allHeard();
}
