// @vitest-environment happy-dom
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SHOW_NOTIFICATION } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { rootReducer } from '@/shell/store';
import { parseDeepLinkingURL } from '../routing/app-links';
import { NotificationCurtain } from './NotificationCurtain';
import { dragWithMouse } from './testing/drag';

vi.mock('../routing/app-links', () => ({ parseDeepLinkingURL: vi.fn() }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a notice that is dragged does not open, and one that is swiped away does not take the next one with it', async () => {
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <NotificationCurtain />
      </SafeAreaProvider>
    </Provider>,
  );
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const notify = async (message: string) => {
    act(() => void store.dispatch(action(SHOW_NOTIFICATION, { data: { message, linkUrl: '/events/12' } })));
    await pass(600);
  };

  await notify('Maya is going');
  const card = screen.getByText('Maya is going');
  for (const way of [10, -40]) {
    act(() => dragWithMouse(card, way, 50));
    fireEvent.click(card);
    expect(parseDeepLinkingURL).not.toHaveBeenCalled();
  }

  await pass(200);
  await notify('Diego is going');
  await pass(2000);
  expect(screen.getByTestId('notice').style.transform).toBe('translateY(0px)');
  fireEvent.click(screen.getByText('Diego is going'));
  expect(parseDeepLinkingURL).toHaveBeenCalledTimes(1);
});
