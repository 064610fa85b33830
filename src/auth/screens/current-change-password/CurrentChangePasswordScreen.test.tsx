// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { isEnabled, open, openAppAs, press, resetTestData, standsOn, type } from '@/shell/testing/open-app';

/**
 * The tests that cut, fail or lose the call and the one that counts it share this name, so they
 * all watch the same request.
 */
const CALL = 'setPassword';
const REFUSED = "The password you've entered is incorrect";

beforeEach(async () => {
  await resetTestData();
  await openAppAs('player');
  await open('Settings');
  await open('CurrentChangePassword');
  await screen.findByLabelText('New Password');
});

test('needs a good new password, twice, before it calls the server', async () => {
  await type('Confirm password', 'changed13');
  // The confirmation is already filled in, so only the new password can keep the button disabled:
  // the first has seven characters, the second no digit, the third no letter.
  for (const weak of ['chang12', 'changedd', '12345678']) {
    await type('New Password', weak);
    expect(isEnabled('Change')).toBe(false);
  }
  await type('New Password', 'changed12');
  await press('Change');
  screen.getByText('Passwords do not match');
  // An empty repetition takes the message away and disables the button, so the mismatch never
  // reaches the server.
  await type('Confirm password', '');
  expect(screen.queryByText('Passwords do not match')).toBeNull();
  expect(isEnabled('Change')).toBe(false);
  expect(testServer.calls(CALL)).toEqual([]);
});

test('a wrong password, or none, is told; the right one is replaced', async () => {
  await type('New Password', 'changed12');
  await type('Confirm password', 'changed12');
  await press('Change');
  await screen.findByText(REFUSED);
  // The first attempt left this field empty and got the same refusal as a wrong password. Typing
  // here takes the message away before anything is sent again.
  await type('Password', 'quorvel1');
  expect(screen.queryByText(REFUSED)).toBeNull();

  // The token that the app holds has run out in the meantime.
  await testServer.expireAccessTokens();
  // The password is right this time, so an expired token must not be told as a wrong one.
  await press('Change');
  await standsOn('AccountSetting');
});

test.each([
  ['does not arrive', () => testServer.cut(CALL), /The request cannot be completed/],
  ['meets a failing server', () => testServer.fail(CALL, 500), /The request cannot be completed/],
])('a change that %s does not blame the password', async (_, spoil, told) => {
  spoil();
  await type('Password', 'quorvel1');
  await type('New Password', 'changed12');
  await type('Confirm password', 'changed12');
  await press('Change');
  await screen.findByText(told);
  // The typed password is correct in both cases, so a message under its field would mislead the
  // user.
  expect(screen.queryByText(REFUSED)).toBeNull();
});

test('a change whose answer is lost is found by a log-in, and the session on the phone goes on', async () => {
  // Comparing ids shows both a session that was ended and one that was left behind by the extra
  // log-in.
  const sessions = async () => (await testServer.world()).sessions.map(({ id }) => id);
  const before = await sessions();
  testServer.loseAnswer(CALL);
  await type('Password', 'quorvel1');
  await type('New Password', 'changed12');
  await type('Confirm password', 'changed12');
  await press('Change');
  await standsOn('AccountSetting');
  expect(await sessions()).toEqual(before);
});
