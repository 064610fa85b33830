// @vitest-environment happy-dom
import { renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { useLater } from './use-later';

afterEach(() => vi.useRealTimers());

test.each([
  ['stays', 1],
  ['leaves', 0],
])('for a user who %s during the pause the work runs %i times', (user, times) => {
  vi.useFakeTimers();
  const work = vi.fn();
  const { result, unmount } = renderHook(() => useLater());
  result.current(work, 300);
  if (user === 'leaves') unmount();
  vi.advanceTimersByTime(300);
  expect(work).toHaveBeenCalledTimes(times);
});
