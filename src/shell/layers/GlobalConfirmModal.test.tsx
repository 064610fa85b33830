// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DEHYDRATE_COMMON_STORE, openGlobalConfirmModal } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { createAppStore } from '../store';
import { GlobalConfirmModal } from './GlobalConfirmModal';

let app: ReturnType<typeof createAppStore>;
const ask = (...records: Parameters<typeof openGlobalConfirmModal>) =>
  act(() => void app.store.dispatch(openGlobalConfirmModal(...records)));
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  vi.useFakeTimers();
  app = createAppStore();
  render(
    <Provider store={app.store}>
      <GlobalConfirmModal />
    </Provider>,
  );
});
afterEach(() => {
  cleanup();
  app.stop();
  vi.useRealTimers();
});

it('opens after half a second, runs the callbacks in their order and leaves an empty record', async () => {
  const calls: string[] = [];
  ask({ text: 'Sure?', onPress: () => calls.push('press'), onBackdropPress: () => calls.push('close') });
  await wait(499);
  expect(screen.queryByText('Sure?')).toBeNull();
  await wait(1);
  fireEvent.click(screen.getByTestId('test-ok-button'));
  expect(calls).toEqual(['press', 'close']);
  expect(app.store.getState().common.globalModal).toEqual({ visible: false });
  await wait(1000);
  expect(screen.queryByText('Sure?')).toBeNull();
});

it('keeps the dialog that a button of the last one asked for', async () => {
  ask({ text: 'First', onPress: () => app.store.dispatch(openGlobalConfirmModal({ text: 'Second' })) });
  await wait(500);
  fireEvent.click(screen.getByTestId('test-ok-button'));
  await wait(1000);
  expect(screen.queryByText('First')).toBeNull();
  screen.getByText('Second');
});

it('shows one dialog after the other, and what is said twice only once', async () => {
  const pressed: string[] = [];
  const tell = (text: string) => ask({ text, onPress: () => pressed.push(text) });
  tell('Payment not confirmed');
  await wait(500);
  for (const text of ['Not saved', 'Payment not confirmed', 'Not saved']) tell(text);
  for (const text of ['Payment not confirmed', 'Not saved']) {
    fireEvent.click(within(screen.getByRole('dialog', { name: text })).getByTestId('test-ok-button'));
    await wait(1000);
  }
  expect(pressed).toEqual(['Payment not confirmed', 'Not saved']);
  expect(screen.queryByRole('dialog')).toBeNull();
});

it('takes what is unread away with whoever signs out, but not the word that the session has ended', async () => {
  ask({ text: 'Delete your group?' });
  await wait(500);
  ask({ text: 'Your comment was not sent' });
  act(() => {
    app.store.dispatch(action(DEHYDRATE_COMMON_STORE));
    app.store.dispatch(openGlobalConfirmModal({ text: 'You have been logged out' }));
  });
  await wait(1000);
  screen.getByRole('dialog', { name: 'You have been logged out' });
  fireEvent.click(screen.getByTestId('test-ok-button'));
  await wait(1000);
  expect(screen.queryByRole('dialog')).toBeNull();
});
