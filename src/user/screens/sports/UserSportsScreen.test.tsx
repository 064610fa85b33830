// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { PLAYER } from '@server/world/people';
import { sport } from '@server/world/sports';
import { act, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BoardService } from '@/boards/service';
import { APP_FORCE_REFRESH_START } from '@/foundation/common/actions';
import { signInAs } from '@/foundation/http/testing/calls';
import { navigationRef } from '@/foundation/navigation/router';
import type { RouteName } from '@/foundation/navigation/routes';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { action } from '@/foundation/store/actions';
import { GroupService } from '@/groups/service';
import {
  control,
  isEnabled,
  open,
  openAppAs,
  pass,
  press,
  resetTestData,
  sees,
  standsOn,
  stopClock,
  type,
} from '@/shell/testing/open-app';
import type { RunningApp } from '@/shell/testing/running-app';
import { UserService } from '../../service';

// The player has chosen nothing yet.
beforeEach(async () => {
  // The server's data is reset before the player's sports are emptied. Clearing the test server
  // comes last, because emptying them is itself a PUT and one test expects to find no such call.
  await resetTestData();
  await signInAs('player');
  await UserService.updateUserSports(PLAYER, []);
  testServer.clear();
});
// Puts the real lookups back after the test that spies on them.
afterEach(() => void vi.restoreAllMocks());

/**
 * Names come in the order of the screen, not of the presses: pressing Tennis and then Baseball
 * gives Baseball, Tennis.
 */
const ticked = () => screen.queryAllByRole('checkbox', { checked: true }).map(({ textContent }) => textContent);
/**
 * Compares the whole list, so one tick too many fails as well as a missing one.
 */
const showsTicked = (...names: string[]) => waitFor(() => expect(ticked()).toEqual(names));
/** A save is over when the sports have been read back. */
const hasSaved = ({ store }: RunningApp, ...slugs: string[]) =>
  waitFor(() => expect(store.getState().entities.user.sports).toEqual(slugs.map(sport)));

/**
 * The stage has to be stored before the app opens, since that is what makes it start on the
 * sports.
 */
async function resumeSignup() {
  await setCurrentSignupStage(SignupStage.Sports);
  return openAppAs('player');
}

/**
 * Goes through the settings so that closing the screen after a save has a place to return to.
 */
async function openInSettings() {
  const app = await openAppAs('player');
  await open('Settings');
  await open('UserSports');
  return app;
}

/** Narrows the list to tennis, then brings the whole of it back. */
async function searchForTennisAndClear(meanwhile?: () => Promise<unknown>) {
  // Soccer must be gone before the test goes on, or the search might not have taken effect yet.
  // What is passed as `meanwhile` then runs on the narrowed list.
  await type('Search', 'tennis');
  await waitFor(() => {
    screen.getByRole('checkbox', { name: 'Tennis' });
    expect(screen.queryByRole('checkbox', { name: 'Soccer' })).toBeNull();
  });
  await meanwhile?.();
  await type('Search', '');
  await screen.findByRole('checkbox', { name: 'Soccer' });
}

/**
 * The distance in the pattern limits it to the lookups around the home, so other reads of groups
 * still get their answers.
 */
const GROUPS = /^GET .*\/groups\?.*distance=25/;
const BOARDS = /^GET .*\/boards\?.*distance=25/;
/**
 * Matches a list with at least one record that has a numeric id, so an empty list does not pass.
 */
const some = expect.arrayContaining([expect.objectContaining({ id: expect.any(Number) })]);

// Groups win over boards: boards alone lead to their own screen, and with neither the sign-up
// ends, which leaves no stage stored.
test.each<[found: string, failing: RegExp[], route: RouteName, params: object, stage: string | null]>([
  ['groups and boards', [], 'RecommendedGroups', { groups: some, boards: some }, 'groupSearch'],
  ['groups', [BOARDS], 'RecommendedGroups', { groups: some, boards: [] }, 'groupSearch'],
  ['boards', [GROUPS], 'SelectBoard', { boards: some }, 'board'],
  ['nothing', [GROUPS, BOARDS], 'HomeScreen', {}, null],
])('a sign-up that finds %s near home goes on accordingly', async (_, failing, route, params, stage) => {
  // The spies must be in place before the app opens, as the lookups begin when the sports screen
  // appears. They still call the real services.
  const lookups = [vi.spyOn(GroupService, 'getGroups'), vi.spyOn(BoardService, 'getBoards')];
  for (const call of failing) testServer.fail(call, 500, '', Infinity);
  const app = await resumeSignup();
  await showsTicked('Soccer');
  const near = { latitude: expect.any(Number), longitude: expect.any(Number), distance: 25 };
  // One call each shows that rendering again, as when soccer gets ticked, does not start the
  // lookups anew.
  expect(lookups.map(({ mock }) => mock.calls)).toEqual([[[near]], [[{ ...near, userId: PLAYER }]]]);
  // Nothing on the screen tells that the answers are there.
  await act(() => Promise.allSettled(lookups.map(({ mock }) => mock.results[0]?.value)));

  await press('Next');
  await standsOn(route);
  expect(navigationRef.getCurrentRoute()?.params ?? {}).toMatchObject(params);
  expect(await getCurrentSignupStage()).toBe(stage);
  // The sign-up does not wait for its save, so this may come true only after the next screen is
  // open.
  await hasSaved(app, 'soccer');
});

test('where nothing is near, a sign-up ends also if that comes as answers without a body', async () => {
  for (const call of [GROUPS, BOARDS]) testServer.answer(call, '', Infinity);
  await resumeSignup();
  await press('Next');
  await standsOn('HomeScreen');
});

test('a quick user on a slow line is still offered what is near', async () => {
  // Only the groups are held back. The boards may arrive, but the wait is for both lookups
  // together.
  const groups = testServer.hold(GROUPS);
  await resumeSignup();
  await press('Next');
  await standsOn('UserSports');
  expect(control('Next').getAttribute('aria-busy')).toBe('true');
  groups.release();
  await standsOn('RecommendedGroups');
});

test('a sign-up waits a few seconds for what is near and never for its save, but hears when that fails', async () => {
  // Neither lookup is ever released, so only the time limit can end the wait.
  testServer.hold(GROUPS);
  testServer.hold(BOARDS);
  testServer.fail(/^PUT .*\/sports/);
  await resumeSignup();
  await showsTicked('Soccer');
  // The clock stops before the press, so that the timer which the press starts runs on the test's
  // time.
  stopClock();
  await press('Next');
  // The limit is 5000 ms: after 4999 the user is still on the sports, and one more millisecond
  // moves on. The failed save is told in the meantime.
  await pass(4999);
  await sees(/Your sports and activities could not be saved/);
  await standsOn('UserSports');
  await pass(1);
  await standsOn('HomeScreen');
});

test('a sign-up that comes back to the sports finds those that it has chosen', async () => {
  await setCurrentSignupStage(SignupStage.Topics);
  const app = await openAppAs('player');
  await press('Next');
  // Soccer is already suggested, so this press unticks it and leaves Tennis as the only choice.
  await press('Soccer');
  await press('Tennis');
  // While this save hangs, the server cannot supply the new choice, so the ticks found on return
  // must come from what the screen put into the store.
  const save = testServer.hold(/^PUT .*\/sports/);
  await press('Next');
  await standsOn('RecommendedGroups');
  await press('Back');
  await press('Back');
  await press('Next');
  await showsTicked('Tennis');
  save.release();
  await hasSaved(app, 'tennis');
});

test('soccer is suggested once: unticked, it stays so after a search, and the choice is too small', async () => {
  await resumeSignup();
  await showsTicked('Soccer');
  await press('Soccer');
  await searchForTennisAndClear();
  // An emptied choice is an empty list, not a missing one, so it does not fall back to the
  // suggestion.
  expect(ticked()).toEqual([]);
  await press('Next');
  await screen.findByText('Please select 1 or more sports and activities');
  expect(testServer.calls(/^PUT .*\/sports/)).toEqual([]);
});

test('soccer does not push out what was ticked before the whole list came', async () => {
  testServer.fail('v5.6/sports');
  await resumeSignup();
  await screen.findByRole('button', { name: 'Try again' });
  // Tennis is ticked while the whole list is still missing. When the list comes and soccer is
  // found, there is already a choice, which takes precedence over the suggestion.
  await searchForTennisAndClear(() => press('Tennis'));
  expect(ticked()).toEqual(['Tennis']);
});

test('sports that could not be read come with the network', async () => {
  testServer.fail('v5.6/sports');
  const { store } = await resumeSignup();
  await screen.findByRole('button', { name: 'Try again' });
  act(() => void store.dispatch(action(APP_FORCE_REFRESH_START)));
  await showsTicked('Soccer');
});

test('in the settings nothing is suggested, and the ticks outlast a failed save', async () => {
  const app = await openInSettings();
  await press('Tennis');
  await press('Baseball');
  testServer.fail(/^PUT .*\/sports/);
  await press('Save');
  await screen.findByText(/The request cannot be completed/);
  await press('Ok');
  // The exact match also shows that soccer was not suggested here.
  await showsTicked('Baseball', 'Tennis');

  await press('Save');
  await standsOn('Settings');
  await hasSaved(app, 'baseball', 'tennis');
});

test('stored sports that could not be read are not overwritten', async () => {
  await UserService.updateUserSports(PLAYER, [sport('baseball').id]);
  testServer.fail(/^GET .*\/users\/\d+\/sports/);
  const app = await openInSettings();
  await screen.findByRole('button', { name: 'Try again' });
  // Saving now would replace the stored baseball with a choice made without knowing of it.
  expect(isEnabled('Save')).toBe(false);
  expect(screen.queryAllByRole('checkbox')).toEqual([]);

  await press('Try again');
  await press('Tennis');
  await press('Save');
  await hasSaved(app, 'baseball', 'tennis');
});

test('a save adds to the stored sports even when they could not be read after the last one', async () => {
  const app = await openInSettings();
  const save = async (name: string) => {
    await press(name);
    // The screen reads the stored sports just before it writes. Holding the write lets that read
    // succeed, so the failure set up afterwards hits only the read that follows the save.
    const write = testServer.hold(/^PUT .*\/sports/);
    await press('Save');
    await write.reached;
    testServer.fail(/^GET .*\/users\/\d+\/sports/);
    write.release();
    await standsOn('Settings');
  };
  await save('Tennis');
  await open('UserSports');
  await showsTicked('Tennis');
  // Another phone of the user adds one, too.
  await UserService.updateUserSports(PLAYER, [sport('tennis').id, sport('soccer').id]);
  // The screen knows of tennis and adds baseball, while the server holds tennis and soccer. The
  // merge keeps all three.
  await save('Baseball');
  await hasSaved(app, 'tennis', 'baseball', 'soccer');
  // The read after this save fails too, so the store shows only what the screen merged. Asking the
  // server proves that the three were really written.
  expect(await UserService.getUserSports(PLAYER)).toHaveLength(3);
});
