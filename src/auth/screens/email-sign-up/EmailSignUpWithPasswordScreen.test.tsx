// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  isEnabled,
  open,
  openAppAs,
  pass,
  press,
  resetTestData,
  sees,
  standsOn,
  stopClock,
  type,
} from '@/shell/testing/open-app';
import { changeAuthError, EMAIL_INVALID_ERROR, SIGN_UP_EMAIL_REQUEST, SignUpEmailRequest } from '../../actions';

/**
 * vi.mock is moved above the imports, so the object its factory returns has to be hoisted as well.
 */
const device = vi.hoisted(() => ({
  askForLocation: async () => false,
  getPosition: async () => ({ latitude: 34.05, longitude: -118.24 }),
}));
// The factory hands out the object above itself, so a spy on one of its functions reaches the app.
vi.mock('@/platform/location', () => device);

const MALFORMED = 'Please enter a valid email address';
const TAKEN = 'The email address is already associated with an other account.';
const ONLY_LETTERS = 'Name should only contain alphabets.';

/**
 * Waits for the place found from the position above; until there is one, the sign-up button stays
 * disabled.
 */
const whenLocated = () => sees('Los Angeles, CA, USA');

/** `error` was left in the store by an earlier screen. */
async function openForm(error: string | null = null) {
  const app = await openAppAs(null);
  app.store.dispatch(changeAuthError(error));
  await open('EmailSignUpWithPassword');
  return app;
}

beforeEach(resetTestData);
// Puts the resolving getPosition back after the test that makes it reject.
afterEach(() => void vi.restoreAllMocks());

test('needs an address, a good password and a place, but no names', async () => {
  // Held before the form opens, since the lookup starts with it. This gives a moment in which
  // address and password are good and only the place is lacking.
  const place = testServer.hold('latlng');
  const { sent } = await openForm();
  await type('Email Address', 'ana@quorvel.test');
  await type('Password', 'quorvel1');
  expect(isEnabled('Sign up')).toBe(false);
  place.release();
  await whenLocated();
  await type('Password', 'quorvell');
  expect(isEnabled('Sign up')).toBe(false);
  await type('Password', 'quorvel1');
  await press('Sign up');
  expect(sent(SIGN_UP_EMAIL_REQUEST)).toEqual([
    SignUpEmailRequest({
      email: 'ana@quorvel.test',
      password: 'quorvel1',
      firstName: '',
      lastName: '',
      locations: [expect.objectContaining({ city: 'Los Angeles', locationType: 0 })],
    }),
  ]);
});

test('validates both names on submit, and tidies their blanks alone', async () => {
  const { sent } = await openForm();
  await whenLocated();
  await type('Email Address', 'ana@quorvel.test');
  await type('Password', 'quorvel1');
  // The comma and the slash are both refused, and one press has to mark both fields.
  await type('First Name', 'Ana, Lee');
  await type('Last Name', 'Hara/Lee');
  await press('Sign up');
  expect(screen.getAllByText(ONLY_LETTERS)).toHaveLength(2);
  expect(sent(SIGN_UP_EMAIL_REQUEST)).toEqual([]);
  await type('First Name', ' ana   maria ');
  await type('Last Name', "van der O'Hara-Berg");
  // Correcting the names does not remove the messages, because names are checked again only on the
  // next press.
  expect(screen.getAllByText(ONLY_LETTERS)).toHaveLength(2);
  await press('Sign up');
  expect(screen.queryByText(ONLY_LETTERS)).toBeNull();
  // Outer blanks are dropped and inner runs become one, while the small letters stay as typed.
  expect(sent(SIGN_UP_EMAIL_REQUEST)).toMatchObject([
    { payload: { firstName: 'ana maria', lastName: "van der O'Hara-Berg" } },
  ]);
});

test('says what is wrong with the address after a pause in typing', async () => {
  const { store } = await openForm(EMAIL_INVALID_ERROR);
  // Stopped once the form is open, so that each pause below lasts exactly as long as the test
  // says.
  stopClock();
  const shown = () => [MALFORMED, TAKEN, EMAIL_INVALID_ERROR].filter((text) => screen.queryByText(text));
  expect(shown()).toEqual([]);
  // Without a dot the address counts as unfinished, so even a full pause brings no message.
  await type('Email Address', 'ana@quorvel');
  await pass(300);
  expect(shown()).toEqual([]);
  // This one has both the @ and a dot, so its one-letter ending is told, but only after the pause.
  await type('Email Address', 'ana@quorvel.t');
  expect(shown()).toEqual([]);
  await pass(300);
  expect(shown()).toEqual([MALFORMED]);

  // The server's error replaces the format message. Typing a password and pausing leaves it there,
  // since the address has not changed.
  act(() => void store.dispatch(changeAuthError(TAKEN)));
  await type('Password', 'quorvel1');
  await pass(300);
  expect(shown()).toEqual([TAKEN]);
  await type('Email Address', 'ana@quorvel.test');
  await pass(300);
  expect(shown()).toEqual([]);
  expect(store.getState().auth.error).toBe('');
});

test('a filled form is not left without a question', async () => {
  await openForm();
  // Two fields are filled because a single one does not yet count as a draft.
  await type('First Name', 'Ana');
  await type('Email Address', 'ana@quorvel.test');
  await press('Back');
  await sees('Discard this draft?');
  await press('Discard');
  await standsOn('IntroPage');
});

test('without a position the user chooses the place', async () => {
  // Replaced before the form opens, because the form asks for the position as it starts.
  vi.spyOn(device, 'getPosition').mockRejectedValue(new Error('refused'));
  await openForm();
  expect(await sees('You need to grant location permission to access your current location')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Set Location' })).toBeTruthy();
});
