import { expect, test } from './fixture';

test('a signed-out person sees the intro', async ({ page, shown }) => {
  await page.goto('/');
  await expect(shown('IntroPage')).toBeVisible();
});

test('a signed-in person stands on Home, between five tabs', async ({ page, openAs, shown }) => {
  await openAs('organiser@quorvel.test');
  await expect(shown('HomeScreen')).toBeVisible();
  await page.screenshot({ path: '/tmp/w/home.png' });
  for (const tab of ['Explore', 'MyGroups', 'Notification', 'Chat']) await page.getByTestId(`tab-${tab}`).click();
  await expect(shown('InBox')).toBeVisible();
});
