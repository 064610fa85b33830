/*
 * One browser test replaces the server's events with two coming ones and a past one, then checks
 * Home under both filters and the way from it to the profile.
 */
import { expect, test } from './fixture';

test('Home lists the events by month, also past ones, and leads to the settings', async ({
  page,
  openAs,
  shown,
  press,
  hooks,
}) => {
  const world = await hooks.world();
  const pickups = world.events.filter(({ groupId }) => groupId === world.groups[0]?.id);
  // Copies of existing events get fixed days, two far ahead and one behind. Were there fewer than
  // three events to copy, the later days would drop out through the empty array.
  world.events = ['2090-03-12', '2090-04-02', '2020-11-08'].flatMap((day, index) => {
    const event = pickups[index];
    const times = { onStart: `${day}T18:00:00`, onEnd: `${day}T20:00:00` };
    return event ? [{ ...event, schedule: { ...event.schedule, ...times } }] : [];
  });
  const home = shown('HomeScreen');
  const shareButtons = home.getByRole('button', { name: /^Share / });

  await openAs('organiser@quorvel.test');
  await expect(home.getByRole('heading')).toHaveText(['Home', 'March 2090', 'April 2090']);
  await expect(shareButtons).toHaveCount(2);

  // The tip of the first visits covers nothing.
  await expect(home.getByText(/^Note: To create events/)).toBeVisible();
  for (const name of ['Training', 'Posts', 'Events']) await home.getByRole('tab', { name }).click();
  await press('Upcoming');
  await page.getByRole('radio', { name: 'Past' }).click();
  await expect(home.getByRole('heading')).toHaveText(['Home', 'November 2020']);
  await expect(shareButtons).toHaveCount(0);

  await press('Profile and settings');
  await expect(page.getByText('Maya Torres', { exact: true })).toBeVisible();
});
