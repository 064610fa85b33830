/*
 * Follows a newcomer through the intro slides, then from the sign-up by e-mail through topics,
 * sports, groups and boards to Home. The second test reloads the page at each step after the
 * sign-up, and ends by looking for the early choices in the profile.
 */
import { expect, test } from './fixture';

test('four slides present the app, and the cross of the choice leads back to them', async ({ page, press }) => {
  await page.goto('/');
  for (const [index, title] of [
    'Join a Group or Team',
    'Browse Activities in One Place',
    'Play and Learn',
    'Start a Group',
  ].entries()) {
    const slide = page.getByText(title, { exact: true });
    await slide.scrollIntoViewIfNeeded();
    await expect(slide).toBeInViewport();
    // The index starts at 0 and the label at 1, so the first slide expects `Page 1 of 4`.
    await expect(page.getByLabel(`Page ${index + 1} of 4`)).toBeVisible();
  }
  await press('Sign up');
  await expect(page.getByText('Join QUORVEL Now')).toBeVisible();
  await press('Close');
  await expect(page.getByLabel('Page 4 of 4')).toBeVisible();
});

test('a new user walks from the sign-up to Home, and comes back to each step after closing the app', async ({
  page,
  hooks,
  field,
  press,
  shown,
}) => {
  const { groups } = await hooks.world();
  for (const sample of groups.filter(({ name }) => name === 'Burbank Futsal Nights'))
    for (let id = 9001; id <= 9030; id++) groups.push({ ...sample, id, slug: `team-${id}`, name: `Team ${id}` });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  // Waits for the screen before reloading, since a reload during the change could bring back the
  // step before.
  const standsAgainOn = async (route: string) => {
    await expect(shown(route)).toBeVisible();
    await page.reload();
    await expect(shown(route)).toBeVisible();
  };
  await page.goto('/');
  await press('Sign up');
  await press('Sign up with Email');
  await field('First Name').fill('Ana');
  await field('Last Name').fill('Lane');
  await field('Email Address').fill('ana.lane@mail.test');
  await field('Password').fill('quorvel1');
  await expect(page.getByText('Los Angeles, CA, USA')).toBeVisible();
  await press('Sign up');

  await standsAgainOn('UserTopics');
  // Soccer is already on before the test chooses anything here.
  await expect(button('Soccer')).toHaveAttribute('aria-pressed', 'true');
  await press('Pickup games');
  await press('Next');

  await standsAgainOn('UserSports');
  await expect(page.getByRole('checkbox', { name: 'Soccer', exact: true })).toBeChecked();
  await press('Next');

  const lastGroup = shown('RecommendedGroups')
    .getByRole('button', { name: /^Join / })
    .last();
  const scrollOn = async () => {
    await lastGroup.scrollIntoViewIfNeeded();
    return lastGroup.getAttribute('aria-label');
  };
  // Each try scrolls to the last button drawn so far and returns its label. `last()` is looked up
  // anew each time, so the tries go on as the list grows, until its final group is there.
  await expect.poll(scrollOn).toBe('Join Ocean Park Volleyball');
  await standsAgainOn('RecommendedGroups');
  await expect(button('Join Silver Lake Sunday Kickers')).toBeVisible();
  await press('Next');

  await standsAgainOn('SelectBoard');
  await press('Join Pasadena');
  await expect(button('Joined Pasadena')).toBeVisible();
  await press('Done');

  await standsAgainOn('HomeScreen');
  await press('Profile and settings');
  await press('Interests');
  for (const chosen of ['Soccer', 'Pickup games']) {
    // The same word may stand more than once, and Playwright refuses an expectation on several
    // matches, hence `first()`.
    await expect(shown('PlayerBio').getByText(chosen, { exact: true }).first()).toBeVisible();
  }
});
