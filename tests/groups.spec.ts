/*
 * Three browser tests cover the Groups tab and the group home behind it: the order of the groups,
 * scrolling under fixed tabs, rights while viewing as a child, and pinning, hiding and sorting.
 * Special starting states are written into the server's world by change, before the openAs of the
 * user they concern, so the app's first read already sees them. linesOf turns the tab into a flat
 * list of headings and rows, so one comparison checks both order and grouping.
 */
import type { Locator } from '@playwright/test';
import { ARROYO, BURBANK_FUTSAL, EASTSIDE, EASTSIDE_U10, EASTSIDE_U12, KICKERS, RUNNERS } from '@server/world/groups';
import { memberIdOf, membershipOf, type StoredMembership } from '@server/world/members';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import type { World } from '@server/world/world';
import { EGroupPriority, ERole } from '@/foundation/enums';
import { expect, test } from './fixture';

/**
 * Edits the stored membership in place. If the user has no membership in the group, the changes go
 * to a throwaway object and nothing happens.
 */
function change(world: World, groupId: number, userId: number, changes: Partial<StoredMembership>) {
  Object.assign(membershipOf(world, groupId, memberIdOf(groupId, userId)) ?? {}, changes);
}

/** The headings and rows of the Groups tab, from top to bottom. */
const linesOf = (tab: Locator) =>
  tab
    .getByRole('heading', { name: /^(Pinned Group|Your Groups)$/ })
    .or(tab.getByRole('button', { name: /Kickers|Eastside|Runners|Arroyo|Futsal/ }));

test('the Groups tab lists the groups by their places, and leads to a home whose tabs stay on top', async ({
  page,
  openAs,
  shown,
  press,
  hooks,
}) => {
  const world = await hooks.world();
  change(world, RUNNERS, ORGANISER, { priority: EGroupPriority.Pinned });
  change(world, EASTSIDE_U12, ORGANISER, { priority: EGroupPriority.Hidden });
  change(world, EASTSIDE_U10, ORGANISER, { visitCount: 90 });
  change(world, KICKERS, ORGANISER, { visitCount: 50 });
  await openAs('organiser@quorvel.test');
  await page.getByTestId('tab-MyGroups').click();
  // The pinned group comes first under its own heading. The others follow by visits, 90 before 50,
  // and the hidden U12 is missing. An extra row would fail the test too, since the array has to
  // match in number and order.
  await expect(linesOf(shown('SelectGroupList'))).toHaveText([
    'Pinned Group',
    'Griffith Park Runners',
    'Your Groups',
    /^Eastside United U10/,
    'Silver Lake Sunday Kickers',
    'Eastside United',
  ]);

  const home = shown('GroupHome');
  // The hold has to be in place before the press that triggers the read, or the loading state
  // could be over before it is seen. The closing $ keeps it to the group itself and leaves out
  // addresses below it.
  const read = hooks.hold(new RegExp(`^GET .*/groups/${KICKERS}$`));
  await press('Silver Lake Sunday Kickers');
  await expect(home.getByRole('progressbar', { name: 'Loading the group' })).toBeVisible();
  read.release();
  await expect(home.getByRole('heading', { name: 'Silver Lake Sunday Kickers' })).toBeVisible();
  await expect(home.getByRole('img', { name: /^Rating \d\.\d/ })).toBeVisible();
  await expect(home.getByRole('button', { name: '14 Members' })).toBeVisible();
  const title = home.getByRole('button', { name: /^Page of/ });
  // The button is found by its accessible name, so it can be checked while its visible text is
  // still empty. The text appears once the header is scrolled away.
  await expect(title).toHaveText('');

  await home.getByRole('tab', { name: 'Events' }).click();
  await expect(home.getByText('You are going').first()).toBeVisible();
  await home.getByTestId('group-home-scroll').evaluate((list) => {
    list.scrollTop = 400;
  });
  await expect(title).toHaveText('Silver Lake Sunday Kickers');
  await expect(home.getByRole('button', { name: 'Go to Group Chat' })).not.toBeInViewport();
  await expect(home.getByRole('tab', { name: 'Board' })).toBeInViewport({ ratio: 1 });
  // Each newly chosen tab begins at its top.
  await home.getByTestId('group-home-scroll').evaluate((list) => {
    // From the very end, a scroll position carried over to Board would leave its first Like button
    // out of view.
    list.scrollTop = list.scrollHeight;
  });
  await home.getByRole('tab', { name: 'Board' }).click();
  await expect(home.getByRole('button', { name: /^Like/ }).first()).toBeInViewport();
  await home.getByRole('tab', { name: 'Activity' }).click();
  await expect(home.getByText('No Listings')).toBeVisible();
  // The top of a tab lies just below the tabs: the header with the chat button stays scrolled
  // away, even when the tab has nothing to list.
  await expect(home.getByRole('button', { name: 'Go to Group Chat' })).not.toBeInViewport();
});

test('an admin who looks at the group as her child has no rights in it', async ({
  page,
  openAs,
  shown,
  press,
  hooks,
}) => {
  change(await hooks.world(), EASTSIDE, PARENT, { roles: [ERole.Admin] });
  const sendEmail = shown('GroupHome').getByRole('button', { name: 'Send Email' });
  const viewAs = async (name: string) => {
    await page.getByRole('button', { name: /^View as/ }).click();
    await page.getByRole('radio', { name }).click();
    await press('Done');
  };
  // Stops short of a result, because the same two presses end in a refusal for the child and in
  // the choice of an event type for the admin.
  const createEvent = async () => {
    await press('Create');
    await page.getByRole('button', { name: /^Event Public/ }).click();
  };
  await openAs('parent@quorvel.test');
  await page.getByTestId('tab-MyGroups').click();
  await press('Eastside United');
  await expect(sendEmail).toBeVisible();

  await viewAs('Theo');
  await expect(sendEmail).toBeHidden();
  await createEvent();
  await page.getByRole('alertdialog', { name: 'No Authority' }).getByRole('button').click();

  await viewAs('Dana');
  await expect(sendEmail).toBeVisible();
  await createEvent();
  await expect(shown('ChooseEventType')).toBeVisible();
});

test('groups are pinned, hidden and ordered for good, but the last one cannot be hidden', async ({
  page,
  openAs,
  shown,
  press,
  hooks,
}) => {
  const lines = linesOf(shown('SelectGroupList'));
  const choose = async (group: string, entry: string) => {
    await press(group);
    await press(entry);
  };
  await openAs('organiser@quorvel.test');
  await page.getByTestId('tab-MyGroups').click();
  await press('Edit');
  await choose('Eastside United U12, Eastside United', 'Pin this group');
  await choose('Eastside United U10, Eastside United', 'Hide');
  await press('Sort');
  await page.getByRole('radio', { name: 'Groups A-Z' }).click();
  await press('Done');
  const arranged = [
    'Pinned Group',
    /^Eastside United U12/,
    'Your Groups',
    'Eastside United',
    'Griffith Park Runners',
    'Silver Lake Sunday Kickers',
  ];
  await expect(lines).toHaveText(arranged);
  // A fresh load drops what the page held in memory, so the arrangement can only come from what
  // was saved.
  await page.reload();
  await page.getByTestId('tab-MyGroups').click();
  await expect(lines).toHaveText(arranged);

  const world = await hooks.world();
  // With these two groups hidden, the player has one listed group left, which is the case where
  // Hide is refused.
  for (const groupId of [ARROYO, BURBANK_FUTSAL]) change(world, groupId, PLAYER, { priority: EGroupPriority.Hidden });
  await openAs('player@quorvel.test');
  await page.getByTestId('tab-MyGroups').click();
  await press('Edit');
  await choose('Silver Lake Sunday Kickers', 'Hide');
  await expect(page.getByText("You can't hide when you only have one Listed group.")).toBeVisible();
  await press('Ok');
  await press('Done');
  await expect(lines).toHaveText(['Your Groups', 'Silver Lake Sunday Kickers']);
});
