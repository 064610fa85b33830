// @vitest-environment happy-dom
import { screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { isEnabled, open, openAppAs, press, resetTestData, sees, type } from '@/shell/testing/open-app';
import { SetPassword } from '../../actions';

beforeEach(resetTestData);

test('sends a good password that was typed twice', async () => {
  const { sent } = await openAppAs('player');
  await open('Settings');
  await open('SetPassword');
  // `queryByText` gives null for a missing text where `getByText` would throw, so absence can be
  // checked too.
  const isMismatchShown = () => screen.queryByText('Passwords do not match') !== null;
  // An empty field keeps the button off without a complaint. The pair "changedd" matches and is
  // still refused, so equality alone is not enough.
  for (const [password, repeated, isReady, isMismatch] of [
    ['changed12', '', false, false],
    ['', 'changed12', false, false],
    ['changedd', 'changedd', false, false],
    ['changed12', 'changed1', false, true],
    ['changed12', 'changed12', true, false],
  ] as const) {
    await type('Password', password);
    await type('Confirm password', repeated);
    expect([isEnabled('Change'), isMismatchShown()]).toEqual([isReady, isMismatch]);
  }
  // Leaving with typed text asks first. Cancelling must keep the form filled, or the press on
  // Change would have nothing to send.
  await press('Back');
  await sees('Discard this draft?');
  await press('Cancel');
  await press('Change');
  const request = SetPassword('changed12');
  // Comparing the whole list also proves that the request went out just once.
  expect(sent(request.type)).toEqual([request]);
});
