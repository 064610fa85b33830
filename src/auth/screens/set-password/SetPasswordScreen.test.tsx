// @vitest-environment happy-dom
import { cleanup, fireEvent, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { SetPassword } from '../../actions';
import { openScreen } from '../../components/testing/open-screen';
import SetPasswordScreen from './SetPasswordScreen';

afterEach(cleanup);

test('sends a good password that was typed twice', () => {
  const { sent } = openScreen(SetPasswordScreen);
  const button = screen.getByRole<HTMLButtonElement>('button', { name: 'Change' });
  const type = (name: string, value: string) => fireEvent.change(screen.getByLabelText(name), { target: { value } });
  const isMismatchShown = () => screen.queryByText('Passwords do not match') !== null;
  for (const [password, repeated, isReady, isMismatch] of [
    ['changed12', '', false, false],
    ['', 'changed12', false, false],
    ['changedd', 'changedd', false, false],
    ['changed12', 'changed1', false, true],
    ['changed12', 'changed12', true, false],
  ] as const) {
    type('Password', password);
    type('Confirm password', repeated);
    expect([!button.disabled, isMismatchShown()]).toEqual([isReady, isMismatch]);
  }
  fireEvent.click(button);
  expect(sent).toEqual([SetPassword('changed12')]);
});
