/*
 * Checks the unread state of notifications in three independent journeys. The first compares the
 * count on the tab with the rows of the list after each change, the second compares two people on
 * pages of their own, and the third lengthens the list on the server before the app opens.
 */
import { ORGANISER } from '@server/world/people';
import { expect, test } from './fixture';

test('notifications are read one by one and all together', async ({ page, openAs, shown, press, hooks }) => {
  const tab = page.getByTestId('tab-Notification');
  const unread = page.getByRole('button', { name: /^Unread/ });
  await openAs('organiser@quorvel.test');
  await expect(tab).toContainText('3');
  await expect(tab).toHaveAccessibleName('Notifications, 3 unread');
  await tab.click();
  await expect(unread).toHaveCount(3);

  await unread.filter({ hasText: 'Tomas Vega' }).click();
  await expect(shown('EventPage')).toBeVisible();
  await press('Close');
  await expect(unread).toHaveCount(2);
  await expect(tab).toContainText('2');

  // The failure lasts for one call: the same button succeeds on its second press. In between, the
  // rows and the tab must both still say 2, so a refused call leaves nothing marked as read.
  hooks.fail('/notifications/checkAll', 503);
  await press('Mark all as read');
  await expect(page.getByText('The request cannot be completed at this time. Please try again later')).toBeVisible();
  await expect(unread).toHaveCount(2);
  await expect(tab).toContainText('2');

  await press('Mark all as read');
  await expect(page.getByText('All notifications are marked as read.')).toBeVisible();
  await expect(unread).toHaveCount(0);
  await expect(tab).not.toContainText(/\d/);
});

test('what one person reads stays unread for another', async ({ page, openAs, press, other }) => {
  const theirTab = other.page.getByTestId('tab-Notification');
  await openAs('organiser@quorvel.test');
  await page.getByTestId('tab-Notification').click();
  await press('Mark all as read');
  await expect(page.getByTestId('tab-Notification')).toHaveAccessibleName('Notifications');

  await other.openAs('player@quorvel.test');
  await expect(theirTab).toHaveAccessibleName(/unread$/);
  await other.press('Profile and settings');
  await expect(other.shown('Settings')).toBeVisible();
  expect(other.page.viewportSize()).toEqual(page.viewportSize());
});

test('a list draws further rows, also while the browser has no idle moment', async ({ page, openAs, shown, hooks }) => {
  await page.addInitScript(() => {
    // The callback is never run, so rows that wait for nothing but an idle moment would never be
    // drawn.
    window.requestIdleCallback = () => 0;
  });
  const { notifications } = await hooks.world();
  const own = notifications.find(({ userId }) => userId === ORGANISER);
  // The copies differ from the original only in their id, 9001 to 9020, and so belong to the same
  // person.
  if (own) for (let id = 9001; id <= 9020; id++) notifications.push({ ...own, id });
  await openAs('organiser@quorvel.test');
  await page.getByTestId('tab-Notification').click();
  await expect(shown('Notifications').getByRole('button', { name: /^Unread/ })).toHaveCount(20);
});
