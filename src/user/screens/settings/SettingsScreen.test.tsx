// @vitest-environment happy-dom
import { screen } from '@testing-library/react';
import { Linking } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { UPDATE_AVAILABLE } from '@/foundation/common/actions';
import { EUpdateAvailableState } from '@/foundation/enums';
import { action } from '@/foundation/store/actions';
import { open, openAppAs, press, resetTestData, sees } from '@/shell/testing/open-app';

beforeEach(resetTestData);
// Removes the spy on `openURL`, so that each test counts its own calls.
afterEach(() => void vi.restoreAllMocks());

/**
 * Puts the update state in the store before the settings open, and returns a spy that keeps any
 * link from really opening.
 */
async function openSettings(state: EUpdateAvailableState) {
  const { store } = await openAppAs('player');
  store.dispatch(action(UPDATE_AVAILABLE, { state, version: '5.4.0', info: 'Faster lists.\\nNew boards.' }));
  await open('Settings');
  return vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
}

test('nothing is said about updates while there is none', async () => {
  await openSettings(EUpdateAvailableState.None);
  expect(screen.queryByText(/QUORVEL V/)).toBeNull();
});

// The `\\n` in the test data is a backslash and an n, not a line break; the page has to turn it
// into an empty line between paragraphs.
test('what an upcoming release will bring is told in paragraphs', async () => {
  const opened = await openSettings(EUpdateAvailableState.Upcoming);
  await sees('New update will be available soon');
  await press(await sees('QUORVEL V 5.4.0'));
  expect(screen.getByText(/Faster lists/).textContent).toBe('Faster lists.\n\nNew boards.');
  // Pressing the notice of an upcoming release must not lead out of the app.
  expect(opened).not.toHaveBeenCalled();
});

test.each([EUpdateAvailableState.Available, EUpdateAvailableState.Force])(
  'update state %s leads to the store',
  async (state) => {
    const opened = await openSettings(state);
    await press(await sees('New update available'));
    // Checks that a link is opened once, not which one.
    expect(opened).toHaveBeenCalledTimes(1);
  },
);
