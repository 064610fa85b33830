// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { changeAuthError, EMAIL_INVALID_ERROR, SignUpEmailRequest } from '../../actions';
import { openScreen } from '../../components/testing/open-screen';
import EmailSignUpWithPasswordScreen from './EmailSignUpWithPasswordScreen';

const device = vi.hoisted(() => ({
  askForLocation: async () => false,
  getPosition: async () => ({ latitude: 34.05, longitude: -118.24 }),
}));
vi.mock('@/platform/location', () => device);

const open = (error?: string) => openScreen(EmailSignUpWithPasswordScreen, { error });
const type = (name: string, value: string) => fireEvent.change(screen.getByLabelText(name), { target: { value } });
const button = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Sign up' });
const whenLocated = () => screen.findByText('Los Angeles, CA, USA');

const MALFORMED = 'Please enter a valid email address';
const TAKEN = 'The email address is already associated with an other account.';
const ONLY_LETTERS = 'Name should only contain alphabets.';

beforeEach(() => testServer.reset());
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

test('needs an address, a good password and a place, but no names', async () => {
  const place = testServer.hold('latlng');
  const { sent } = open();
  type('Email Address', 'ana@quorvel.test');
  type('Password', 'quorvel1');
  expect(button().disabled).toBe(true);
  place.release();
  await whenLocated();
  type('Password', 'quorvell');
  expect(button().disabled).toBe(true);
  type('Password', 'quorvel1');
  fireEvent.click(button());
  expect(sent).toEqual([
    SignUpEmailRequest({
      email: 'ana@quorvel.test',
      password: 'quorvel1',
      firstName: '',
      lastName: '',
      locations: [expect.objectContaining({ city: 'Los Angeles', locationType: 0 })],
    }),
  ]);
});

test('judges both names when they are sent, and tidies their blanks alone', async () => {
  const { sent } = open();
  await whenLocated();
  type('Email Address', 'ana@quorvel.test');
  type('Password', 'quorvel1');
  type('First Name', 'Ana-Maria');
  type('Last Name', "O'Hara");
  fireEvent.click(button());
  expect(screen.getAllByText(ONLY_LETTERS)).toHaveLength(2);
  expect(sent).toEqual([]);
  type('First Name', ' ana   maria ');
  type('Last Name', 'van der Berg 3');
  expect(screen.getAllByText(ONLY_LETTERS)).toHaveLength(2);
  fireEvent.click(button());
  expect(screen.queryByText(ONLY_LETTERS)).toBeNull();
  expect(sent).toMatchObject([{ payload: { firstName: 'ana maria', lastName: 'van der Berg 3' } }]);
});

test('says what is wrong with the address after a pause in typing', async () => {
  const { store } = open(EMAIL_INVALID_ERROR);
  vi.useFakeTimers();
  const settle = () => act(() => vi.advanceTimersByTime(300));
  const shown = () => [MALFORMED, TAKEN, EMAIL_INVALID_ERROR].filter((text) => screen.queryByText(text));
  try {
    expect(shown()).toEqual([]);
    type('Email Address', 'ana@quorvel');
    settle();
    expect(shown()).toEqual([]);
    type('Email Address', 'ana@quorvel.t');
    expect(shown()).toEqual([]);
    settle();
    expect(shown()).toEqual([MALFORMED]);

    act(() => void store.dispatch(changeAuthError(TAKEN)));
    type('Password', 'quorvel1');
    settle();
    expect(shown()).toEqual([TAKEN]);
    type('Email Address', 'ana@quorvel.test');
    settle();
    expect(shown()).toEqual([]);
    expect(store.getState().auth.error).toBe('');
  } finally {
    vi.useRealTimers();
  }
});

test('a device that does not tell where it is leaves the choice to the user', async () => {
  vi.spyOn(device, 'getPosition').mockRejectedValue(new Error('refused'));
  open();
  expect(await screen.findByText('You need to grant location permission to access your current location')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Set Location' })).toBeTruthy();
});
