// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { ARROYO } from '@server/world/groups';
import { cleanup, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { EMemberStatus } from '@/foundation/enums';
import { jumpTo } from '@/foundation/navigation/service';
import { allHeard } from '@/foundation/testing/under-way';
import {
  back,
  control,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '@/shell/testing/open-app';

const search = (text: string) => type('Search for groups, teams or clubs', text);

/**
 * Looks for the tab within the explore screen, so that an equal label elsewhere in the app is not
 * pressed. The app is returned for a test that has to stop it.
 */
async function explore(as: string, tab: string) {
  const app = await openAppAs(as);
  await open('Explore');
  await press(tab, screen.getByTestId('screen-Explore'));
  return app;
}

beforeEach(resetTestData);

test('the late answer to an older filter is dropped', async () => {
  await explore('player', 'Groups');
  // Holds back the answer for Adult only, so the later request for Youth can overtake it.
  const older = testServer.holdAnswer('ageGroup=Adult');
  await press('All Ages');
  await press('Adult');
  await press('Apply');
  // The older request must have reached the server before the filter changes again, or there would
  // be no late answer to drop.
  await older.reached;
  await seesNo('Eastside United');

  await press('Age ・ Adult');
  await press('Youth');
  await press('Apply');
  await sees('Eastside United');
  // The answer for Adult arrives only now, with the Youth groups already on screen. If the list
  // took it, Griffith Park Runners would appear.
  older.release();
  await seesNo('Griffith Park Runners');
});

test('chosen sports are asked for once, though they come with a return to the screen', async () => {
  await explore('player', 'Groups');
  await press('All Sports');
  await press('Soccer');
  await press('Apply');
  await standsOn('Explore');
  await sees('Eastside United');
  // Lets the requests under way finish, so that a second one caused by the return would be counted
  // too.
  await allHeard();
  expect(testServer.calls(/^GET .*\/groups\?.*sports/i)).toHaveLength(1);
  // The events list is hidden behind the Groups tab but follows the sports as well, so it also
  // asks exactly once.
  expect(testServer.calls(/^GET .*\/events\?.*sports/i)).toHaveLength(1);
});

test('"Filter List" leads to the filter of another tab, and a jump to the tab it names', async () => {
  await explore('player', 'Events');
  await press('Filter');
  await press('Coaches');
  await press('3-5 years old');
  await press('Apply');
  await sees('Age ・ 3-5 years old');
  // The sports chip exists on Events and Groups only, so its absence shows that the picker has
  // switched the tab.
  await seesNo('All Sports');

  jumpTo('Explore', 'Explore', { activeTab: 'events' });
  await sees('All Sports');
  await press('Community', screen.getByTestId('screen-Explore'));
  await seesNo('All Sports');
  // Asks for the same tab as the jump before. This works because the screen clears the parameter
  // after taking it over.
  jumpTo('Explore', 'Explore', { activeTab: 'events' });
  await sees('All Sports');
  jumpTo('Explore', 'Explore', { activeTab: 'community' });
  // Community has no filter chips, so a missing distance chip shows that its tab is active.
  await seesNo(/^Distance/);
  expect(control('Community').getAttribute('aria-selected')).toBe('true');
});

test('the events of a new filter are asked for with the total of the last reply', async () => {
  // An empty first page with a total of 7 makes the number easy to recognise in the request that
  // follows.
  testServer.answer(/\/events\?eventTypes/, { items: [], metaData: { totalItemCount: 7 } });
  await explore('player', 'Events');
  await press(/^Distance/);
  await press('10 miles');
  await press('Apply');
  await sees('Distance ・ 10 miles');
  // Reads recordCount from each request in the order of sending. The first has none, so match
  // returns null and the entry becomes undefined.
  const totals = testServer.calls(/\/events\?eventTypes/).map(({ path }) => path.match(/recordCount=(\d+)/)?.[1]);
  expect(totals).toEqual([undefined, '7']);
});

// Each row gives the tab, a record that it shows, the collection of the test world that holds the
// record, and the field to rename.
test.each([
  ['Groups', 'Silver Lake Sunday Kickers', 'groups', 'name'],
  ['Training', 'One-on-one with Marcus', 'listings', 'title'],
] as const)('back from another screen, %s shows what has changed meanwhile', async (tab, before, records, name) => {
  await explore('player', tab);
  await sees(before);
  await open('Search');
  // The record is changed on the server's side only, so the new name can reach the screen just by
  // a new read after the return.
  const changed = (await testServer.world())[records].find((one) => Reflect.get(one, name) === before);
  Object.assign(changed ?? {}, { [name]: 'New name' });
  await back();
  await sees('New name');
});

test.each([
  ['Join', 'turned down'],
  ['Visit', 'granted'],
])('back from another screen, the card says "%s" once the request to join was %s', async (button, outcome) => {
  await explore('organiser', 'Groups');
  await press('Join Arroyo Athletic');
  await sees('Pending');
  await open('Search');
  const world = await testServer.world();
  // The last membership of the group is the one that the press on "Join" has just added.
  const request = world.memberships.findLast(({ groupId }) => groupId === ARROYO);
  // Granting changes the request in place, while turning it down removes it. The first must lead
  // to "Visit", the second back to "Join".
  if (outcome === 'granted') Object.assign(request ?? {}, { status: EMemberStatus.Enabled });
  else world.memberships = world.memberships.filter((one) => one !== request);
  await back();
  await allHeard();
  expect(control(`${button} Arroyo Athletic`)).toBeTruthy();
});

test.each([
  ['Pending', 'waits'],
  ['Join', 'was turned down meanwhile'],
])('after a restart, the card says "%s" while a request from before %s', async (button, outcome) => {
  const before = await explore('organiser', 'Groups');
  await press('Join Arroyo Athletic');
  await sees('Pending');
  // The first app is unmounted and stopped before the next start, so the buttons found afterwards
  // belong to the second one.
  cleanup();
  before.stop();

  const world = await testServer.world();
  // In the case "waits" the request stays on the server, and the restarted app has to learn of it
  // from there.
  if (outcome !== 'waits') world.memberships = world.memberships.filter(({ groupId }) => groupId !== ARROYO);
  await explore('organiser', 'Groups');
  await allHeard();
  expect(control(`${button} Arroyo Athletic`)).toBeTruthy();
});

test('a join that fails says so, and can be tried again', async () => {
  await explore('player', 'Groups');
  // The failure is used up by the first press, so the second one below goes through.
  testServer.fail(/^POST .*\/members/);
  await press('Join Eastside United');
  await sees(/^This request cannot be completed/);
  await press('Ok');
  await press('Join Eastside United');
  await sees('Joined');
});

test('a community that could not be joined says so', async () => {
  await explore('player', 'Community');
  testServer.fail(/^POST .*\/boards/);
  await press(screen.getAllByRole('button', { name: /^Join/ })[0] as HTMLElement);
  await sees(/cannot be completed/);
  // A failed join must not leave the community marked as joined.
  await seesNo('Joined');
});

test('a community that is joined right after another gets its own popup', async () => {
  await explore('player', 'Community');
  const [first, second] = await screen.findAllByRole('button', { name: /^Join/ });
  // Collected as they appear: a popup removes itself after a moment.
  const popups = new Set<HTMLElement>();
  // The set holds elements and not texts: both popups read "Joined", so the second join counts
  // only if it brings a new element.
  const observer = new MutationObserver(() => {
    for (const popup of screen.queryAllByText('Joined')) popups.add(popup);
  });
  observer.observe(document.body, { childList: true, subtree: true });
  await press(first as HTMLElement);
  // Waits for the first popup before the second press, so that each count belongs to one join.
  await waitFor(() => expect(popups.size).toBe(1));
  await press(second as HTMLElement);
  await waitFor(() => expect(popups.size).toBe(2));
  observer.disconnect();
});

test('"Create" takes an admin to the choice of a group', async () => {
  await explore('organiser', 'Training');
  await press('Create');
  await seesNo(/^Only group admins/);
  // The parameter names the step that follows the choice of a group.
  expect(await standsOn('ChooseGroup')).toMatchObject({ navigateTo: 'CreateTrainingStep1' });
  await back();
  await press('Community');
  await press('Create');
  await standsOn('RequestBoard');
});

test('"Create" offers everybody else a group of their own', async () => {
  await explore('player', 'Events');
  await press('Create');
  // The player manages no group, so "Create" asks first instead of opening the choice of a group.
  await sees('Only group admins can create events. Do you want to create a group?');
  await press('Create Group');
  await standsOn('CreateGroupStepOne');
});

test('the search tells a failure from an empty result, and an emptied field shows neither', async () => {
  await openAppAs('player');
  await open('Search');
  // Only the search for "curling" fails. "Try again" repeats it and gets an empty result, which
  // has to read differently from the failure.
  testServer.fail('searchString=curling');
  await search('curling');
  await press('Try again');
  await sees('No results found');
  await search('');
  await seesNo('No results found');
  // The emptied field must not leave a spinner behind either.
  expect(screen.queryByRole('progressbar')).toBeNull();

  await search('runners');
  await press('Join Griffith Park Runners');
  await sees('You are now a member of Griffith Park Runners');
});
