// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { UPDATE_USER_NOTIFICATION_REQUEST } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { open, openAppAs, press, resetTestData, sees } from '@/shell/testing/open-app';

let badge: () => number;
const unread = () => screen.queryAllByLabelText(/^Unread/);
const calls = (match: RegExp) => testServer.calls(match).map(({ path }) => path.replace('/api/v5.1/notifications', ''));

async function openList() {
  const { store } = await openAppAs('organiser');
  badge = () => store.getState().common.userNotificationCount;
  await open('Notifications');
  expect(unread()).toHaveLength(3);
  testServer.clear();
  return { store };
}

beforeEach(resetTestData);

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
  await press('Mark all as read');
  expect(unread()).toHaveLength(0);
  await sees('All notifications are marked as read.');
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
  await press('Mark all as read');
  await sees('The request cannot be completed at this time. Please try again later');
  await allHeard();
  expect(calls(/GET/)).toHaveLength(1);
  expect([unread().length, badge()]).toEqual([3, 3]);
  expect(screen.queryByText('All notifications are marked as read.')).toBeNull();
});

test('the list loads again for those who return to it because of a higher badge', async () => {
  const { store } = await openList();
  const comeBack = async () => {
    await open('HomeScreen');
    await open('Notifications');
  };
  await comeBack();
  expect(calls(/GET/)).toEqual([]);

  const { notifications } = await testServer.world();
  for (const one of notifications) one.isChecked = false;
  store.dispatch(action(UPDATE_USER_NOTIFICATION_REQUEST));
  await allHeard();
  await comeBack();
  expect(unread().length).toBeGreaterThan(3);
});

test('braces make a text bold', async () => {
  const [first] = (await testServer.world()).notifications;
  if (first) first.message = 'Price {a} and {b';
  await openList();
  expect(screen.getByText('a').style.fontWeight).toBe('700');
  expect(screen.getByText(/Price and \{b/)).toBeTruthy();
});
