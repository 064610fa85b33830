import { testServer } from '@server/testing/server';
import { expect, test } from 'vitest';
import { NotificationService } from './service';

test.each([
  ['', undefined],
  [null, undefined],
  [0, 0],
  [3, 3],
])('the reply %j is the unread count %s', async (body, count) => {
  testServer.answer('/unreadcount', body);
  expect(await NotificationService.getNotificationUnreadCount(2)).toBe(count);
});
