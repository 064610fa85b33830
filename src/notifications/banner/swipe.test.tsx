// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react';
import { View } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createSwipe } from './swipe';
import { dragWithMouse } from './testing/drag';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/** Drags the card from `from` by `way` points, and tells what becomes of it. */
function drag(from: number, way: number, stepMs: number) {
  // The mock only counts calls: `isHidden` is true as soon as `hide` has run once.
  const hide = vi.fn();
  const { top, gestures } = createSwipe(hide);
  let place = from;
  top.addListener(({ value }) => {
    place = value;
  });
  // A new swipe starts at -200, out of sight. Setting the value puts the card where the finger is
  // to catch it.
  top.setValue(from);
  render(<View {...gestures} testID="card" />);

  dragWithMouse(screen.getByTestId('card'), way, stepMs);
  // Gives the spring that the release may start enough time to settle, so `place` holds its final
  // value.
  vi.advanceTimersByTime(5000);
  return { place, isHidden: hide.mock.calls.length > 0 };
}

// At 50 ms for each point the speed is 0.02, far below 0.2, so the distance decides; at 2 ms it is
// 0.5, so 10 points up suffice. From -40, 10 points down end at -30, from where the card springs
// back to 0.
test.each([
  ['a slow drag up by more than 20', 0, -21, 50, { place: -200, isHidden: true }],
  ['a drag down by more than 20', 0, 21, 50, { place: -200, isHidden: true }],
  ['a short flick up', 0, -10, 2, { place: -200, isHidden: true }],
  ['a short drag down', 0, 10, 50, { place: 0, isHidden: false }],
  ['a slow drag up by 20', 0, -20, 50, { place: -20, isHidden: false }],
  ['a short drag while it slides in', -40, 10, 50, { place: 0, isHidden: false }],
])('the banner after %s', (_, from, way, stepMs, outcome) => {
  expect(drag(from, way, stepMs)).toEqual(outcome);
});
