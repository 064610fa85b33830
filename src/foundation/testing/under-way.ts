import { isPausing } from './pauses';
import { isQuiet, serverHooks } from './quiet';
import { untilInRealTime } from './until';

/**
 * Waits until the app has processed all responses and everything that follows from them, including further requests and
 * pauses. It does not wait for held requests, plain or fake timers, or events pushed by the chat.
 */
export const allHeard = () => untilInRealTime(async () => !isPausing() && (await isQuiet()) && !isPausing());

/** Releases held and delayed requests, then waits for the app to be idle. */
export function finishCalls(): Promise<void> {
  serverHooks()?.releaseAll();
  return allHeard();
}
