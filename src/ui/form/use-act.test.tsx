// @vitest-environment happy-dom

import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { expect, test, vi } from 'vitest';
import { clearAuthTokens } from '@/foundation/storage/tokens';
import { useAct } from './use-act';

const store = createStore(() => null);
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;

test('a double press sends once, and the next press sends again', async () => {
  const { result } = renderHook(useAct, { wrapper });
  const send = vi.fn(async () => undefined);
  expect(await Promise.all([result.current(send), result.current(send)])).toEqual([true, false]);
  expect(send).toHaveBeenCalledOnce();
  expect(await result.current(send)).toBe(true);
});

test('what hangs at a sign-out is over then, and its own words are not shown', async () => {
  const { result } = renderHook(useAct, { wrapper });
  const onFailure = vi.fn();
  let fail = (_error: Error) => {};
  const act = result.current(() => new Promise((_, reject) => (fail = reject)), { onFailure });
  await clearAuthTokens();
  expect(await act).toBe(false);
  fail(new Error('Not saved.'));
  expect(await result.current(() => undefined)).toBe(true);
  expect(onFailure).not.toHaveBeenCalled();
});
