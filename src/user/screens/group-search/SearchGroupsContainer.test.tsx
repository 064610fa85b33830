// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { GroupService } from '@/groups/service';
import { firstDay, open, openAppAs, press, standsOn } from '@/shell/testing/open-app';

const type = async (value: string) =>
  fireEvent.change(await screen.findByPlaceholderText('Search your group or team'), { target: { value } });
const card = (name: string) => screen.findByRole('group', { name });

beforeEach(async () => {
  await firstDay();
  await openAppAs('organiser');
  await open('SearchGroups');
});

test('a group is found by its name and joined, and "Done" leads to the tabs', async () => {
  await type('futsal');
  const found = within(await card('Burbank Futsal Nights'));
  found.getByText(/^Burbank, California ∙ \d+ members$/);
  await press('Join');
  await found.findByText('Joined');
  await press('Done');
  await standsOn('HomeScreen');
});

test('a failed search is not taken for one without results', async () => {
  testServer.fail('searchString=curling');
  await type('curling');
  await screen.findByText('Try again');
  expect(screen.queryByText('No result found.')).toBeNull();

  await press('Try again');
  await screen.findByText('No result found.');
  await type('');
  await waitFor(() => expect(screen.queryByText('No result found.')).toBeNull());
});

test('the late answer to an older search is dropped, and an emptied field keeps the results', async () => {
  const older = await GroupService.getGroups({ searchString: 'arroyo' });
  let answerOlder = () => {};
  const getGroups = vi.spyOn(GroupService, 'getGroups').mockReturnValueOnce(
    new Promise((resolve) => {
      answerOlder = () => resolve(older);
    }),
  );
  onTestFinished(() => void vi.useRealTimers().restoreAllMocks());

  await type('arroyo');
  await waitFor(() => expect(getGroups).toHaveBeenCalled());
  await type('futsal');
  await card('Burbank Futsal Nights');
  await act(async () => answerOlder());
  expect(screen.queryByText('Arroyo Athletic')).toBeNull();

  const field = screen.getByPlaceholderText('Search your group or team');
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  fireEvent.change(field, { target: { value: '' } });
  await act(() => vi.advanceTimersByTimeAsync(1000));
  screen.getByText('Burbank Futsal Nights');
  expect(getGroups).toHaveBeenCalledTimes(2);
});
