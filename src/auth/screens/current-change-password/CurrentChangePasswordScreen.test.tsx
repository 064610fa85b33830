// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { cleanup, fireEvent, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { signInAs } from '@/foundation/http/testing/calls';
import { navigationRef } from '@/foundation/navigation/router';
import { openScreen } from '../../components/testing/open-screen';
import CurrentChangePasswordScreen from './CurrentChangePasswordScreen';

const CALL = 'setPassword';
const REFUSED = "The password you've entered is incorrect";
const type = (name: string, value: string) => fireEvent.change(screen.getByLabelText(name), { target: { value } });
const button = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Change' });

beforeEach(async () => {
  await testServer.reset();
  await signInAs('player');
  openScreen(CurrentChangePasswordScreen, { routes: ['AccountSetting'] });
});
afterEach(cleanup);

test('needs a good new password, twice, before it calls the server', () => {
  type('Confirm password', 'changed13');
  for (const weak of ['chang12', 'changedd', '12345678']) {
    type('New Password', weak);
    expect(button().disabled).toBe(true);
  }
  type('New Password', 'changed12');
  fireEvent.click(button());
  screen.getByText('Passwords do not match');
  type('Confirm password', '');
  expect(screen.queryByText('Passwords do not match')).toBeNull();
  expect(button().disabled).toBe(true);
  expect(testServer.calls(CALL)).toEqual([]);
});

test('a wrong password, or none, is told; the right one is replaced', async () => {
  type('New Password', 'changed12');
  type('Confirm password', 'changed12');
  fireEvent.click(button());
  await screen.findByText(REFUSED);
  type('Password', 'quorvel1');
  expect(screen.queryByText(REFUSED)).toBeNull();

  // The token that the app holds has run out in the meantime.
  await testServer.expireAccessTokens();
  fireEvent.click(button());
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('AccountSetting'));
});
