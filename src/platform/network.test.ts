// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { recheckReachability, watchReachability } from './network';

type Report = (state: { isInternetReachable: boolean | null }) => void;

/**
 * Keeps the listener that the phone's version registers, so that a test can report states in
 * NetInfo's place.
 */
const phone = vi.hoisted(() => ({ report: (() => {}) as Report }));
vi.mock('@react-native-community/netinfo', () => ({
  default: {
    configure: () => {},
    addEventListener(report: Report) {
      phone.report = report;
    },
  },
}));

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('says true at once, and afterwards only what has changed', async () => {
  vi.useFakeTimers();
  const ask = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
  const seen: (boolean | null)[] = [];
  const stop = watchReachability('http://server.test', (reachable) => seen.push(reachable));
  expect(seen).toEqual([true]);

  // The poll at 10 s succeeds and changes nothing, so it is not reported; the failing one at 20 s
  // adds the false.
  await vi.advanceTimersByTimeAsync(10_000);
  ask.mockRejectedValue(new TypeError('Failed to fetch'));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(seen).toEqual([true, false]);
  ask.mockResolvedValue(new Response());
  // While the server is unreachable the next poll comes after 3 s instead of 10.
  await vi.advanceTimersByTimeAsync(3000);
  expect(seen).toEqual([true, false, true]);

  ask.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await vi.advanceTimersByTimeAsync(10_000);
  // Asks without waiting for the 3 s timer; advancing by 0 ms only lets the promises settle.
  recheckReachability();
  await vi.advanceTimersByTimeAsync(0);
  // `splice(3)` also removes what it returns, so `seen` is back to its first three entries for the
  // next step.
  expect(seen.splice(3)).toEqual([false, true]);

  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  // Hiding the page clears the timer and sets no new one. The single rejection prepared below
  // therefore waits until the page is shown again.
  document.dispatchEvent(new Event('visibilitychange'));
  ask.mockClear().mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await vi.advanceTimersByTimeAsync(60_000);
  expect(ask).not.toHaveBeenCalled();
  isHidden.mockReturnValue(false);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(0);
  expect(seen.splice(3)).toEqual([false]);
  await vi.advanceTimersByTimeAsync(3000);
  expect(seen.splice(3)).toEqual([true]);

  // With `onLine` false the answer is false without a request, although `fetch` would succeed.
  isOnline.mockReturnValue(false);
  window.dispatchEvent(new Event('offline'));
  await vi.advanceTimersByTimeAsync(0);
  expect(seen).toEqual([true, false, true, false]);

  stop();
  isOnline.mockReturnValue(true);
  // A poll left running would succeed within 3 s and add a fifth entry.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(seen).toHaveLength(4);
});

it('takes no phone for offline before its network was tried', async () => {
  // Loads the phone's version, as the import above gives the browser's.
  const { watchReachability } = await vi.importActual<typeof import('./network')>('./network.ts');
  const seen: boolean[] = [];
  watchReachability('http://server.test', (reachable) => seen.push(reachable));
  // Both nulls are dropped, so four reports leave two entries.
  for (const isInternetReachable of [null, true, null, false]) phone.report({ isInternetReachable });
  expect(seen).toEqual([true, false]);
});
