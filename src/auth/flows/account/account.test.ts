/*
 * Runs the account flows in the real app store against a test server, with navigation and alerts
 * replaced by mocks. A test calls `start`, which boots the app signed in or signed out, may then
 * make the server fail, hold or lose an answer, and uses `send` to dispatch and wait for the
 * spinner to go. It then checks the store, the mocks and the server's own data. `world()` hands
 * out that data live: changing the object changes what the server answers.
 */
import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { dispatchConnectChatServer } from '@/chat/actions';
import { storeChatPushSetting } from '@/chat/push-device';
import { EUserSetting } from '@/foundation/enums';
import { goBack, navigate } from '@/foundation/navigation/service';
import { checkChatPermissionAsyncStorage } from '@/foundation/storage/switches';
import { cacheAuthAsync, clearAuthTokens } from '@/foundation/storage/tokens';
import { type Action, action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { pushMessages } from '@/platform/push-messages';
import { createAppStore } from '@/shell/store';
import {
  ChangeEmailAction,
  ForgotPasswordRequest,
  GET_ACCOUNT_REQUEST,
  GetNotiSetting,
  ResetPassword,
  SendVerifyMailRequest,
  SetPassword,
  SignOutRequest,
} from '../../actions';

// Replaced so that moves between screens can be counted without a navigator; `whenNavigable`
// resolves at once, or flows that wait for it would hang.
vi.mock('@/foundation/navigation/service', () => ({
  navigate: vi.fn(),
  goBack: vi.fn(),
  whenNavigable: () => Promise.resolve(),
}));
/**
 * Vitest moves `vi.mock` above the other statements, so the mock function has to be hoisted too in
 * order to exist when the factory runs.
 */
const { handleAlert } = vi.hoisted(() => ({ handleAlert: vi.fn() }));
vi.mock('@/foundation/reporting/alert', () => ({ handleAlert }));

const MEMBER = 'organiser@quorvel.test';
const RESET = '/account/resetPassword';

let app: ReturnType<typeof createAppStore>;
/**
 * A function, since `app` is replaced in each test and the state after each action; a stored copy
 * would go stale.
 */
const state = () => app.store.getState();

/** Resolves when no spinner is left. */
async function send(...actions: Action[]) {
  // The actions are dispatched without a wait between them. Work that shows no spinner may still
  // be under way when this resolves, which is why some tests add an `until` of their own.
  for (const one of actions) app.store.dispatch(one);
  await until(() => expect(state().common).toMatchObject({ pending: false, pendingCount: 0 }));
}
async function start(email?: string) {
  // The tokens must be cached before the store is created, because startup reads the session from
  // there. Without an email the app starts signed out.
  if (email) await cacheAuthAsync(await testServer.signIn(email));
  app = createAppStore();
  await until(() => expect(state().ui.common.appReady).toBe(true));
  await allHeard();
  if (email) expect(state().auth.account?.email).toBe(email);
}
const general = 'The request cannot be completed at this time. Please try again later';
/**
 * The code mailed last, or an empty string if there is none.
 */
const mailedCode = async () => (await testServer.world()).codes.at(-1)?.code ?? '';

// Tokens outlive a store, so they are cleared along with the server's data; otherwise a signed-out
// test could start with the previous user's session.
beforeEach(async () => {
  await testServer.reset();
  await clearAuthTokens();
});
// Stopping the app keeps its flows from answering during the next test, and clearing the mocks
// sets their call counts back to zero.
afterEach(() => {
  app.stop();
  vi.clearAllMocks();
});

// The counts add up: two steps back when the reset succeeds, then two more when the popup's button
// is pressed, which makes four, and only then the login page.
test('a mailed code opens the account to a new password', async () => {
  await start();
  await send(ForgotPasswordRequest(MEMBER));
  expect(state().auth.verifyModalOpened).toBe(true);
  await send(ResetPassword(MEMBER, 'changed12', await mailedCode()));

  expect(goBack).toHaveBeenCalledTimes(2);
  const { globalModal } = state().common;
  expect(globalModal).toMatchObject({ visible: true, headerText: 'Password Changed', buttonText: 'ok' });
  globalModal.onPress?.();
  expect(goBack).toHaveBeenCalledTimes(4);
  expect(navigate).toHaveBeenCalledExactlyOnceWith('EmailLogIn');
});

/**
 * The reason is read from the body and not from the status: a 200 with a list of errors is a
 * failure too, and InvalidToken asks for another code whether it comes with 200 or 400.
 */
const wrongCode = [{ code: 'InvalidToken', description: 'Invalid token.' }];
const weak = [{ code: 'PasswordTooShort', description: 'Too short.' }];
test.each([
  { status: 200, body: [], shows: 'Password Changed' },
  { status: 200, body: wrongCode, shows: 'other code' },
  { status: 400, body: wrongCode, shows: 'other code' },
  { status: 200, body: weak, shows: 'Failed Reset Password' },
  { status: 400, body: weak, shows: 'Failed Reset Password' },
  { status: 500, body: 'busy', shows: 'Failed Reset Password' },
])('a reset answered with $status and $body shows "$shows"', async ({ status, body, shows }) => {
  await start();
  testServer.fail(RESET, status, body);
  await send(ResetPassword(MEMBER, 'changed12', '000000'));
  const { auth, common } = state();
  // Gathers whatever the user would see from three places, so that comparing with a list of one
  // also proves that nothing else was shown. For a 400 with InvalidToken the result is ['other
  // code'], with no popup and no alert.
  expect([
    ...(auth.cantFindCodeOpened ? ['other code'] : []),
    ...(common.globalModal.visible ? [common.globalModal.headerText] : []),
    ...handleAlert.mock.calls.map(([title]) => title),
  ]).toEqual([shows]);
});

test('a reset without a word in its answer is done when the new password works', async () => {
  await start();
  // The stubbed reply changes nothing on the server. The password sent is the one the member
  // already has, so trying it succeeds and the reset counts as done.
  testServer.answer(RESET, null);
  await send(ResetPassword(MEMBER, 'quorvel1', '000000'));
  expect(state().common.globalModal).toMatchObject({ headerText: 'Password Changed' });
  expect(handleAlert).not.toHaveBeenCalled();
});

test('a reset without a word in its answer is not called failed while the account is locked', async () => {
  await start();
  testServer.answer(RESET, null);
  // The sign-in that would test the new password is itself refused with 429. That proves neither
  // success nor failure, so the user is told that it could not be checked.
  testServer.fail(/connect\/token/, 429, '', 2);
  await send(ResetPassword(MEMBER, 'quorvel1', '000000'));
  expect(state().common.globalModal.text).toMatch(/^We could not check whether your changes were saved/);
  // By then the account is open again.
  await send(ResetPassword(MEMBER, 'quorvel1', '000000'));
  expect(state().common.globalModal).toMatchObject({ headerText: 'Password Changed' });
  expect(handleAlert).not.toHaveBeenCalled();
});

// The three cases differ in what the server did. With the lost answer the password was changed, so
// the check finds it working; in the other two the old one still holds, and the general message
// appears instead of blaming the code.
test.each([
  ['whose answer is lost is done', () => testServer.loseAnswer(RESET), { headerText: 'Password Changed' }],
  ['that does not arrive blames neither code nor password', () => testServer.cut(RESET), { text: general }],
  ['without a word in its answer does neither', () => testServer.answer(RESET, null), { text: general }],
])('a reset %s', async (_what, disturb, shown) => {
  await start();
  await send(ForgotPasswordRequest(MEMBER));
  disturb();
  await send(ResetPassword(MEMBER, 'changed12', await mailedCode()));
  expect(state().common.globalModal).toMatchObject(shown);
  expect(handleAlert).not.toHaveBeenCalled();
});

test('an address that nobody has registered gets no code', async () => {
  await start();
  await send(ForgotPasswordRequest('nobody@quorvel.test'));
  expect(state().auth).toMatchObject({
    verifyModalOpened: false,
    forgotPasswordError: 'The email address is not valid',
  });
});

// The two 429 and 503 rows for a forgotten password start signed out, the row for confirming an
// address signed in. In each the field's error stays empty and a popup tells of the failure.
test.each([
  ['a new password', 503, undefined, ForgotPasswordRequest(MEMBER), '/forgotPassword'],
  ['a new password', 429, undefined, ForgotPasswordRequest(MEMBER), '/forgotPassword'],
  ['the address', 503, MEMBER, SendVerifyMailRequest(MEMBER), '/sendVerificationEmail'],
])('a code for %s that is not sent (%i) is no fault of the address', async (_what, status, who, request, path) => {
  await start(who);
  testServer.fail(path, status);
  await send(request);
  expect(state()).toMatchObject({
    auth: { verifyModalOpened: false, forgotPasswordError: '' },
    common: { globalModal: { visible: true, text: general } },
  });
});

test('a new address is read back and gets a code at once', async () => {
  await start(MEMBER);
  await send(ChangeEmailAction('maya@quorvel.test'));
  // The account is read again and the code is sent by flows of their own, so both are waited for
  // separately. The list of codes must have exactly one entry, for the new address.
  await until(() => expect(state().auth.account).toMatchObject({ email: 'maya@quorvel.test', emailConfirmed: false }));
  await until(() => expect(state().auth.verifyModalOpened).toBe(true));
  expect((await testServer.world()).codes).toMatchObject([{ purpose: 'confirmEmail', email: 'maya@quorvel.test' }]);
  expect(navigate).toHaveBeenCalledExactlyOnceWith('AccountSetting');
});

// With 400 no popup opens, as the screen itself reports it. With 422 the first listed description
// is shown. The 500 has an object for a body, not a list, so no description is found and the
// general text appears.
test.each([
  [400, '', undefined],
  [422, [{ code: 'Blocked', description: 'This address is blocked.' }], 'This address is blocked.'],
  [500, { message: 'no list' }, general],
])('a change of address refused with %i leaves the user on the page', async (status, body, text) => {
  await start(MEMBER);
  testServer.fail('/profile/changeEmail', status, body);
  await send(ChangeEmailAction('parent@quorvel.test'));
  expect(state().common.globalModal).toMatchObject(text ? { visible: true, text } : { visible: false });
  expect(navigate).not.toHaveBeenCalled();
  // The flow lives on.
  await send(ChangeEmailAction('maya@quorvel.test'));
  expect(navigate).toHaveBeenCalledWith('AccountSetting');
});

test('an account without a password gets one, and can then do without its last outside login', async () => {
  // Without a password, and with a single Google login per account, removing that login would lock
  // the user out; hence `canRemoveCurrentLogin` is false at the start.
  const world = await testServer.world();
  for (const account of world.accounts) account.passwordHash = null;
  world.externalLogins = world.accounts.map(({ sub }) => ({ sub, loginProvider: 'Google', providerKey: sub }));
  await start(MEMBER);
  expect(state().auth).toMatchObject({
    account: { hasPassword: false },
    externalLogins: { canRemoveCurrentLogin: false },
  });

  testServer.fail('/profile/setPassword', 500);
  await send(SetPassword('changed12'));
  expect(navigate).not.toHaveBeenCalled();

  // Another phone sets one meanwhile, which stands.
  const account = world.accounts.find(({ email }) => email === MEMBER);
  // The account now has a password, but not the one just typed. Finding that some password exists
  // must therefore not pass for success, and the user stays on the page.
  if (account) account.passwordHash = 'set elsewhere';
  await send(SetPassword('changed12'));
  expect(navigate).not.toHaveBeenCalled();
  if (account) account.passwordHash = null;

  // Here the password is stored and just the reply is lost, so the flow must find out by itself
  // that it is done. "Exactly once" also covers the two failed attempts above.
  testServer.loseAnswer('/profile/setPassword');
  await send(SetPassword('changed12'));
  expect(navigate).toHaveBeenCalledExactlyOnceWith('AccountSetting');
  await until(() => expect(state().auth.externalLogins?.canRemoveCurrentLogin).toBe(true));
  await until(() => expect(state().auth.account?.hasPassword).toBe(true));
});

// Chat messages need both the main switch and the Chat entry: true with [Chat] gives on, while
// false with [Chat] or true with [] gives off.
test.each([
  { setting: { state: true, settings: [EUserSetting.Chat] }, chat: 'on' },
  { setting: { state: false, settings: [EUserSetting.Chat] }, chat: 'off' },
  { setting: { state: true, settings: [] }, chat: 'off' },
])('with the setting $setting, a chat that was left off by mistake is then $chat', async ({ setting, chat }) => {
  await start(MEMBER);
  const userId = state().user.profile?.id ?? 0;
  const world = await testServer.world();
  world.devices.push({ token: 'phone', userId, ...setting });
  // Puts the phone's own switch at odds with the server, so that the first row can show it being
  // set right.
  await storeChatPushSetting(userId, false);
  // A phone without push messages has none.
  app.store.dispatch(GetNotiSetting(''));
  await allHeard();
  app.store.dispatch(GetNotiSetting('phone'));
  await allHeard();
  expect(state().auth.userSetting).toMatchObject({ token: 'phone', ...setting });
  expect(await checkChatPermissionAsyncStorage(userId)).toBe(chat);
  expect(world.chatDevices.some(({ token }) => token === 'phone')).toBe(chat === 'on');
});

test('a chat service that refuses a phone for a moment registers it at the next connection', async () => {
  await start(MEMBER);
  const world = await testServer.world();
  const userId = state().user.profile?.id ?? 0;
  const token = await pushMessages.getToken();
  world.devices.push({ token, userId, state: true, settings: [EUserSetting.Chat] });
  // Emptied so that an entry found later must come from the connection made below.
  world.chatDevices = [];
  await storeChatPushSetting(userId, false);
  // The registration fails once. The phone stays unregistered until the next connection, which has
  // to try again without the setting being fetched anew.
  testServer.fail(/POST .*\/devices/, 503);
  app.store.dispatch(GetNotiSetting(token));
  await allHeard();
  expect(world.chatDevices).toEqual([]);
  app.store.dispatch(dispatchConnectChatServer());
  await until(() => expect(world.chatDevices).toEqual([{ token, userId }]));
});

test('what a user has asked for does not reach the next one', async () => {
  await start(MEMBER);
  const late = testServer.holdAnswer('/identity-server/account');
  app.store.dispatch(action(GET_ACCOUNT_REQUEST));
  // Waits until the request is with the server, so that the sign-out really happens while it is
  // under way. The count of two is the one made at startup plus this one.
  await late.reached;
  expect(testServer.calls('/identity-server/account')).toHaveLength(2);
  await send(SignOutRequest());
  late.release();
  await allHeard();
  // The late answer belongs to the user who left, and must not fill the emptied account.
  expect(state().auth.account).toBeNull();
});
