// @vitest-environment happy-dom

import { configureStore, Tuple } from '@reduxjs/toolkit';
import { testServer } from '@server/testing/server';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import createSagaMiddleware from 'redux-saga';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { signInAs } from '@/foundation/http/testing/calls';
import { allHeard } from '@/foundation/testing/under-way';
import { handleNotifications } from '@/shell/flows/notices';
import { rootReducer } from '@/shell/store';
import { NotificationCurtain } from '../../banner/NotificationCurtain';
import NotificationScreen from './NotificationScreen';

let badge: () => number;
const unread = () => screen.queryAllByLabelText(/^Unread/);
const calls = (match: RegExp) => testServer.calls(match).map(({ path }) => path.replace('/api/v5.1/notifications', ''));

async function openList() {
  const flows = createSagaMiddleware();
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple(flows) });
  flows.run(handleNotifications);
  badge = () => store.getState().common.userNotificationCount;
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <NotificationScreen />
        <NotificationCurtain />
      </SafeAreaProvider>
    </Provider>,
  );
  await waitFor(() => expect(unread()).toHaveLength(3));
}

beforeEach(async () => {
  await testServer.reset();
  await signInAs('organiser');
});
afterEach(cleanup);

test('a tap marks the notification as read at once, and lowers the badge once', async () => {
  await openList();
  expect(badge()).toBe(3);
  const row = unread()[0] as HTMLElement;
  fireEvent.click(row);
  fireEvent.click(row);
  expect([unread().length, badge()]).toEqual([2, 2]);
  await waitFor(() => expect(calls(/PUT/)).toHaveLength(2));
});

test('all are marked as read together', async () => {
  await openList();
  fireEvent.click(screen.getByLabelText('Mark all as read'));
  expect(unread()).toHaveLength(0);
  await screen.findByText('All notifications are marked as read.');
  expect(badge()).toBe(0);
  expect(document.documentElement.dataset.appBadge).toBe('0');
  expect(calls(/PUT/)).toEqual(['/checkAll']);
});

test.each([
  ['the list loads again', 1],
  ['the back end stays away', 9],
])('when marking all fails, the unread ones return: %s', async (_name, times) => {
  await openList();
  testServer.fail('/notifications', 503, '', times);
  fireEvent.click(screen.getByLabelText('Mark all as read'));
  await screen.findByText('The request cannot be completed at this time. Please try again later');
  await waitFor(() => expect(calls(/GET/)).toHaveLength(2));
  await act(allHeard);
  expect([unread().length, badge()]).toEqual([3, 3]);
  expect(screen.queryByText('All notifications are marked as read.')).toBeNull();
});

test('braces make a text bold', async () => {
  const [first] = (await testServer.world()).notifications;
  if (first) first.message = 'Price {a} and {b';
  await openList();
  expect(screen.getByText('a').style.fontWeight).toBe('700');
  expect(screen.getByText(/Price and \{b/)).toBeTruthy();
});
