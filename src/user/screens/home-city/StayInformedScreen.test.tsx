// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { ORGANISER } from '@server/world/people';
import { act, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { action } from '@/foundation/store/actions';
import { open, openAppAs, press, resetTestData, sees, type } from '@/shell/testing/open-app';
import { GET_PROFILE_REQUEST } from '../../actions';
import { profileOf } from '../../selectors';

/**
 * Replaces Los Angeles by Austin in the selector and returns the store, with nothing saved yet.
 * Both tests begin from this unsaved choice.
 */
async function chooseAustin() {
  const { store } = await openAppAs('organiser');
  await open('StayInformed');
  await press(/^Los Angeles/);
  await type(/zip code/, 'Austin');
  await press(await sees(/^Austin/));
  // The selector has to be gone before the field is checked; its search input is what tells that
  // it is still open.
  await waitFor(() => expect(screen.queryByPlaceholderText(/zip code/)).toBeNull());
  screen.getByText('Austin, TX');
  return store;
}

beforeEach(resetTestData);

test('the chosen city becomes the home, under its short address', async () => {
  const store = await chooseAustin();
  await press('Finish');
  await waitFor(() => expect(profileOf(store.getState())?.locations).toMatchObject([{ address: 'Austin, TX' }]));
});

test('a home that has changed meanwhile replaces a choice that is not saved', async () => {
  const store = await chooseAustin();
  const organiser = (await testServer.world()).users.find(({ id }) => id === ORGANISER);
  // Changes the home on the server only. The app goes on showing Austin until the profile request
  // below brings the new address into the store.
  for (const home of organiser?.locations ?? []) home.address = 'Burbank, CA';
  act(() => void store.dispatch(action(GET_PROFILE_REQUEST)));
  await screen.findByRole('button', { name: /^Burbank/ });
});
