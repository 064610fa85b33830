// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { BoardService } from '@/boards/service';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { open, openAppAs, press, resetTestData, standsOn } from '@/shell/testing/open-app';

const NEARBY = /^GET .*\/boards\?.*distance=25/;
const JOIN = /^POST .*\/boards$/;
const button = (name: string) => screen.findByRole('button', { name });
const popup = () => screen.queryByText('Joined', { ignore: 'button *' });

beforeEach(resetTestData);

test('boards found before are shown without a call, and a join reads those near home', async () => {
  await openAppAs('player');
  await open('SelectBoard', { boards: await BoardService.getBoards({}) });
  await button('Join San Diego');
  expect(testServer.calls(NEARBY)).toEqual([]);

  await press('Join Long Beach');
  await waitFor(() => expect(popup()).not.toBeNull());
  await button('Joined Long Beach');
  expect(screen.queryByText('San Diego')).toBeNull();
  await waitFor(() => expect(popup()).toBeNull());
});

test.each([
  ['fails', () => testServer.fail(JOIN)],
  ['is answered with nothing', () => testServer.answer(JOIN, null)],
])('a join that %s is not passed off as done', async (_how, disturb) => {
  await openAppAs('player');
  await open('SelectBoard');
  disturb();
  await press('Join Long Beach');
  const join = screen.getByRole('button', { name: 'Join Long Beach' });
  expect(join.getAttribute('aria-busy')).toBe('true');
  await waitFor(() => expect(join.textContent).toBe('Join'));
  expect(popup()).toBeNull();
});

test('a second press while a join is under way sends nothing', async () => {
  await openAppAs('player');
  await open('SelectBoard');
  const joining = testServer.hold(JOIN);
  await press('Join Long Beach');
  await press('Join Long Beach');
  joining.release();
  await button('Joined Long Beach');
  expect(testServer.calls(JOIN)).toHaveLength(1);
});

test('a failed request does not look like an empty area; in an empty one "Go home" ends the sign-up', async () => {
  await setCurrentSignupStage(SignupStage.Board);
  testServer.fail(NEARBY);
  await openAppAs('player');
  await button('Try again');
  expect(screen.queryByText('No community channels in this area.')).toBeNull();

  testServer.answer(NEARBY, []);
  await press('Try again');
  await press('Go home');
  await standsOn('HomeScreen');
  expect(await getCurrentSignupStage()).toBeNull();
});

test('"Done" leads to the tabs also where the list was opened above them, and Groups lists what was joined', async () => {
  await openAppAs('player');
  await open('SelectBoard');
  await press('Join Long Beach');
  await press('Done');
  await standsOn('HomeScreen');
  await press(screen.getByTestId('tab-MyGroups'));
  await button('Long Beach');
});
