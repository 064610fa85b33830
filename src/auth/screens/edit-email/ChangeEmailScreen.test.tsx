// @vitest-environment happy-dom
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { DUPLICATED_EMAIL_MESSAGE } from '@/foundation/text/messages';
import { ChangeEmailAction, changeAuthError } from '../../actions';
import { openScreen } from '../../components/testing/open-screen';
import ChangeEmailScreen from './ChangeEmailScreen';

const type = (value: string) => fireEvent.change(screen.getByLabelText('Email'), { target: { value } });
const button = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Change' });
const isShown = (text: string) => screen.queryByText(text) !== null;

afterEach(cleanup);

test('sends only a plain address that was typed', () => {
  const { sent } = openScreen(ChangeEmailScreen);
  expect(button().disabled).toBe(true);
  for (const address of ['a+b@quorvel.com', 'ana@quorvel.c', 'ana@quorvel.court']) {
    type(address);
    expect(isShown('Please enter a valid email address.')).toBe(false);
    fireEvent.click(button());
    expect(isShown('Please enter a valid email address.')).toBe(true);
  }
  type('');
  expect(button().disabled).toBe(true);
  type('a.na-b@mail.quorvel.com');
  fireEvent.click(button());
  expect(sent).toEqual([ChangeEmailAction('a.na-b@mail.quorvel.com')]);
});

test('tells each refusal, and none from before it opened', () => {
  const { store } = openScreen(ChangeEmailScreen, { error: DUPLICATED_EMAIL_MESSAGE });
  expect(isShown(DUPLICATED_EMAIL_MESSAGE)).toBe(false);
  for (const address of ['coach@quorvel.test', 'parent@quorvel.test']) {
    type(address);
    fireEvent.click(button());
    expect(isShown(DUPLICATED_EMAIL_MESSAGE)).toBe(false);
    act(() => void store.dispatch(changeAuthError(DUPLICATED_EMAIL_MESSAGE)));
    expect(isShown(DUPLICATED_EMAIL_MESSAGE)).toBe(true);
  }
});
