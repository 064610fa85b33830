// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { setInterests } from '@server/world/interests';
import { PLAYER } from '@server/world/people';
import { screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { open, openAppAs, press, resetTestData } from '@/shell/testing/open-app';

beforeEach(resetTestData);

/**
 * A block's name is its heading followed by its tags. The callers anchor their patterns at both
 * ends, so a missing or additional tag makes the lookup fail.
 */
const block = (name: RegExp) => screen.findByRole('button', { name });

async function openInterests() {
  await open('Settings');
  await press('Interests');
}

test('each block leads to its picker, which begins with what is stored, and shows what was saved there', async () => {
  await openAppAs('player');
  await openInterests();
  await press(/^Topics & Interests\s*Soccer\s*Pickup games\s*Futsal$/);
  // Futsal is among the stored topics, so this press takes it off, while the next one adds
  // Cycling.
  await press('Futsal');
  await press('Cycling');
  await press('Save');
  await block(/^Topics & Interests\s*Soccer\s*Pickup games\s*Cycling$/);

  await press(/^Favorite sports & activities\s*Soccer\s*Basketball$/);
  // Asking for a checked box proves that the picker began with the stored sport, before the press
  // clears it.
  await press(await screen.findByRole('checkbox', { name: 'Soccer', checked: true }));
  await press('Save');
  await block(/^Favorite sports & activities\s*Basketball$/);
});

test('a list is called empty only once it has been read', async () => {
  await openAppAs('player');
  // Both lists are empty on the server but only the reading of the sports fails, so one block
  // shows its empty text and the other the notice.
  setInterests(await testServer.world(), PLAYER, { topics: [], sports: [] });
  testServer.fail(/^GET .*users.*sports/);
  await openInterests();
  await screen.findByText('No Interests');
  await screen.findByText('The list could not be loaded.');
  expect(screen.queryByText('No Favorite sports & activities.')).toBeNull();

  await press('Try again');
  // Straight after the press the second read has no answer yet, so the empty text must still be
  // absent; it may appear only with the answer.
  expect(screen.queryByText('No Favorite sports & activities.')).toBeNull();
  await screen.findByText('No Favorite sports & activities.');
});
