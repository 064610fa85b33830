// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { PLAYER } from '@server/world/people';
import { topic } from '@server/world/topics';
import { act, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { APP_FORCE_REFRESH_START } from '@/foundation/common/actions';
import { signInAs } from '@/foundation/http/testing/calls';
import { navigationRef } from '@/foundation/navigation/router';
import { getUserExpandedShown } from '@/foundation/storage/hints';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { action } from '@/foundation/store/actions';
import { isEnabled, open, openAppAs, press, resetTestData, standsOn } from '@/shell/testing/open-app';
import type { RunningApp } from '@/shell/testing/running-app';
import { GET_USER_TOPICS_SUCCESS } from '../../actions';
import { UserService } from '../../service';

// The player has chosen nothing yet.
beforeEach(async () => {
  // Leaves the player without topics, then clears the test server last, so that what this set-up
  // did there does not carry over into the test.
  await resetTestData();
  await signInAs('player');
  await UserService.updateUserTopics(PLAYER, []);
  testServer.clear();
});

/**
 * Topics are toggle buttons, so the pressed state tells which are selected. The names come in the
 * order of the screen.
 */
const selected = () => screen.queryAllByRole('button', { pressed: true }).map(({ textContent }) => textContent);
const showsSelected = (...names: string[]) => waitFor(() => expect(selected()).toEqual(names));
/** A save is over when the topics have been read back. */
const hasSaved = ({ store }: RunningApp, ...slugs: string[]) =>
  waitFor(() => expect(store.getState().entities.user.topics).toEqual(slugs.map(topic)));
/**
 * Puts topics into the store as if a read had just ended, without asking the server. Without slugs
 * it stores an empty list.
 */
const storeTopics = ({ store }: RunningApp, ...slugs: string[]) =>
  act(() => void store.dispatch(action(GET_USER_TOPICS_SUCCESS, { topics: slugs.map(topic) })));

async function openInSettings() {
  const app = await openAppAs('player');
  await open('Settings');
  await open('UserTopics');
  return app;
}

test('a sign-up that stopped at the topics goes on there, and needs one of them to reach the sports', async () => {
  await setCurrentSignupStage(SignupStage.Topics);
  // Some back ends leave the body of an empty list out.
  testServer.rewrite = (body) => (Array.isArray(body) && body.length === 0 ? undefined : body);
  const app = await openAppAs('player');
  // Nothing is stored, so this selection is the suggestion that the screen starts with.
  await showsSelected('Soccer');
  screen.getByText('Select at least 1 topic to get started');

  // Unselects the suggestion, which leaves the choice empty and makes "Next" refuse.
  await press('Soccer');
  await press('Next');
  await screen.findByText('Please select 1 or more topics and interests');
  await press('OK');
  // A refused choice does not reach the save, which is where the stage moves on to the sports.
  expect(await getCurrentSignupStage()).toBe('topics');

  await press('Running');
  await press('Trail runs');
  await press('Next');
  await standsOn('UserSports');
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ fromSignup: true });
  await hasSaved(app, 'running', 'trail-runs');
  expect(await getCurrentSignupStage()).toBe('sports');

  // The sports were opened on top of the topics, so going back shows the choice that was just
  // saved.
  await press('Back');
  await showsSelected('Running', 'Trail runs');
});

test('the announcement leads through topics and sports to the home page, and suggests soccer only where nothing is stored', async () => {
  // Tennis is stored among the topics and nothing among the sports, so soccer may be suggested
  // only on the second screen.
  await UserService.updateUserTopics(PLAYER, [topic('tennis').id]);
  await UserService.updateUserSports(PLAYER, []);
  const app = await openAppAs('player');
  await open('QuorvelExpanding');
  await press('Next');
  await showsSelected('Tennis');
  await press('Next');
  await screen.findByRole('checkbox', { name: 'Soccer', checked: true });
  await press('Done');
  await standsOn('HomeScreen');
  await hasSaved(app, 'tennis');
  await waitFor(() => expect(app.store.getState().entities.user.sports).toMatchObject([{ slug: 'soccer' }]));
  // The topics screen moves the stage on only if one is stored. Without that check, a user who
  // signed up long ago would be left in the middle of a sign-up.
  expect(await getCurrentSignupStage()).toBeNull();
});

test('the cross of the announcement keeps it from coming back', async () => {
  await openAppAs('player');
  await open('QuorvelExpanding');
  await press('Close');
  await standsOn('HomeScreen');
  expect(await getUserExpandedShown()).toBe('true');
});

test('a choice outlasts another read of the same stored topics, but not other topics that arrive late', async () => {
  const app = await openInSettings();
  await press('Tennis');
  await showsSelected('Soccer', 'Tennis');
  // The store held an empty list before and gets an empty list again. It is a new array with the
  // same content, so the unsaved Tennis stays.
  storeTopics(app);
  await showsSelected('Soccer', 'Tennis');
  // Cycling differs from what the choice was based on, so the unsaved choice gives way to it.
  storeTopics(app, 'cycling');
  await showsSelected('Cycling');
});

test('a failed save is told and keeps the choice, which no way out throws away without a question', async () => {
  const app = await openInSettings();
  await press('Tennis');
  testServer.fail(/^PUT .*\/topics/, 503);
  await press('Save');
  await screen.findByText(/The request cannot be completed/);
  await press('Ok');
  // The failed save has left Tennis unsaved, so going back raises the question. "Cancel" stays on
  // the screen with the choice intact for the second attempt.
  await press('Back');
  await screen.findByText('Discard this draft?');
  await press('Cancel');

  await press('Save');
  await standsOn('Settings');
  await hasSaved(app, 'soccer', 'tennis');
});

test('a save that ends after the user has left closes no other screen', async () => {
  // Filled in by the promise below, so that the test decides when the save ends.
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Only the first call hangs on the promise. The second save, sent through the store once the
  // first has ended, reaches the server, so the topics read back include soccer.
  const save = vi.spyOn(UserService, 'updateUserTopics').mockReturnValueOnce(answered);
  onTestFinished(() => save.mockRestore());
  const app = await openInSettings();
  // Saving is possible only after the topics have loaded, so the test waits for them.
  await showsSelected('Soccer');
  await press('Save');
  await press('Back');
  await standsOn('Settings');

  answer();
  await hasSaved(app, 'soccer');
  // If the finished save still went back, it would take the user out of the settings, which are
  // now on top.
  expect(navigationRef.getCurrentRoute()?.name).toBe('Settings');
});

/**
 * Opens another screen over the topics and closes it, so that the topics screen comes to the front
 * again.
 */
async function leaveAndReturn() {
  await open('TermsAndPrivacy');
  await press('Back');
}

// The four occasions on which the screen must load the list again without being opened anew.
test.each<[occasion: string, bringAbout: (app: RunningApp) => unknown]>([
  ['"Try again"', () => press('Try again')],
  ['the network', ({ store }) => act(() => void store.dispatch(action(APP_FORCE_REFRESH_START)))],
  ['a change of the stored topics', (app) => storeTopics(app, 'soccer')],
  ['the return to the screen', leaveAndReturn],
])('topics that could not be read come with %s', async (_, bringAbout) => {
  // This fails the list of all topics, not the user's own, so the stored choice is known while
  // there is nothing to show it in.
  testServer.fail('v5.4/topics');
  const app = await openInSettings();
  await screen.findByRole('button', { name: 'Try again' });
  await bringAbout(app);
  await showsSelected('Soccer');
});

test('stored topics that could not be read are not overwritten', async () => {
  await UserService.updateUserTopics(PLAYER, [topic('cycling').id]);
  testServer.fail(/^GET .*\/users\/\d+\/topics/);
  const app = await openInSettings();
  await screen.findByRole('button', { name: 'Try again' });
  expect(isEnabled('Save')).toBe(false);

  // Once the retry has brought cycling, pressing Tennis adds to it, and the save holds both.
  await press('Try again');
  await press('Tennis');
  await press('Save');
  await hasSaved(app, 'tennis', 'cycling');
});
