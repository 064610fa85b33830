// @vitest-environment happy-dom
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, cleanup, renderHook } from '@testing-library/react';
import { AppState, type AppStateStatus } from 'react-native';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { APP_FORCE_REFRESH_REQUEST, HYDRATE_SCREEN_REQUEST, UPDATE_NET_INFO } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { rootReducer } from '../store';
import { useRefreshOnReturn } from './use-refresh-on-return';

/**
 * The spy still registers the listener, and its last call gives `startApp` the one that the newest
 * hook passed on.
 */
const watch = vi.spyOn(AppState, 'addEventListener');

function startApp() {
  // Without middleware no flow answers the requests, so the test counts bare actions. `dispatch`
  // is spied on before the render, because the hook picks it up from the store then.
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  const dispatch = vi.spyOn(store, 'dispatch');
  renderHook(useRefreshOnReturn, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  const asked = (type: string) => dispatch.mock.calls.filter(([one]) => one.type === type).length;
  const change = watch.mock.lastCall?.[1] as (state: AppStateStatus) => Promise<void>;
  return { store, asked, change };
}

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

// The limit itself does not count: 10 minutes are 600,000 ms and reload nothing, 600,001 ms reload
// once. An hour as "inactive" is no absence at all.
test.each<[left: AppStateStatus, minutes: number, more: number, reloads: number]>([
  ['background', 10, 0, 0],
  ['background', 10, 1, 1],
  ['inactive', 60, 0, 0],
])('back from "%s" after %i minutes and %i ms, the app reloads %i times', async (left, minutes, more, reloads) => {
  // With `Date` alone faked, the clock stands still between the two changes while promises and
  // timers run normally.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { change, asked } = startApp();
  await change(left);
  vi.setSystemTime(Date.now() + minutes * 60_000 + more);
  await change('active');
  expect(asked(HYDRATE_SCREEN_REQUEST)).toBe(reloads);
});

test('the app reloads when a lost network is back, not when its state gets known', () => {
  const { store, asked } = startApp();
  // Null to true is the state getting known, true to false is the loss, and the last step from
  // false to true is the one that reloads. Each `act` runs the effect, so the hook sees every
  // value.
  for (const isInternetReachable of [null, true, false, true]) {
    act(() => void store.dispatch(action(UPDATE_NET_INFO, { isInternetReachable })));
  }
  expect(asked(APP_FORCE_REFRESH_REQUEST)).toBe(1);
});
