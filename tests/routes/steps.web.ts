import type { BrowserSteps } from './browser/steps';

/** Given by the test, which plays the user from outside the page. */
declare const takeStep: (name: string, ...details: unknown[]) => Promise<void>;

const step =
  <Name extends keyof BrowserSteps>(name: Name) =>
  (...details: Parameters<BrowserSteps[Name]>) =>
    takeStep(name, ...details);

export const chooseTab = step('chooseTab');
export const longPress = step('longPress');
export const press = step('press');
export const sees = step('sees');
export const type = step('type');

/** Tries on each frame until it no longer throws. The test's time limit ends it. */
export async function waitFor<Value>(attempt: () => Value): Promise<Value> {
  for (;;) {
    try {
      return attempt();
    } catch {
      await new Promise(requestAnimationFrame);
    }
  }
}
