/*
 * Checks how the app starts in the browser with no session, a valid one, an expired token and an
 * ended session, and how it bears a lost network or a script that fails to load. `shown` tells
 * which screen is up, while `hooks` changes the server's behaviour and gives the calls that were
 * made.
 */
import { expect, test } from './fixture';

test('a signed-out person sees the intro', async ({ page, shown }) => {
  await page.goto('/');
  await expect(shown('IntroPage')).toBeVisible();
});

test('a signed-in person stands on Home, between five tabs', async ({ page, openAs, shown }) => {
  await openAs('organiser@quorvel.test');
  await expect(shown('HomeScreen')).toBeVisible();
  await expect(page.getByTestId('tab-Notification')).toContainText('3');
  for (const tab of ['Explore', 'MyGroups', 'Notification', 'Chat']) await page.getByTestId(`tab-${tab}`).click();
  await expect(shown('InBox')).toBeVisible();
});

test('an access token that ran out is refreshed once, before the profile is read', async ({ openAs, shown, hooks }) => {
  await openAs('player@quorvel.test', { expired: true });
  await expect(shown('HomeScreen')).toBeVisible();
  const calls = hooks.calls(/connect\/token|users\/current/).map(({ path }) => path);
  // The whole list is compared in order, so a second refresh fails the test, as does a profile
  // read before the new token.
  expect(calls).toEqual(['/identity-server/connect/token', '/api/v5.4/users/current']);
});

test('somebody whose session was ended elsewhere starts signed out, and is told why', async ({
  page,
  openAs,
  shown,
  hooks,
}) => {
  await openAs('player@quorvel.test');
  await expect(shown('HomeScreen')).toBeVisible();
  await hooks.expireAccessTokens();
  // Refusing the access token alone would not end the session, since the app would refresh it as
  // in the test above.
  await hooks.refuseRefreshTokens();
  await page.reload();
  await expect(shown('IntroPage')).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'You have been logged out' })).toBeVisible();
});

test('a lost network covers the app until it is back, and the data is read anew', async ({
  page,
  openAs,
  shown,
  hooks,
}) => {
  await openAs('player@quorvel.test');
  await expect(shown('HomeScreen')).toBeVisible();
  const curtain = page.getByTestId('network-curtain');

  await page.context().setOffline(true);
  await expect(curtain).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  // Retrying while still offline must not lift the curtain.
  await expect(curtain).toBeVisible();

  // Drops the calls made at the start, so that the count below holds only those after the return.
  // Clearing later could lose the very call that is awaited.
  hooks.clear();
  await page.context().setOffline(false);
  await expect(curtain).toBeHidden();
  await expect.poll(() => hooks.calls('/users/current').length).toBe(1);
  await expect(shown('HomeScreen')).toBeVisible();
});

const MOST_KB_AT_START = 400;

test('the code that is loaded before the first screen stays small', async ({ page, shown }) => {
  await page.goto('/');
  await expect(shown('IntroPage')).toBeVisible();
  // Adds up the page itself and its scripts and styles. `encodedBodySize` is the size before
  // decompression, so the limit applies to what is transferred.
  const sizes = await page.evaluate(() =>
    (performance.getEntries() as PerformanceResourceTiming[])
      .filter(({ entryType, name }) => entryType === 'navigation' || /\.(js|css)$/.test(name))
      .map(({ encodedBodySize }) => encodedBodySize),
  );
  expect(sizes.length).toBeGreaterThan(1);
  // Browsers report 0 for a file of another origin that doesn't share its timing, which would make
  // the sum too small.
  expect(sizes).not.toContain(0);
  // Above it, look for what a `routes.tsx`, a flow or the shell imports although only a screen needs it.
  expect(sizes.reduce((sum, size) => sum + size) / 1024).toBeLessThan(MOST_KB_AT_START);
});

test('a screen opens at the second try when the code that screens share did not arrive', async ({
  page,
  shown,
  press,
  field,
}) => {
  // Only the first matching request is aborted, so `Try again` gets the code.
  await page.route(/__common/, (route) => route.abort(), { times: 1 });
  await page.goto('/');
  await expect(shown('IntroPage')).toBeVisible();
  await press('Login');
  await press('Try again');
  await expect(field('Password')).toBeVisible();
});
