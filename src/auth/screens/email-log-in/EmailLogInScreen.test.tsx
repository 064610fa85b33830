// @vitest-environment happy-dom
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { changeAuthError, EMAIL_INVALID_ERROR, SignInEmailRequest } from '../../actions';
import { openScreen } from '../../components/testing/open-screen';
import EmailLogInScreen from './EmailLogInScreen';

const open = (error?: string) => openScreen(EmailLogInScreen, { error, routes: ['ForgotPassword'] });
const field = (name: string) => screen.getByLabelText<HTMLInputElement>(name);
const type = (name: string, value: string) => fireEvent.change(field(name), { target: { value } });
const press = (name: string) => fireEvent.click(screen.getByText(name));
const refusal = () => screen.queryByText('Invalid email or password.');

afterEach(cleanup);

test.each([
  ['', 'quorvel1', false],
  ['leo', '12345678', false],
  ['leo', 'quorvell', false],
  ['leo', 'quorve1', false],
  ['leo', 'quorvel1', true],
])('with "%s" and "%s" one can log in: %s', (email, password, can) => {
  open();
  type('Email', email);
  type('Password', password);
  expect(!screen.getByRole<HTMLButtonElement>('button', { name: 'Log in' }).disabled).toBe(can);
});

test('judges the address when it is sent, and sends it as it was typed', () => {
  const { sent } = open();
  type('Email', 'leo@quorvel');
  type('Password', 'quorvel1');
  press('Log in');
  expect(sent).toEqual([]);
  expect(refusal()).toBeTruthy();
  type('Email', 'Leo@quorvel.test');
  expect(refusal()).toBeTruthy();
  press('Log in');
  expect(sent).toEqual([SignInEmailRequest({ email: 'Leo@quorvel.test', password: 'quorvel1' })]);
});

test.each(['Email', 'Password'])("the server's refusal goes with the next letter in the field %s", (name) => {
  const { store } = open(EMAIL_INVALID_ERROR);
  // One that an earlier visit left behind.
  expect(refusal()).toBeNull();
  act(() => void store.dispatch(changeAuthError(EMAIL_INVALID_ERROR)));
  expect(refusal()).toBeTruthy();
  type(name, 'a');
  expect(refusal()).toBeNull();
  expect(store.getState().auth.error).toBe('');
});

test('a forgotten password leaves nothing in the fields', () => {
  open();
  type('Email', 'leo@quorvel.test');
  type('Password', 'quorvel2');
  press('Forgot Password');
  expect([field('Email').value, field('Password').value]).toEqual(['', '']);
});
