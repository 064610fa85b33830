// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { expect, test, vi } from 'vitest';
import { useRefreshTriggers } from './use-refresh-triggers';

test('the network may return while the app is still waking: what failed before is then read again', () => {
  const store = createStore((common: object = {}, { type: _type, ...flags }) => ({ common: { ...common, ...flags } }));
  const refresh = vi.fn();
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  renderHook(() => useRefreshTriggers(['network'], refresh), { wrapper });
  const turn = (flags: object) => act(() => void store.dispatch({ type: 'SET', ...flags }));
  turn({ hydrate: true });
  turn({ hydrate: true });
  expect(refresh).toHaveBeenCalledTimes(1);
  turn({ forceRefresh: true });
  turn({ hydrate: false });
  expect(refresh).toHaveBeenCalledTimes(2);
});
