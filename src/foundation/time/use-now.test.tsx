// @vitest-environment happy-dom
import { act, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { formatBoardPostTime } from './ages';
import { useNow } from './use-now';

const MINUTE_MS = 60_000;
let isHidden = false;
const drawn = vi.fn();

function Age({ of }: { of: string }) {
  drawn();
  return <p>{useNow((now) => formatBoardPostTime(of, now))}</p>;
}

const leaveFor = (ms: number) => {
  isHidden = true;
  document.dispatchEvent(new Event('visibilitychange'));
  expect(vi.getTimerCount()).toBe(0);
  vi.setSystemTime(Date.now() + ms);
  isHidden = false;
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
};

beforeEach(() => {
  vi.spyOn(document, 'visibilityState', 'get').mockImplementation(() => (isHidden ? 'hidden' : 'visible'));
  vi.useFakeTimers({ now: new Date('2026-06-20T10:00:40Z') });
  drawn.mockClear();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a text follows the time, and is drawn again only when it reads differently', () => {
  const { unmount } = render(<Age of="2026-06-20T09:59:30Z" />);
  screen.getByText('Just now');
  act(() => vi.advanceTimersByTime(20_000));
  screen.getByText('1 minute ago');
  act(() => vi.advanceTimersByTime(60 * MINUTE_MS));
  screen.getByText('1 hour ago');
  drawn.mockClear();
  act(() => vi.advanceTimersByTime(50 * MINUTE_MS));
  expect(drawn).not.toHaveBeenCalled();
  unmount();
  expect(vi.getTimerCount()).toBe(0);
});

test('in the background no timer runs, and whoever returns reads the present at once', () => {
  render(<Age of="2026-06-20T10:00:00Z" />);
  leaveFor(3 * 24 * 60 * MINUTE_MS);
  screen.getByText('3 days ago');
  act(() => vi.advanceTimersByTime(24 * 60 * MINUTE_MS));
  screen.getByText('June 20');
});
