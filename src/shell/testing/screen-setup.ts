import { vi } from 'vitest';
import { PATIENCE_MS } from '@/foundation/testing/until';

// The home page lies under every other one, and calls the server, opens its announcement and registers for push messages at
// times of its own. So it is blank, except for tests that ask for it with `vi.unmock`.
vi.mock('@/explore/screens/home/HomeScreen', async () => ({ default: (await import('./blank-home')).BlankHome }));

/** Runs before every test file, and prepares those that draw screens (`@vitest-environment happy-dom`). */
if (typeof document !== 'undefined') {
  // The browser's own ways to call a server are replaced by Node's.
  Object.assign(globalThis, globalThis.nodeGlobals, { XMLHttpRequest: undefined });

  const { configure, getConfig } = await import('@testing-library/react');
  const { asyncWrapper, getElementError } = getConfig();
  // Taken now: a test may stop the clock.
  const nextTurn = setImmediate;

  configure({
    asyncUtilTimeout: PATIENCE_MS,
    // Printing the page is dear, and a wait would do it at every look that fails. It still does when it gives up.
    getElementError: (message, page) =>
      Reflect.get(getConfig(), '_disableExpensiveErrorDiagnostics')
        ? new Error(message ?? '')
        : getElementError(message, page),
    // What a test has waited for is drawn one turn before its effects run, and only those tell a button that it is enabled.
    // Without that turn a press on a busy machine meets the button as it was before.
    asyncWrapper: async (wait) => {
      const found = await asyncWrapper(wait);
      await new Promise((resolve) => nextTurn(resolve));
      return found;
    },
  });
}
