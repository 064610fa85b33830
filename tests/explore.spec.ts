/*
 * Covers how somebody finds a group or starts one. The first test strips a user of groups and
 * answers, then searches another city with filters and asks to join there. The second walks
 * through the creation of a group and is held up once by a description that is too short.
 */
import { PARENT } from '@server/world/people';
import { expect, test } from './fixture';
import { beginGroup } from './group-steps';

test('a user without events explores another city, and asks to join a private group there', async ({
  page,
  openAs,
  shown,
  press,
  hooks,
}) => {
  const world = await hooks.world();
  // A user can have several member records, so all their ids are collected and the memberships of
  // each removed. Without groups or answers, the home screen offers what is nearby.
  const ownIds = world.members.filter(({ userId }) => userId === PARENT).map(({ id }) => id);
  world.memberships = world.memberships.filter(({ memberId }) => !ownIds.includes(memberId));
  world.rsvps = [];
  const explore = shown('Explore');

  await openAs('parent@quorvel.test');
  await expect(page.getByRole('heading', { name: 'Happening near you' })).toBeVisible();
  await press('See more');
  await expect(explore.getByText('Finishing clinic').first()).toBeVisible();

  await explore.getByRole('button', { name: /^Location/ }).click();
  await page.getByRole('textbox').fill('Pasadena');
  await page
    .getByRole('button', { name: /^Pasadena/ })
    .first()
    .click();
  await press('All Ages');
  await press('Adult');
  await press('10 miles');
  await press('Apply');
  await expect(explore.getByRole('button', { name: 'Location, Pasadena' })).toBeVisible();
  await expect(explore.getByText('Age ・ Adult')).toBeVisible();
  await expect(explore.getByText('Distance ・ 10 miles')).toBeVisible();
  // Waits for the results of the new city. Checked earlier, the absence of "Finishing clinic"
  // could be that of a list still loading.
  await expect(explore.getByText(/ going/).first()).toBeVisible();
  await expect(explore.getByText('Finishing clinic')).toHaveCount(0);

  await explore.getByRole('tab', { name: 'Groups' }).click();
  // The filters chosen for events have to hold on the other tab too, and reach the server in
  // exactly one request for groups.
  await expect(explore.getByText('Distance ・ 10 miles')).toBeVisible();
  await expect(explore.getByText('Arroyo Athletic')).toBeVisible();
  expect(hooks.calls(/\/groups\?.*distance=10/)).toHaveLength(1);

  await press('Arroyo Athletic');
  const group = shown('GroupPage');
  // A list demands exactly these headings in this order, so any further section shown to an
  // outsider would fail it.
  await expect(group.getByRole('heading')).toHaveText([
    'Arroyo Athletic',
    'About us',
    'This group is private',
    'Reviews (1)',
  ]);
  await press('Join this group');
  await expect(page.getByText('You have requested to join Arroyo Athletic')).toBeVisible();
  await press('Ok');
  await expect(group.getByRole('button', { name: 'Pending' })).toBeVisible();
});

test('a user creates a group in five steps, once its description is long enough', async ({ person, hooks }) => {
  const { page, openAs, shown, press, field } = person;
  await openAs('player@quorvel.test');
  await beginGroup(person);
  await expect(field('Group Name*')).toHaveValue('Los Angeles Soccer Team');
  await press('Next');

  // 5 characters, fewer than the 20 that are needed. The later text has 25.
  await field('Description*').fill('Hello');
  await press('Next');
  await expect(page.getByText(/Description legnth fewer 20\./)).toBeVisible();
  await press('Ok');
  // The refusal must not lose what was typed.
  await expect(field('Description*')).toHaveValue('Hello');
  await field('Description*').fill('We play on Friday nights.');
  await press('Next');

  await expect(page.getByText(/^Congratulations on starting a group/)).toBeVisible();
  await press('Not Now');
  await expect(shown('GroupHome').getByText('Los Angeles Soccer Team').first()).toBeVisible();
  expect((await hooks.world()).groups.at(-1)?.photo).toBeDefined();
});
