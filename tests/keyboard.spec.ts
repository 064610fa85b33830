/*
 * One browser test walks through Home, an event and the notification settings by keyboard,
 * checking that focus, selection and outline follow the keys. Its steps build on each other: the
 * focus left by one is often where the next key acts.
 */
import { expect, test } from './fixture';

test('tabs, radios, cards and switches work by keyboard', async ({ page, openAs, shown, press }) => {
  const home = shown('HomeScreen');
  await openAs('organiser@quorvel.test');

  for (const name of ['Posts', 'Events']) {
    await home.getByRole('tab', { name }).press('Space');
    await expect(home.getByRole('tab', { selected: true })).toHaveAccessibleName(name);
  }
  // Focus is still on Events from the loop: right leads to Posts, left back to Events, left again
  // to Training.
  await page.keyboard.press('ArrowRight');
  await expect(home.getByRole('tab', { name: 'Posts' })).toBeFocused();
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('ArrowLeft');
  await expect(home.getByRole('tab', { name: 'Training' })).toBeFocused();

  await press('Upcoming');
  await page.getByRole('radio', { name: 'Past' }).press('Space');
  await expect(page.getByRole('radio')).toHaveCount(0);
  await expect(home.getByRole('button', { name: 'Past', exact: true })).toBeVisible();

  const card = home.getByRole('button', { name: /, [A-Z]{3}, \d/ }).first();
  await card.focus();
  await expect(card.locator('..')).toHaveCSS('outline-style', 'solid');
  await card.press('Enter');
  await expect(shown('EventPage')).toBeVisible();
  await press('Close');

  await page.getByRole('tab', { name: 'Notifications' }).press('Space');
  await expect(home).toHaveCount(0);
  await shown('Notifications').getByRole('button', { name: 'Settings', exact: true }).press('Enter');
  const email = page.getByRole('switch', { name: 'Email Notifications' });
  await expect(email).toBeChecked();
  // Tab moves on from the chat switch to the e-mail switch, so the Space below toggles the latter.
  await page.getByRole('switch', { name: 'Chat notifications' }).press('Tab');
  await expect(email.locator('..')).toHaveCSS('outline-style', 'solid');
  await page.keyboard.press('Space');
  await expect(email).not.toBeChecked();
});
