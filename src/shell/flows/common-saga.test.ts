import { configureStore, Tuple } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { put } from 'typed-redux-saga';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  CHECK_FOR_UPDATE,
  dispatchPendingEnd,
  dispatchPendingStart,
  HYDRATE_SCREEN_REQUEST,
  type InAppNoticeInfo,
  showAppReview,
  TRIGGER_NOTIFICATION,
} from '@/foundation/common/actions';
import { EAppVersionStatus, EUpdateAvailableState } from '@/foundation/enums';
import { flowRoot } from '@/foundation/flows/root';
import { oneAtATime } from '@/foundation/flows/waiting';
import { REVIEW_DATE } from '@/foundation/storage/keys';
import { clearReviewDate, getShowReviewDate } from '@/foundation/storage/review-date';
import { action } from '@/foundation/store/actions';
import { keyValueStore } from '@/platform/key-value-store';
import { createAppStore, rootReducer } from '../store';
import { type AppVersionInfo, AppVersionService } from '../update/service';
import { pendingEnd, pendingStart } from './pending';

const { askForStoreReview, network } = vi.hoisted(() => ({
  askForStoreReview: vi.fn(),
  network: { report: (_reachable: boolean | null) => {}, unwatch: vi.fn() },
}));
vi.mock('@/platform/network', () => ({
  watchReachability(_address: string, report: typeof network.report) {
    network.report = report;
    return network.unwatch;
  },
}));
vi.mock('@/platform/store-review', () => ({ askForStoreReview }));
vi.mock('@/platform/system', () => ({ system: 'ios', nativeDriver: false }));
vi.mock('@/platform/app-info', () => ({ appVersion: '1.4.0' }));

const { Active, InActive } = EAppVersionStatus;
const releases = (...statuses: EAppVersionStatus[]): AppVersionInfo[] =>
  statuses.map((status, at) => ({ status, version: `2.${9 - at}`, info: 'Faster' }));

let app: ReturnType<typeof createAppStore>;
const common = () => app.store.getState().common;
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(async () => {
  await clearReviewDate();
  vi.useFakeTimers({ now: new Date('2026-06-20T10:00:00Z') });
  vi.spyOn(AppVersionService, 'getAvailableVersions').mockResolvedValue(releases(Active));
  askForStoreReview.mockReset().mockResolvedValue(true);
});
afterEach(() => {
  app.stop();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('the spinner goes when the last pending work has ended', () => {
  app = createAppStore();
  const shown = [dispatchPendingStart(), dispatchPendingStart(), dispatchPendingEnd(), dispatchPendingEnd()].map(
    (one) => {
      app.store.dispatch(one);
      return common().pending;
    },
  );
  expect(shown).toEqual([true, true, true, false]);
  expect(common().pendingCount).toBe(0);
});

test('several flows that end their work at once leave no spinner behind', () => {
  const flows = createSagaMiddleware();
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple(flows) });
  const endsWork = () =>
    oneAtATime(HYDRATE_SCREEN_REQUEST, function* () {
      yield* put(dispatchPendingEnd());
    });
  const running = flows.run(flowRoot(pendingStart, pendingEnd, endsWork, endsWork, endsWork));
  for (let begun = 0; begun < 3; begun++) store.dispatch(dispatchPendingStart());
  expect(store.getState().common.pending).toBe(true);
  store.dispatch(action(HYDRATE_SCREEN_REQUEST));
  expect(store.getState().common).toMatchObject({ pending: false, pendingCount: 0 });
  running.cancel();
});

test('the state of the network reaches the store, also while it is unknown', () => {
  network.unwatch.mockClear();
  app = createAppStore();
  const seen = [false, null, true].map((reachable) => {
    network.report(reachable);
    return common().isInternetReachable;
  });
  expect(seen).toEqual([false, null, true]);
  app.stop();
  expect(network.unwatch).toHaveBeenCalledOnce();
});

describe('a notice', () => {
  const show = (data: InAppNoticeInfo) => app.store.dispatch(action(TRIGGER_NOTIFICATION, { data }));

  test.each([
    ['its own time', 2000, 2000],
    ['the usual time', undefined, 7000],
    ['the usual time for 0', 0, 7000],
  ])('shows for %s', async (_name, notiDelayTime, ms) => {
    app = createAppStore();
    show({ message: 'New event', notiDelayTime });
    await pass(ms - 1);
    expect(common().showNotification).toBe(true);
    await pass(1);
    expect(common().showNotification).toBe(false);
  });

  test('takes the place of an older one for its own full time', async () => {
    app = createAppStore();
    show({ message: 'first', notiDelayTime: 2000 });
    await pass(1000);
    show({ message: 'second', notiDelayTime: 2000 });
    await pass(1999);
    expect(common()).toMatchObject({ showNotification: true, notificationData: { message: 'second' } });
    await pass(1);
    expect(common().showNotification).toBe(false);
  });

  test('counts as unread unless its code is "0"', () => {
    app = createAppStore();
    show({ message: 'New event', notificationCode: '1210' });
    show({ message: 'New member' });
    show({ message: 'Copied', notificationCode: '0' });
    expect(common().userNotificationCount).toBe(2);
  });
});

test.each([
  [[Active, InActive], EUpdateAvailableState.Force],
  [[Active, Active], EUpdateAvailableState.Available],
  [[InActive, Active], EUpdateAvailableState.Upcoming],
  [[InActive, InActive], EUpdateAvailableState.Upcoming],
  [[Active], EUpdateAvailableState.None],
  [[], EUpdateAvailableState.None],
])('releases with the status %j make the update state %i', async (statuses, state) => {
  const ask = vi.mocked(AppVersionService.getAvailableVersions).mockResolvedValue(releases(...statuses));
  app = createAppStore();
  await pass(0);
  expect(common().updateAvailable).toBe(state);
  expect(common().upcomingUpdateVersion).toBe(state === EUpdateAvailableState.None ? null : '2.9');
  app.store.dispatch(action(CHECK_FOR_UPDATE));
  await pass(0);
  expect(ask.mock.calls).toEqual([['1.4.0']]);
});

test.each([
  ['never asked', null, true],
  ['3 months and 20 days ago', '2026-03-01T10:00:00.000Z', false],
  ['4 months ago', '2026-02-20T10:00:00.000Z', true],
])('a rating is asked for: %s', async (_name, last, asked) => {
  if (last) await keyValueStore.set(REVIEW_DATE, last);
  app = createAppStore();
  app.store.dispatch(showAppReview());
  app.store.dispatch(showAppReview());
  await pass(1000);
  expect(askForStoreReview).toHaveBeenCalledTimes(asked ? 1 : 0);
  expect(await getShowReviewDate()).toBe(asked ? '2026-06-20T10:00:01.000Z' : last);
});

test('a rating prompt that could not be shown is not recorded', async () => {
  askForStoreReview.mockResolvedValue(false);
  app = createAppStore();
  app.store.dispatch(showAppReview());
  await pass(1000);
  expect(askForStoreReview).toHaveBeenCalledOnce();
  expect(await getShowReviewDate()).toBeNull();
});
