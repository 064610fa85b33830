import { vi } from 'vitest';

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
export const serverHooks = () => globalThis.quorvelTestServer?.hooks;

const awaitsAnswer = () => underWay > (serverHooks()?.heldCalls ?? 0);

// Taken now: a test may stop the clock.
const nextTurn = setImmediate;

/** React draws in one turn and runs the effects in the next, which may have it draw again. No screen needs so many rounds. */
const DRAWING_TURNS = 20;

/** Whether the app has nothing to do: no screen is being loaded or drawn, and no call is on its way but those that are held. */
export async function isQuiet(): Promise<boolean> {
  // Twice: what is drawn in the first round may load a screen.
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
