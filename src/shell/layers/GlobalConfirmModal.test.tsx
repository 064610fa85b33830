// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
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
