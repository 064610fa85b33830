// @vitest-environment happy-dom
import { cleanup, createEvent, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { appWindow } from '@/platform/window';
import { BottomSheet } from './BottomSheet';

// Each case looks the head up by its test ID, which fails if an earlier sheet is still in the
// document.
afterEach(cleanup);

/**
 * The top edge of a sheet with the default height of 300 and no bottom inset.
 */
const REST = appWindow.height - 300;
const EXPANDED = 80;

/** Drags the sheet's head from one distance below the window's top edge to another. */
function drag(from: number, to: number) {
  const head = screen.getByTestId('test-sheet-head');
  // The order matters: a drag begins with the press, and its last move decides where the release
  // happens.
  for (const [kind, pageY] of [
    ['mouseDown', from],
    ['mouseMove', to],
    ['mouseUp', to],
  ] as const) {
    const event = createEvent[kind](head, { buttons: 1 });
    // Sets the position on the finished event, just before it is sent.
    Object.defineProperty(event, 'pageY', { value: pageY });
    fireEvent(head, event);
  }
}

// The pairs sit on both sides of a limit. At rest the slack is 20, so REST + 20 expands and REST +
// 21 closes. Once expanded, 100 is above the shrink limit of 120 and stays, while 121 goes back to
// rest.
test.each([
  ['expands when it is let go near its place', [REST + 20], EXPANDED],
  ['closes when it is let go further down', [REST + 21], 'closed'],
  ['stays near the top once it is expanded', [EXPANDED, 100], 100],
  ['shrinks when it is dragged down from there', [EXPANDED, 121], REST],
  ['closes when it is dragged all the way down', [EXPANDED, REST + 1], 'closed'],
])('the sheet %s', (_name, places, expected) => {
  const closeModal = vi.fn();
  render(<BottomSheet closeModal={closeModal} visible />);
  // Each drag starts where the one before ended, and the first starts at rest.
  for (const [index, place] of places.entries()) drag(places[index - 1] ?? REST, place);
  const { height = '' } = screen.getByTestId('test-sheet-head').parentElement?.style ?? {};
  // The sheet hangs on the bottom edge, so its top follows from its height.
  const top = appWindow.height - Number.parseFloat(height);
  expect(closeModal.mock.calls.length ? 'closed' : top).toBe(expected);
});
