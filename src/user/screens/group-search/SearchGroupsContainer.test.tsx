// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { screen, within } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { open, openAppAs, press, resetTestData, sees, seesNo, standsOn, type } from '@/shell/testing/open-app';

const search = (text: string) => type('Search your group or team', text);

beforeEach(async () => {
  await resetTestData();
  await openAppAs('organiser');
  await open('SearchGroups');
});

test('a group is found by its name and joined, and "Done" leads to the tabs', async () => {
  await search('futsal');
  const card = await screen.findByRole('group', { name: 'Burbank Futsal Nights' });
  within(card).getByText(/^Burbank, California ∙ \d+ members$/);
  await press('Join Burbank Futsal Nights');
  await within(card).findByText('Joined');
  await press('Done');
  await standsOn('HomeScreen');
});

test('a failed search is not taken for one without results', async () => {
  testServer.fail('searchString=curling');
  await search('curling');
  await sees('Try again');
  await seesNo('No result found.');

  await press('Try again');
  await sees('No result found.');
  await search('');
  await seesNo('No result found.');
});

test('the late answer to an older search is dropped, and an emptied field keeps the results', async () => {
  testServer.clear();
  const older = testServer.holdAnswer('searchString=arroyo');
  await search('arroyo');
  await older.reached;
  await search('futsal');
  await sees('Burbank Futsal Nights');
  older.release();
  await seesNo('Arroyo Athletic');

  await search('');
  await sees('Burbank Futsal Nights');
  expect(testServer.calls(/^GET .*\/groups/)).toHaveLength(2);
});
