import { untilInRealTime } from './until';

let underWay = 0;

/** Counts the calls of a function that speaks with a server, from their start until the app has their outcome. */
export const counted =
  <Given extends unknown[], Result>(call: (...given: Given) => Promise<Result>) =>
  async (...given: Given) => {
    underWay++;
    try {
      return await call(...given);
    } finally {
      underWay--;
    }
  };

// Not imported: the server would read the app's settings before a test has chosen them.
const server = () => globalThis.quorvelTestServer?.hooks;

/**
 * Waits until the app has heard the answer to each of its calls and has done what follows from it, further calls included.
 * From then on a flow listens again, and what has not happened will not. It waits neither for calls that the test holds, nor
 * for timers, nor for what the chat tells by itself.
 */
export const allHeard = () => untilInRealTime(() => underWay <= (server()?.heldCalls ?? 0));

/** Brings every call to its end, also those that are held or delayed. */
export function finishCalls(): Promise<void> {
  server()?.releaseAll();
  return allHeard();
}
