// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { navigate } from '@/foundation/navigation/service';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import { createAppStore } from '@/shell/store';
import AccouintSetting from './AccouintSetting';

vi.mock('@/foundation/navigation/service', () => ({ navigate: vi.fn(), whenNavigable: () => Promise.resolve() }));
const { handleAlert } = vi.hoisted(() => ({ handleAlert: vi.fn() }));
vi.mock('@/foundation/reporting/alert', () => ({ handleAlert }));

const MEMBER = 'player@quorvel.test';

let app: ReturnType<typeof createAppStore>;
const account = async () => {
  const found = (await testServer.world()).accounts.find(({ email }) => email === MEMBER);
  if (!found) throw new Error('The account has gone.');
  return found;
};
const press = async (text: string) => fireEvent.click(await screen.findByText(text));
const flip = (name: string) => fireEvent.click(screen.getByRole('switch', { name }));
const isOn = (name: string) => screen.getByRole<HTMLInputElement>('switch', { name }).checked;
const type = async (code: string) =>
  fireEvent.change(await screen.findByLabelText('6 digit code'), { target: { value: code } });
const mailedCode = async () => (await testServer.world()).codes.at(-1)?.code ?? '';

async function open() {
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  app = createAppStore();
  render(
    <Provider store={app.store}>
      <AccouintSetting />
    </Provider>,
  );
  await screen.findByText(MEMBER);
  await waitFor(() => expect(isOn('Google')).toBe(true));
}

beforeEach(() => testServer.reset());
afterEach(() => {
  cleanup();
  app.stop();
  vi.clearAllMocks();
});

test('the only way to log in cannot be unlinked', async () => {
  (await account()).passwordHash = null;
  await open();
  flip('Google');
  await screen.findByText("You can't disconnect Google when Google is the only way to log in.");
  expect(isOn('Google')).toBe(true);
  expect(testServer.calls('removeLogin')).toEqual([]);
});

test('another way to log in is unlinked', async () => {
  await open();
  flip('Google');
  expect(isOn('Google')).toBe(false);
  await waitFor(async () => expect(app.store.getState().auth.externalLogins?.currentLogins).toEqual([]));
  expect(isOn('Google')).toBe(false);
});

test('an unlinking that fails is taken back', async () => {
  await open();
  testServer.fail('removeLogin', 500);
  flip('Google');
  await waitFor(() => expect(isOn('Google')).toBe(true));
});

test('a first password needs an address that is confirmed', async () => {
  Object.assign(await account(), { passwordHash: null, emailConfirmed: false });
  await open();
  await press('Set password');
  await press('Ok');
  await type('12345');
  const code = await mailedCode();
  await type(code === '000000' ? '111111' : '000000');
  await screen.findByText("The code you've entered is incorrect");
  await type('00000');
  expect(screen.queryByText("The code you've entered is incorrect")).toBeNull();
  expect(navigate).not.toHaveBeenCalled();

  await type(code);
  await waitFor(() => expect(navigate).toHaveBeenCalledExactlyOnceWith('SetPassword'));
  await waitFor(() => expect(screen.queryByLabelText('Verify email')).toBeNull());
});

test('an e-mail that could not be sent again is not called a success', async () => {
  (await account()).emailConfirmed = false;
  await open();
  fireEvent.click(screen.getByLabelText('Verify email'));
  await press('Ok');
  testServer.fail('sendVerificationEmail', 503);
  await press('Having trouble?');
  await press('Resend email');
  await waitFor(() => expect(handleAlert).toHaveBeenCalled());
  await press('Having trouble?');
  await press('Resend email');
  await waitFor(() => expect(handleAlert).toHaveBeenCalledTimes(2));
  expect(handleAlert.mock.calls.map(([title]) => title)).toEqual(['Error', 'Success']);
});
