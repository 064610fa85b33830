// @vitest-environment happy-dom
import { askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { hasStarted } from '@server/world/events';
import { EASTSIDE } from '@server/world/groups';
import { PARENT } from '@server/world/people';
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { NAVIGATE_SCREEN_REQUEST, TRIGGER_NOTIFICATION } from '@/foundation/common/actions';
import { navigationRef } from '@/foundation/navigation/router';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { control, open, openAppAs, press, resetTestData, sees } from '@/shell/testing/open-app';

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

test('the badge agrees with the list also when the answer to marking all has no body', async () => {
  await openList();
  testServer.rewrite = (body, { path }) => (path.endsWith('checkAll') ? undefined : body);
  await press('Mark all as read');
  await allHeard();
  expect([unread().length, badge()]).toEqual([0, 0]);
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

test('the list and its badge follow what happens, on return and when a notice arrives', async () => {
  const { store } = await openList();
  const { notifications } = await testServer.world();
  const own = notifications.filter(({ isChecked }) => !isChecked);
  await open('HomeScreen');
  for (const one of own.slice(1)) one.isChecked = true;
  await open('Notifications');
  expect([unread().length, badge()]).toEqual([1, 1]);

  for (const one of own) one.isChecked = false;
  act(() => void store.dispatch(action(TRIGGER_NOTIFICATION, { data: { message: 'News', notificationCode: '1210' } })));
  await allHeard();
  expect([unread().length, badge()]).toEqual([3, 3]);
});

test('a notification that is read through a push message counts no longer', async () => {
  const { store } = await openList();
  const unreadOne = (await testServer.world()).notifications.find(
    ({ isChecked, userId }) => !isChecked && userId === 1,
  );
  const notificationData = { id: String(unreadOne?.id), notificationCode: '0' };
  act(() => void store.dispatch(action(NAVIGATE_SCREEN_REQUEST, { notificationData })));
  await allHeard();
  expect(badge()).toBe(2);
});

test('a notification that is read while the list loads stays read', async () => {
  await openList();
  const old = testServer.holdAnswer(/^GET .*notifications/);
  await open('HomeScreen');
  await open('Notifications');
  await old.reached;
  fireEvent.click(unread()[0] as HTMLElement);
  await allHeard();
  old.release();
  await allHeard();
  await open('HomeScreen');
  expect(badge()).toBe(2);
});

test('braces make a text bold', async () => {
  const [first] = (await testServer.world()).notifications;
  if (first) first.message = 'Price {a} and {b';
  await openList();
  expect(screen.getByText('a').style.fontWeight).toBe('700');
  expect(screen.getByText(/Price and \{b/)).toBeTruthy();
});

test('a notice about a child opens the event for that child', async () => {
  const world = await testServer.world();
  world.rsvps = [];
  const event = world.events.find((one) => one.groupId === EASTSIDE && !hasStarted(one));
  const children = ['Theo', 'Ada'];
  for (const name of children) {
    const memberId = world.members.find(({ userId, firstName }) => userId === PARENT && firstName === name)?.id;
    const answer = { memberId, rsvpStatus: 'Going', guests: 0 };
    await askAs('organiser', `POST 5.5/groups/${EASTSIDE}/events/${event?.id}/rsvps`, answer);
  }
  await openAppAs('parent');
  for (const name of children) {
    await open('Notifications');
    await press(new RegExp(`has put ${name} Whitfield on the list`));
    await sees('You are going.');
    expect(control(`RSVP as ${name} Whitfield`)).toBeTruthy();
  }
});

test('a notice about the event that is on show brings its news', async () => {
  const event = (await testServer.world()).events.find((one) => one.groupId === EASTSIDE && !hasStarted(one));
  if (!event) throw new Error('No event is to come.');
  const { store } = await openAppAs('parent');
  await open('EventPage', { eventInfo: { id: event.id } });
  await sees(event.title);
  event.title = 'Moved to the gym';
  const notificationData = { id: '1', notificationCode: '3120', metaData: JSON.stringify({ eventId: event.id }) };
  act(() => void store.dispatch(action(NAVIGATE_SCREEN_REQUEST, { notificationData })));
  await sees('Moved to the gym');
});

test('a second push message opens its page while the first one is still being marked as read', async () => {
  const { store } = await openAppAs('parent');
  const tap = (eventId: number) => {
    const notificationData = { id: '1', notificationCode: '3120', metaData: JSON.stringify({ eventId }) };
    act(() => void store.dispatch(action(NAVIGATE_SCREEN_REQUEST, { notificationData })));
  };
  const [first, second] = (await testServer.world()).events;
  const mark = testServer.hold(/PUT .*notifications/);
  tap(first?.id ?? 0);
  await mark.reached;
  tap(second?.id ?? 0);
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.params).toEqual({ eventInfo: { id: second?.id } }));
});
