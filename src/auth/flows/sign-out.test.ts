import { testServer } from '@server/testing/server';
import { runSaga } from 'redux-saga';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { APP_FORCE_REFRESH_REQUEST } from '@/foundation/common/actions';
import { EUserSetting } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import { getUserExpandedShown, setUserExpandedShown } from '@/foundation/storage/hints';
import { AUTH_TOKEN, EXPIRED_AT, REFRESH_TOKEN, TOKEN_TYPE } from '@/foundation/storage/keys';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import {
  cacheAuthAsync,
  clearAuthTokens,
  getAccessToken,
  getCachedAuthTokenAsync,
  getTokens,
  saveAccessToken,
} from '@/foundation/storage/tokens';
import { getUnsentChat, setUnsentChat } from '@/foundation/storage/unsent-chat';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { facebookLogin } from '@/platform/facebook-login';
import { keyValueStore } from '@/platform/key-value-store';
import { pushMessages } from '@/platform/push-messages';
import { secretStore } from '@/platform/secret-store';
import { createAppStore } from '@/shell/store';
import { UserService } from '@/user/service';
import { SIGN_OUT_REQUEST, SignInEmailRequest, SignOutRequest } from '../actions';
import { turnPushOff } from './push-messages';

vi.mock('@/foundation/navigation/service', () => ({ navigate: vi.fn(), whenNavigable: () => Promise.resolve() }));

const MEMBER = 'organiser@quorvel.test';

let app: ReturnType<typeof createAppStore>;
const state = () => app.store.getState();
const signedOut = () => until(() => expect(state().common).toMatchObject({ pending: false, pendingCount: 0 }));

async function start() {
  app = createAppStore();
  await until(() => expect(state().ui.common.appReady).toBe(true));
  await allHeard();
}

beforeEach(async () => {
  await testServer.reset();
  await clearAuthTokens();
  await setCurrentSignupStage(null);
  vi.spyOn(pushMessages, 'getToken').mockResolvedValue('phone');
});
afterEach(() => {
  app.stop();
  vi.clearAllMocks();
  vi.restoreAllMocks();
});

test('a sign-out leaves the app as if the user had never been there', async () => {
  await start();
  const { common, ui, ...nobody } = state();
  app.stop();

  await cacheAuthAsync(await testServer.signIn(MEMBER));
  await start();
  await until(() => expect(state().auth.externalLogins?.currentLogins).toHaveLength(1));
  await until(() => expect(state().auth.account?.email).toBe(MEMBER));
  const logOut = vi.spyOn(facebookLogin, 'logOut');
  await setUserExpandedShown();
  // As earlier versions did.
  await saveAccessToken('facebook');
  await setCurrentSignupStage(SignupStage.Signup);

  app.store.dispatch(action(SIGN_OUT_REQUEST, { payload: { navigateTo: 'SignIn' } }));
  app.store.dispatch(SignOutRequest());
  expect(state().common.pending).toBe(true);
  await signedOut();

  const { common: commonAfter, ui: uiAfter, ...after } = state();
  expect(after).toEqual(nobody);
  expect(uiAfter).toEqual({ ...ui, common: uiAfter.common });
  expect(commonAfter).toMatchObject({ deviceToken: '', notificationCount: 0, userNotificationCount: 0 });
  expect(await getCachedAuthTokenAsync()).toBeNull();
  expect([await getAccessToken(), await getUserExpandedShown()]).toEqual([null, null]);
  expect(await getCurrentSignupStage()).toBeNull();
  expect((await testServer.world()).sessions).toEqual([]);
  expect(logOut).toHaveBeenCalledOnce();
  expect(vi.mocked(navigate).mock.calls).toEqual([['SignIn']]);
});

test('a session that is refused before anybody is let in leaves as little on the phone', async () => {
  await cacheAuthAsync({ ...(await testServer.signIn(MEMBER)), expires_in: -1 });
  await testServer.refuseRefreshTokens();
  await setUnsentChat('1', { 'group-101': { draft: { text: 'Who has', uploads: [] }, messages: [] } });
  await setCurrentSignupStage(SignupStage.Signup);
  const logOut = vi.spyOn(facebookLogin, 'logOut');
  await start();
  await until(() => expect(state().common.globalModal.headerText).toBe('You have been logged out'));
  expect([await getUnsentChat('1'), await getCurrentSignupStage()]).toEqual([null, null]);
  expect(logOut).toHaveBeenCalledOnce();
});

test.each([
  ['the back end and the identity server are down', () => testServer.fail('', 503, '', 100)],
  ['the phone can store nothing', () => void vi.spyOn(keyValueStore, 'remove').mockRejectedValue(new Error('full'))],
])('a sign-out completes when %s', async (_what, disturb) => {
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  await start();
  await until(() => expect(state().auth.account).not.toBeNull());
  disturb();
  app.store.dispatch(SignOutRequest());
  await signedOut();
  expect(state()).toMatchObject({ auth: { isAuthenticated: false }, user: { profile: null } });
  expect(await getCachedAuthTokenAsync()).toBeNull();
});

test('a sign-out holds although the app is closed before the servers have answered', async () => {
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  await start();
  const call = testServer.hold('/setting');
  app.store.dispatch(SignOutRequest());
  await call.reached;
  expect([await secretStore.get(AUTH_TOKEN), await secretStore.get(REFRESH_TOKEN)]).toEqual([null, null]);
  call.release();
  await signedOut();
  expect((await testServer.world()).sessions).toEqual([]);
});

test('a phone that is slow to forget the tokens keeps nobody in the app, and nothing goes on meanwhile', async () => {
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  await start();
  const hanging = testServer.hold('/users/current');
  app.store.dispatch(action(APP_FORCE_REFRESH_REQUEST));
  await hanging.reached;
  testServer.clear();
  let finish = () => {};
  const removal = new Promise<void>((resolve) => (finish = resolve));
  vi.spyOn(secretStore, 'remove').mockReturnValue(removal);
  app.store.dispatch(SignOutRequest());
  await allHeard();
  expect([state().user.profile, testServer.calls('/users/current')]).toEqual([null, []]);
  finish();
  await signedOut();
});

test.each(['/setting', '/connect/revocation'])(
  'a network that returns while %s is under way brings nobody back',
  async (last) => {
    await cacheAuthAsync(await testServer.signIn(MEMBER));
    await start();
    const call = testServer.hold(last);
    app.store.dispatch(SignOutRequest());
    await call.reached;
    testServer.clear();
    app.store.dispatch(action(APP_FORCE_REFRESH_REQUEST));
    await allHeard();
    expect(testServer.calls('/users/current')).toEqual([]);
    call.release();
    await signedOut();
    expect(state()).toMatchObject({ auth: { isAuthenticated: false }, user: { profile: null } });
  },
);

test('whoever logs in in another browser tab before the servers have answered stays signed in', async () => {
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  await start();
  const call = testServer.hold('/connect/revocation');
  app.store.dispatch(SignOutRequest());
  await call.reached;
  const { access_token } = await testServer.signIn('parent@quorvel.test');
  await secretStore.set(AUTH_TOKEN, access_token);
  await keyValueStore.set(TOKEN_TYPE, 'Bearer');
  await keyValueStore.set(EXPIRED_AT, 'Infinity');
  call.release();
  await signedOut();
  expect(state().user.profile?.email).toBe('parent@quorvel.test');
});

test('nobody waits long for a dead line, and the next session is safe from the calls of the last one', async () => {
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  await start();
  const userId = state().user.profile?.id ?? 0;
  const world = await testServer.world();
  world.devices = [{ token: 'phone', userId, state: true, settings: [] }];
  const lastCall = testServer.hold(/GET .*\/setting\//);
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  app.store.dispatch(SignOutRequest());
  await lastCall.reached;
  await allHeard();
  expect(state()).toMatchObject({ common: { pending: true }, user: { profile: null } });
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  await signedOut();

  app.store.dispatch(SignInEmailRequest({ email: MEMBER, password: 'quorvel1' }));
  await until(() => expect(state().user.profile?.id).toBe(userId));
  await allHeard();
  lastCall.release();
  await allHeard();
  expect(testServer.calls(/PUT .*\/setting$/)).toHaveLength(2);
  expect(world.devices).toMatchObject([{ token: 'phone', userId, state: true }]);
  expect(world.chatDevices).toMatchObject([{ token: 'phone', userId }]);
  expect(world.sessions).toHaveLength(1);
  expect(await UserService.getProfile()).toMatchObject({ id: userId });
});

test('a sign-out turns push off and keeps the other notification settings', async () => {
  const world = await testServer.world();
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  await start();
  const { profile } = state().user;
  if (!profile) throw new Error('Nobody is signed in.');
  const userId = profile.id;
  world.devices.push({ token: 'phone', userId, state: true, settings: [EUserSetting.Chat] });
  world.emailOptOuts.push(userId);
  const chat = { removeDevice: vi.fn(async () => {}) };
  const tokens = await getTokens();
  await clearAuthTokens();
  const leave = () => runSaga({}, turnPushOff, profile, chat, tokens).toPromise();

  await leave();
  expect(world.devices).toMatchObject([{ token: 'phone', state: false, settings: [EUserSetting.Chat] }]);
  expect(world.emailOptOuts).toEqual([userId]);

  // The chat service is told all the same.
  testServer.fail('/setting', 500);
  await leave();
  expect(chat.removeDevice.mock.calls).toEqual([
    ['phone', String(userId)],
    ['phone', String(userId)],
  ]);
});
