import { vi } from 'vitest';
import { PATIENCE_MS } from '@/foundation/testing/until';

// The home screen is mounted under every other screen, and makes requests, opens its announcement and registers for
// push messages on its own schedule. So it is blank, except in tests that call `vi.unmock` on it.
vi.mock('@/explore/screens/home/HomeScreenContainer', async () => ({
  default: (await import('./blank-home')).BlankHome,
}));

/** Runs before every test file, and prepares those that draw screens (`@vitest-environment happy-dom`). */
if (typeof document !== 'undefined') {
  // Replaces happy-dom's network APIs with Node's.
  Object.assign(globalThis, globalThis.nodeGlobals, { XMLHttpRequest: undefined });

  const { configure, getConfig } = await import('@testing-library/react');
  const { asyncWrapper, getElementError } = getConfig();
  // Captured now, because a test may install fake timers.
  const nextTurn = setImmediate;

  configure({
    asyncUtilTimeout: PATIENCE_MS,
    // Printing the DOM is slow, and `waitFor` would do it on every failed attempt. It still prints it on timeout.
    getElementError: (message, page) =>
      Reflect.get(getConfig(), '_disableExpensiveErrorDiagnostics')
        ? new Error(message ?? '')
        : getElementError(message, page),
    // An element is rendered one tick before its effects run, and a button is only enabled by its effects. Without this
    // extra tick, a press on a busy machine could hit a button that is still disabled.
    asyncWrapper: async (wait) => {
      const found = await asyncWrapper(wait);
      await new Promise((resolve) => nextTurn(resolve));
      return found;
    },
  });
}
