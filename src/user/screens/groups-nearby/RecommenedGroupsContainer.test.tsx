// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, cleanup, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { BoardService } from '@/boards/service';
import { EUserLocation } from '@/foundation/enums';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { getCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';
import { myGroupsOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { open, openAppAs, press, resetTestData, sees, standsOn, type } from '@/shell/testing/open-app';
import { dispatchPostProfileRequest } from '../../actions';

/**
 * Matches the group list only when it is asked for with this distance, so the search by name that
 * the first test makes itself is not counted.
 */
const NEARBY = /^GET .*v5\.8\/groups\?.*distance=25/;
/**
 * The accessible name holds the button's text and the group's name, so one lookup checks both the
 * state of the join and the card it belongs to.
 */
const button = (name: string) => screen.findByRole('button', { name });

beforeEach(resetTestData);

test('groups found before are shown without a call; another place asks for its own', async () => {
  await openAppAs('player');
  const { items: groups } = await GroupService.getGroups({ searchString: 'Futsal' });
  await open('RecommendedGroups', { groups });
  await screen.findByText('Burbank, CA');
  // The groups handed over in the route parameters have to fill the list without a request of the
  // screen's own.
  expect(testServer.calls(NEARBY)).toEqual([]);

  await press(/^Groups in/);
  await type(/zip code/, 'Austin');
  await press(await sees(/^Austin/));
  await screen.findByText('No groups in your area.');
  screen.getByText('Austin, TX, USA');
});

test('a list that cannot be read says so, and can be asked for again', async () => {
  await openAppAs('player');
  // Nothing clears this failure later in the test, so it has to be over by the time of the retry.
  testServer.fail(NEARBY);
  await open('RecommendedGroups', { groups: [] });
  await press('Try again');
  await button('Joined Burbank Futsal Nights');
});

test('a profile that is created but cannot be read leaves no endless loader', async () => {
  const { store } = await openAppAs('new');
  // The start has found no profile, and is over when it has asked for one.
  await press('Go');
  await standsOn('ConfirmInformation');
  // The infinite count keeps the profile unreadable until `testServer.clear()` below, however
  // often the app asks for it.
  testServer.fail(/^GET .*users\/current$/, 503, '', Number.POSITIVE_INFINITY);
  const home = { ...DEFAULT_PLACE_DATA, locationType: EUserLocation.LivesIn };
  const profile = { email: 'new@quorvel.test', firstName: 'Ada', lastName: 'Lane', locations: [home] };
  act(() => void store.dispatch(dispatchPostProfileRequest(profile)));
  await screen.findByText(REQUEST_FAILED_MESSAGE);

  testServer.clear();
  await press('Try again');
  await button('Join Burbank Futsal Nights');
});

test('each card tells what has come of its join, and a failed one can be repeated', async () => {
  const { store } = await openAppAs('organiser');
  await open('RecommendedGroups');
  // Since long before the app's start.
  await button('Joined Silver Lake Sunday Kickers');
  await press('Join Arroyo Athletic');
  await button('Pending Arroyo Athletic');

  // Makes the next join fail; the button must then offer "Join" again for the repeat below.
  testServer.fail(/^POST .*\/members$/);
  await press('Join Burbank Futsal Nights');
  // The next press counts as a repeat only once the failed join has left `pendingGroups`, so the
  // test waits for that list to empty.
  await waitFor(() => expect(store.getState().ui.group.pendingGroups).toEqual([]));
  // Holding the answer keeps the first request open, so the second tap lands while the join is
  // still running.
  const answer = testServer.holdAnswer(/^POST .*\/members$/);
  await press('Join Burbank Futsal Nights');
  // The second tap of a double tap.
  await press('Join Burbank Futsal Nights');
  answer.release();
  await button('Joined Burbank Futsal Nights');
  // The three calls are the one for Arroyo Athletic, the failed one for Burbank and its repeat. A
  // fourth would mean that the second tap had sent a request too.
  expect(testServer.calls(/^POST .*\/members$/)).toHaveLength(3);
});

test('a request to join from before a restart still waits', async () => {
  const before = await openAppAs('organiser');
  await open('RecommendedGroups');
  await press('Join Arroyo Athletic');
  await button('Pending Arroyo Athletic');
  // The first app is unmounted and stopped, but the test data is not reset. The second app can
  // therefore learn of the waiting request only from what outlived the first.
  cleanup();
  before.stop();

  await openAppAs('organiser');
  await open('RecommendedGroups');
  await button('Pending Arroyo Athletic');
});

test('"Next" hands the boards on, notes the step and reads the groups that were joined', async () => {
  const { store } = await openAppAs('organiser');
  // One known board is passed in, so that its card on the next screen shows that the parameter was
  // handed on.
  const boards = (await BoardService.getBoards({})).filter(({ title }) => title === 'San Diego');
  await open('RecommendedGroups', { boards });
  await press('Join Burbank Futsal Nights');
  await button('Joined Burbank Futsal Nights');

  await press('Next');
  await standsOn('SelectBoard');
  await button('Join San Diego');
  // The screen navigates without waiting for the stage to be stored, so the stored value has to be
  // polled.
  await waitFor(async () => expect(await getCurrentSignupStage()).toBe('board'));
  // The joined group gets into the user's own groups through the reload that "Next" starts, which
  // may end after the next screen is up.
  await waitFor(() => expect(myGroupsOf(store.getState())?.map(({ name }) => name)).toContain('Burbank Futsal Nights'));
});
