import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixture';

/** Presses the browser's Back button, and waits until the app is ready for the next press. */
async function back(page: Page) {
  const before = await page.evaluate(() => history.state);
  await page.goBack();
  await page.waitForFunction((state) => history.state === state, before);
}

const hasFocus = (part: Locator) => part.evaluate((element) => element.contains(document.activeElement));

test('Back closes what lies on top, then steps back through the app, and leaves it only from Home', async ({
  page,
  openAs,
  shown,
  press,
}) => {
  await openAs('organiser@quorvel.test');
  const frame = page.locator('body');
  await frame.evaluate((body) => body.addEventListener('scroll', () => body.classList.add('moved')));
  await press('Create');
  const sheet = page.getByRole('dialog', { name: 'Create' });
  await expect(sheet).toBeVisible();
  await back(page);
  await expect(page.getByText('List Training/Coaching')).toHaveCount(0);
  // A sheet takes the focus while it slides in, and the page must not follow it.
  await expect(frame).not.toHaveClass('moved');

  await page.getByTestId('tab-Notification').click();
  await shown('Notifications').getByRole('button', { name: 'Profile and settings' }).click();
  await page.getByRole('button', { name: /^log ?out$/i }).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await back(page);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(shown('Settings')).toBeVisible();
  await back(page);
  await expect(shown('Settings')).toHaveCount(0);
  await back(page);
  await expect(page.getByTestId('tab-Home')).toHaveAttribute('aria-selected', 'true');

  await page.evaluate(() => history.back());
  await expect(page).toHaveURL(/\/terms$/);
});

test('what Back uncovers can be pressed at once', async ({ page, openAs, shown }) => {
  await openAs('organiser@quorvel.test');
  const opener = shown('HomeScreen').getByRole('button', { name: 'Profile and settings' });
  await opener.click({ trial: true });
  const { x, y } = (await opener.boundingBox()) ?? { x: 0, y: 0 };
  // The clock stands still, or a slow machine would let the guard against double taps end by itself.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  for (const _time of ['first', 'second']) {
    await page.mouse.click(x + 9, y + 9);
    await expect(shown('Settings')).toBeVisible();
    await page.goBack();
    await expect(shown('HomeScreen')).toBeVisible();
  }
  await page.clock.resume();
});

test('the focus follows the user into a screen, a question and back', async ({ page, openAs, shown }) => {
  await openAs('organiser@quorvel.test');
  const opener = shown('HomeScreen').getByRole('button', { name: 'Profile and settings' });
  await opener.press('Enter');
  await expect(shown('Settings')).toBeFocused();

  const logOut = page.getByRole('button', { name: /^log ?out$/i });
  await logOut.press('Enter');
  await expect(page.getByRole('button', { name: 'Cancel' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(logOut).toBeFocused();

  await back(page);
  await expect(opener).toBeFocused();

  // The sheet's opener is hidden by the time the sheet has gone.
  await page.getByRole('button', { name: 'Create', exact: true }).press('Enter');
  await page.getByRole('dialog', { name: 'Create' }).getByRole('button', { name: /^Post/ }).press('Enter');
  await expect.poll(() => hasFocus(shown('CreatePost'))).toBe(true);
});

test('the offline curtain holds the focus and the Back button', async ({ page, context, openAs, shown, press }) => {
  await openAs('organiser@quorvel.test');
  await press('Profile and settings');
  await expect(page.getByText('Account settings')).toBeVisible();
  await context.setOffline(true);
  const retry = page.getByRole('dialog', { name: 'No Internet Connection' }).getByRole('button', { name: 'Retry' });
  await expect(retry).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(retry).toBeFocused();
  await back(page);
  await context.setOffline(false);
  await expect(retry).toHaveCount(0);
  await expect.poll(() => hasFocus(shown('Settings'))).toBe(true);
});

test('the announcement covers the tabs, and the keyboard reaches nothing under it', async ({
  page,
  openAs,
  shown,
  hooks,
}) => {
  (await hooks.world()).interests = [];
  await openAs('player@quorvel.test');
  await expect(shown('QuorvelExpanding').getByRole('button', { name: 'Next' })).toBeVisible();
  await expect(shown('QuorvelExpanding')).toBeFocused();
  await expect(page.getByRole('tab')).toHaveCount(0);
  await expect(page.getByRole('button')).toHaveCount(2);

  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Next' })).toBeFocused();
  await back(page);
  await expect(page.getByTestId('tab-Home')).toBeVisible();
});
