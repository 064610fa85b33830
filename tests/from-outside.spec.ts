import { expect, test } from './fixture';

test('a push message about an event waits for the sign-in', async ({ page, hooks, shown, logIn }) => {
  const event = (await hooks.world()).events.at(-1);
  await page.goto('/');
  await expect(shown('IntroPage')).toBeVisible();
  await hooks.push(null, { notificationCode: '3110', metaData: JSON.stringify({ eventId: event?.id }) });
  await expect(shown('SignIn')).toBeVisible();
  await logIn('player@quorvel.test');
  await expect(shown('EventPage')).toBeVisible();
});

test('a link opens its event for those who are signed in', async ({ page, baseURL, hooks, shown, logIn, press }) => {
  const link = `${baseURL}/redirectapp/events/42`;
  await page.goto('/');
  await expect(shown('IntroPage')).toBeVisible();
  await hooks.openLink(link);
  await logIn('player@quorvel.test');
  await expect(shown('HomeScreen')).toBeVisible();

  await hooks.openLink(link);
  await expect(shown('EventPage')).toBeVisible();
  // The first one has opened nothing, not even below.
  await press('Close');
  await expect(shown('HomeScreen')).toBeVisible();

  await hooks.openLink(`${baseURL}/eastside-united`);
  await expect(shown('GroupPage')).toContainText('Eastside United');

  // A start that fails keeps the link for a reload.
  hooks.fail('/users/current', 503, '', 9);
  await page.goto('/silver-lake-sunday-kickers');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  hooks.clear();
  await page.reload();
  await expect(shown('GroupPage')).toContainText('Silver Lake Sunday Kickers');
  // A reload would open the page of its address once more.
  await expect(page).toHaveURL('/');
});
