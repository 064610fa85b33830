// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { EASTSIDE, sampleClubId } from '@server/world/groups';
import { addMember, addMembership } from '@server/world/members';
import { screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { EMemberStatus } from '@/foundation/enums';
import { allHeard } from '@/foundation/testing/under-way';
import { myGroupsOf } from '@/groups/selectors';
import { facebookLogin } from '@/platform/facebook-login';
import { back, open, openAppAs, press, resetTestData, sees, seesNo, standsOn, type } from '@/shell/testing/open-app';
import { returnToApp } from '@/user/testing/phone';

const MEMBER = 'player@quorvel.test';
const WRONG_CODE = "The code you've entered is incorrect";

/**
 * Looks the account up afresh at each call and returns the server's own record: tests assign to
 * its fields to change what the server knows.
 */
const account = async () => {
  const found = (await testServer.world()).accounts.find(({ email }) => email === MEMBER);
  if (!found) throw new Error('The account has gone.');
  return found;
};
const isOn = (name: string) => screen.getByRole<HTMLInputElement>('switch', { name }).checked;
const typeCode = (code: string) => type('6 digit code', code);
/**
 * The code mailed last, or an empty string when none has been sent.
 */
const mailedCode = async () => (await testServer.world()).codes.at(-1)?.code ?? '';

/**
 * Waits for the address and checks the Google switch, so the tests that use it start with both the
 * account and the linked logins loaded.
 */
async function openAccount() {
  const app = await openAppAs('player');
  await open('Settings');
  await open('AccountSetting');
  await sees(MEMBER);
  expect(isOn('Google')).toBe(true);
  return app;
}

beforeEach(resetTestData);

test('the only way to log in cannot be unlinked', async () => {
  // Without a password, Google is the account's last way in. This is set before the app opens, so
  // that the app reads it that way.
  (await account()).passwordHash = null;
  await openAccount();
  await press('Google');
  await sees("You can't disconnect Google when Google is the only way to log in.");
  expect(isOn('Google')).toBe(true);
  // The app refuses by itself: no request to unlink has reached the server.
  expect(testServer.calls('removeLogin')).toEqual([]);
});

test('another way to log in is unlinked', async () => {
  const app = await openAccount();
  await press('Google');
  // Checked straight after the press: the switch goes off before the store has the new list, and
  // must still be off once the list is empty.
  expect(isOn('Google')).toBe(false);
  await waitFor(async () => expect(app.store.getState().auth.externalLogins?.currentLogins).toEqual([]));
  expect(isOn('Google')).toBe(false);
});

test.each([
  ['', 'removeLogin'],
  [', also without a connection', /identity-server/],
])('an unlinking that fails is taken back%s', async (_when, calls) => {
  await openAccount();
  // Set once the page is open, since the pattern for the lost connection would also match reads
  // that the page needs to load.
  testServer.fail(calls, 500, '', 9);
  await press('Google');
  await waitFor(() => expect(isOn('Google')).toBe(true));
});

test('a Facebook log-in that was cancelled links nothing', async () => {
  vi.spyOn(facebookLogin, 'logIn').mockResolvedValue({ isCancelled: true });
  await openAccount();
  await press('Facebook');
  await waitFor(() => expect(isOn('Facebook')).toBe(false));
});

test('an address that did not load at the start is there all the same', async () => {
  testServer.fail(/^GET .*identity-server\/account/, 500);
  // The opening is itself the assertion, as it waits for the address to appear.
  await openAccount();
});

// Each row gives the name used in the error text, the read to disturb, and a query for something
// shown when that read has succeeded.
test.each([
  ['account', /^GET .*identity-server\/account/, () => screen.queryByText('Change password')],
  ['linked accounts', /^GET .*externalLogins/, () => screen.queryByRole('switch', { name: 'Google', checked: true })],
])('the %s claims nothing while it loads or cannot be read, and can be asked for again', async (what, read, known) => {
  // An offer to verify would claim that the address is unconfirmed, and a Google switch that is
  // off would claim that Google is not linked. Neither is known before the reads succeed.
  const claims = () => [
    screen.queryByLabelText('Verify email'),
    screen.queryByRole('switch', { name: 'Google', checked: false }),
  ];
  // The start reads it, and the screen does again.
  testServer.fail(read, 500, '', 1);
  await openAppAs('player');
  await allHeard();
  // Holds the read unanswered, so that the page can be examined while it is still loading.
  const late = testServer.hold(read);
  await open('Settings');
  await open('AccountSetting');
  await late.reached;
  expect([known(), ...claims()]).toEqual([null, null, null]);
  // Arranged while the read is still held, so that its release leads to the error text.
  testServer.fail(read, 500);
  late.release();
  await sees(`Your ${what} could not be loaded.`);
  expect([known(), ...claims()]).toEqual([null, null, null]);
  await press('Try again');
  await seesNo(`Your ${what} could not be loaded.`);
  expect(known()).not.toBeNull();
});

test('the logins are read again on coming back to the app, as long as the page is open', async () => {
  const comeBack = async () => {
    // Forgets the earlier calls, so that the count covers just the reads caused by this return to
    // the app.
    testServer.clear();
    document.dispatchEvent(new Event('visibilitychange'));
    await allHeard();
    return testServer.calls('externalLogins').length;
  };
  await openAccount();
  expect(await comeBack()).toBe(1);
  await back();
  await standsOn('Settings');
  expect(await comeBack()).toBe(0);
});

test('a first password needs an address that is confirmed', async () => {
  // With both set, pressing "Set password" leads first to the code dialog and then to the password
  // screen.
  Object.assign(await account(), { passwordHash: null, emailConfirmed: false });
  await openAccount();
  await press('Set password');
  await press('Ok');
  await typeCode('12345');
  const code = await mailedCode();
  // Picks a code that is certain to be wrong: 111111 if the mailed one happens to be 000000,
  // otherwise 000000.
  await typeCode(code === '000000' ? '111111' : '000000');
  await sees(WRONG_CODE);
  // Going back to five digits takes the refusal away, and the dialog stays open over the same
  // screen.
  await typeCode('00000');
  await seesNo(WRONG_CODE);
  await standsOn('AccountSetting');

  // A 503 is no verdict on the code, so the general error must appear and the wrong-code text must
  // not.
  testServer.fail('confirmEmail', 503);
  await typeCode(code);
  await sees(/The request cannot be completed at this time/);
  await press(/^ok$/i);
  expect(screen.queryByText(WRONG_CODE)).toBeNull();
  // Emptied first, so that entering the same code again is a change of the field.
  await typeCode('');

  // The server confirms the address but the app does not hear of it; the flow must still go on to
  // the password screen.
  testServer.loseAnswer('confirmEmail');
  await typeCode(code);
  await standsOn('SetPassword');
  await back();
  await standsOn('AccountSetting');
  await waitFor(() => expect(screen.queryByLabelText('Verify email')).toBeNull());
});

test('a code without a word in its answer is right when the address is confirmed by then', async () => {
  (await account()).emailConfirmed = false;
  await openAccount();
  await press('Verify email');
  await press('Ok');
  // An answer with no content leaves the verdict to the account record: the same 000000 is wrong
  // while the address is unconfirmed and right once it is confirmed.
  testServer.fail('confirmEmail', 202, '', 2);
  await typeCode('000000');
  await sees(WRONG_CODE);
  (await account()).emailConfirmed = true;
  await typeCode('00000');
  await typeCode('000000');
  await seesNo('Having trouble?');
  expect(screen.queryByLabelText('Verify email')).toBeNull();
});

test('the groups of an invitation are there as soon as its address is verified', async () => {
  (await account()).emailConfirmed = false;
  const world = await testServer.world();
  const names = { firstName: 'Leo', lastName: 'Park' };
  // The contact has no user id, so the e-mail address is what ties the invitation to the player.
  const contact = { id: 990, ...names, userId: null, email: MEMBER, phone: null, relation: null, isPrimary: true };
  const { id } = addMember(world, { ...names, clubId: sampleClubId(EASTSIDE), memberUsers: [contact] });
  addMembership(world, { groupId: EASTSIDE, memberId: id, status: EMemberStatus.Invited });
  const { store } = await openAccount();
  const isIn = () => myGroupsOf(store.getState())?.some((group) => group.id === EASTSIDE);
  // Before the groups are read `isIn` would give `undefined`, so `false` also proves that the list
  // has loaded.
  expect(isIn()).toBe(false);
  await press('Verify email');
  await press('Ok');
  await typeCode(await mailedCode());
  await waitFor(() => expect(isIn()).toBe(true));
});

test('an e-mail that could not be sent again is not called a success', async () => {
  (await account()).emailConfirmed = false;
  await openAccount();
  await press('Verify email');
  await press('Ok');
  // Set after the first mail has gone out, so that the failure meets the resend.
  testServer.fail('sendVerificationEmail', 503);
  await press('Having trouble?');
  await press('Resend email');
  await screen.findByRole('alertdialog', { name: 'Error' });
  await press('Dismiss');
  await press('Having trouble?');
  await press('Resend email');
  await screen.findByRole('alertdialog', { name: 'Success' });
});

test('a first password that could not be set is told, and can be sent again', async () => {
  (await account()).passwordHash = null;
  await openAccount();
  await press('Set password');
  await type('Password', 'changed12');
  await type('Confirm password', 'changed12');
  testServer.fail('setPassword');
  await press('Change');
  await sees(/The request cannot be completed at this time/);
  await press(/^ok$/i);
  // Pressed again without retyping: the form must have kept both entries through the failure.
  await press('Change');
  await standsOn('AccountSetting');
  // This entry replaces "Set password", which shows that the page knows of the new password.
  await sees('Change password');
});

test('a return to the app whose first answer is lost shows no failure', async () => {
  await openAccount();
  // Set after the page has loaded, so that the lost answer belongs to the read made on the return.
  testServer.loseAnswer('externalLogins');
  await returnToApp();
  await allHeard();
  expect(testServer.calls('externalLogins').at(-1)?.status).toBe(200);
  await seesNo(/could not be refreshed/);
});
