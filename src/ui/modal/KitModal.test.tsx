// @vitest-environment happy-dom
import { act, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { KitModal } from './KitModal';

// In an environment called "test", animations would jump to their end.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));
// From here on time moves only through `passes`, whose `act` also applies the React updates that
// the timers cause.
vi.useFakeTimers();
const passes = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/**
 * Renders a modal and waits 250 ms, past its fade of 200, so each test starts with it fully open.
 */
async function opened() {
  const onModalHide = vi.fn();
  const draw = (visible: boolean, text: string, onHide?: () => void) => (
    <KitModal onModalHide={onHide} visible={visible}>
      <Text>{text}</Text>
    </KitModal>
  );
  const { rerender } = render(draw(true, 'first', onModalHide));
  await passes(250);
  return { onModalHide, draw: (...args: Parameters<typeof draw>) => rerender(draw(...args)) };
}

test('keeps its content while it fades away, then reports once, even when the owner has dropped the callback', async () => {
  const { draw, onModalHide } = await opened();
  // Closes with new text and no callback. Neither may take effect: the old text stays, and the old
  // callback is the one that runs.
  draw(false, 'nothing');
  // Halfway through the fade.
  await passes(100);
  expect(screen.getByText('first')).toBeTruthy();
  expect(onModalHide).not.toHaveBeenCalled();
  await passes(500);
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(onModalHide).toHaveBeenCalledOnce();
});

test('opens again with new content when its owner wants it back while it closes', async () => {
  const { draw, onModalHide } = await opened();
  draw(false, 'nothing', onModalHide);
  await passes(100);
  draw(true, 'second', onModalHide);
  await passes(500);
  // By now the first fade would have ended long ago. Reopening stopped it, and a stopped fade
  // doesn't report the modal as hidden.
  expect(onModalHide).not.toHaveBeenCalled();
  expect(screen.getByText('second')).toBeTruthy();
});

// Two separate renders make the modals siblings, neither inside the other.
test('stays a dialog for screen readers while a question lies above it', async () => {
  const modal = (accessibilityLabel: string) => <KitModal {...{ accessibilityLabel }} visible />;
  render(modal('Places'));
  render(modal('May the app know where you are?'));
  await passes(250);
  expect(screen.getByRole('dialog', { name: 'Places' })).toBeTruthy();
});
