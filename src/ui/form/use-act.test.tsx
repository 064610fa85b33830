// @vitest-environment happy-dom

import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { expect, test, vi } from 'vitest';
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
