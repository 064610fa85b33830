import { vi } from 'vitest';

let underWay = 0;

/** Wraps a network function to count its requests in flight. */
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
export const serverHooks = () => globalThis.quorvelTestServer?.hooks;

const awaitsAnswer = () => underWay > (serverHooks()?.heldCalls ?? 0);

// Captured at load, because a test may install fake timers.
const nextTurn = setImmediate;

/** React renders in one event-loop turn and runs effects in the next, which may render again. This is ample. */
const DRAWING_TURNS = 20;

/** Whether the app is idle: nothing is loading or rendering, and the only requests in flight are held by the test. */
export async function isQuiet(): Promise<boolean> {
  // Twice, because a render in the first round may import a lazy screen.
  for (let round = 0; round < 2; round++) {
    if (awaitsAnswer()) return false;
    await vi.dynamicImportSettled();
    for (let turn = 0; turn < DRAWING_TURNS; turn++) {
      await new Promise((resolve) => nextTurn(resolve));
      if (awaitsAnswer()) return false;
    }
  }
  return true;
}
