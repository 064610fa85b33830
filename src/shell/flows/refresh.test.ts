import { delay } from 'typed-redux-saga';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { APP_FORCE_REFRESH_REQUEST, HYDRATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { init } from '@/startup/init';
import { createAppStore } from '../store';

vi.mock('@/startup/init', () => ({
  init: vi.fn(function* () {
    yield* delay(500);
  }),
  initFlow: function* () {
    yield* delay(0);
  },
}));

let app: ReturnType<typeof createAppStore>;
beforeEach(async () => {
  vi.useFakeTimers();
  app = createAppStore();
  await vi.advanceTimersByTimeAsync(500);
  vi.mocked(init).mockClear();
});
afterEach(() => {
  app.stop();
  vi.useRealTimers();
});

test.each([
  ['forceRefresh', 'after the start-up', APP_FORCE_REFRESH_REQUEST, [false, true, false]],
  ['hydrate', 'from the start', HYDRATE_SCREEN_REQUEST, [true, true, false]],
] as const)(
  'the flag %s is on %s and 1 second more; a second request meanwhile is not served',
  async (flag, _when, type, expected) => {
    const seen: boolean[] = [];
    const look = () => seen.push(app.store.getState().common[flag]);
    app.store.dispatch(action(type));
    app.store.dispatch(action(type));
    await vi.advanceTimersByTimeAsync(499);
    look();
    await vi.advanceTimersByTimeAsync(1000);
    look();
    await vi.advanceTimersByTimeAsync(1);
    look();
    expect(seen).toEqual(expected);
    await vi.advanceTimersByTimeAsync(5000);
    expect(init).toHaveBeenCalledOnce();
  },
);
