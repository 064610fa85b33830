// @vitest-environment happy-dom
import { act, screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import {
  back,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  resetTestData,
  standsOn,
  type,
} from '@/shell/testing/open-app';
import { changeAuthError, EMAIL_INVALID_ERROR, SignInEmailRequest } from '../../actions';

/**
 * Gives null when the text is absent, so it serves both kinds of check. It throws on two matches,
 * so the message may stand under one field only.
 */
const refusal = () => screen.queryByText('Invalid email or password.');

/** `error` was left in the store by an earlier screen. */
async function openForm(error: string | null = null) {
  // Nobody is signed in. The error is stored before the form opens, so the form finds it on its
  // first render.
  const app = await openAppAs(null);
  app.store.dispatch(changeAuthError(error));
  await open('EmailLogIn');
  return app;
}

beforeEach(resetTestData);

// The passwords fail for want of a digit, of a letter and of an eighth character. The last row
// shows that "leo", though no address, still enables the button.
test.each([
  ['', 'quorvel1', false],
  ['leo', '12345678', false],
  ['leo', 'quorvell', false],
  ['leo', 'quorve1', false],
  ['leo', 'quorvel1', true],
])('with "%s" and "%s" one can log in: %s', async (email, password, can) => {
  await openForm();
  await type('Email', email);
  await type('Password', password);
  expect(isEnabled('Log in')).toBe(can);
});

test('validates the address on submit, and sends it as it was typed', async () => {
  const request = SignInEmailRequest({ email: 'Leo@quorvel.test', password: 'quorvel1' });
  const { sent } = await openForm();
  await type('Email', 'leo@quorvel');
  await type('Password', 'quorvel1');
  await press('Log in');
  expect(sent(request.type)).toEqual([]);
  expect(refusal()).toBeTruthy();
  await type('Email', 'Leo@quorvel.test');
  // Typing does not remove the screen's own message; it stays until the stored error changes.
  expect(refusal()).toBeTruthy();
  await press('Log in');
  expect(sent(request.type)).toEqual([request]);
});

test.each(['Email', 'Password'])("the server's refusal goes with the next letter in the field %s", async (name) => {
  const { store } = await openForm(EMAIL_INVALID_ERROR);
  // One that an earlier visit left behind.
  expect(refusal()).toBeNull();
  // Stored only now, because opening the form clears whatever was there before.
  act(() => void store.dispatch(changeAuthError(EMAIL_INVALID_ERROR)));
  expect(refusal()).toBeTruthy();
  await type(name, 'a');
  expect(refusal()).toBeNull();
  // The refusal is gone from the store too, not just hidden, so it cannot come back with a later
  // render.
  expect(store.getState().auth.error).toBe('');
});

test('a forgotten password leaves nothing in the fields', async () => {
  await openForm();
  await type('Email', 'leo@quorvel.test');
  await type('Password', 'quorvel2');
  await press('Forgot Password');
  await standsOn('ForgotPassword');
  await back();
  expect([field('Email').value, field('Password').value]).toEqual(['', '']);
});
