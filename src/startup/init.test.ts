import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import { takePrefetchedEvents } from '@/explore/home-events';
import { HYDRATE_SCREEN_REQUEST, INIT_APP_REQUEST } from '@/foundation/common/actions';
import { navigate, reset } from '@/foundation/navigation/service';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { cacheAuthAsync, clearAuthTokens, getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { untilInRealTime } from '@/foundation/testing/until';
import { createAppStore } from '@/shell/store';
import type { ProfileInfo } from '@/user/records';
import { UserService } from '@/user/service';

const navigator = vi.hoisted(() => ({ mount: () => {}, mounted: Promise.resolve() }));
vi.mock('@/foundation/navigation/service', () => ({
  navigate: vi.fn(),
  reset: vi.fn(),
  whenNavigable: () => navigator.mounted,
}));

const MEMBER = 'organiser@quorvel.test';
const WITHOUT_PROFILE = 'new@quorvel.test';
const PROFILE = '/users/current';
const REFRESH = '/connect/token';

let app: ReturnType<typeof createAppStore>;
const state = () => app.store.getState();

const signIn = async (email: string, expires_in = 3600) =>
  cacheAuthAsync({ ...(await testServer.signIn(email)), expires_in });
const launch = () => {
  app = createAppStore();
};
const seen = (path: string) => testServer.calls(path).length;

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  navigator.mounted = new Promise((mount) => {
    navigator.mount = mount;
  });
  await testServer.reset();
  await clearAuthTokens();
  await setCurrentSignupStage(null);
});
afterEach(() => {
  app.stop();
  vi.useRealTimers();
  vi.clearAllMocks();
  vi.restoreAllMocks();
});

test('a signed-out user gets to the app without a call', async () => {
  launch();
  await untilInRealTime(() => state().chat.chatInitialized);
  expect(state()).toMatchObject({ auth: { isAuthenticated: false }, ui: { common: { appReady: true } } });
  expect(testServer.calls()).toEqual([]);
});

test('an expired token is refreshed once, before the profile is read', async () => {
  await signIn(MEMBER, -1);
  launch();
  await untilInRealTime(() => state().user.profile !== null);
  expect(
    testServer
      .calls()
      .map(({ method, path }) => `${method} ${path}`)
      .slice(0, 2),
  ).toEqual(['POST /identity-server/connect/token', 'GET /api/v5.4/users/current']);
  expect(seen(REFRESH)).toBe(1);
  expect(state()).toMatchObject({
    auth: { isAuthenticated: true },
    user: { profile: { email: MEMBER } },
    ui: { common: { userReady: true, appReady: true } },
  });
});

test('a refused refresh signs the user out', async () => {
  await signIn(MEMBER, -1);
  await testServer.refuseRefreshTokens();
  launch();
  await untilInRealTime(() => state().chat.chatInitialized);
  expect(state().auth.isAuthenticated).toBe(false);
  expect(await getCachedAuthTokenAsync()).toBeNull();
  expect(seen(PROFILE)).toBe(0);
});

test('a refresh that fails on the way leaves the user signed in', async () => {
  await signIn(MEMBER, -1);
  testServer.fail(REFRESH, 503);
  launch();
  await untilInRealTime(() => state().user.profile !== null);
  expect(
    testServer
      .calls(REFRESH)
      .slice(0, 2)
      .map(({ status }) => status),
  ).toEqual([503, 200]);
});

test('the profile is asked for again when the first try fails', async () => {
  await signIn(MEMBER);
  testServer.fail(PROFILE, 500);
  launch();
  await untilInRealTime(() => state().user.profile !== null);
  expect(seen(PROFILE)).toBe(2);
  expect(state().common.showTimeoutCurtain).toBe(false);
});

test('a signed-in user sees the number of unread notifications', async () => {
  await signIn(MEMBER);
  testServer.answer('/api/v5.1/notifications', { unreadCount: 4 });
  launch();
  await untilInRealTime(() => state().common.userNotificationCount === 4);
});

test('while the profile is slow or missing, a signed-in user is none to sign up, and can ask for more tries', async () => {
  await signIn(MEMBER);
  testServer.fail(PROFILE, 500, undefined, 5);
  launch();
  await untilInRealTime(() => state().ui.common.appReady);
  expect(state().auth.startPhase).toBe('loading');
  await untilInRealTime(() => state().auth.startPhase === 'failed');
  expect(seen(PROFILE)).toBe(5);
  expect(state()).toMatchObject({ user: { profile: null }, ui: { common: { appReady: true } } });

  app.store.dispatch(action(HYDRATE_SCREEN_REQUEST));
  await untilInRealTime(() => state().user.profile !== null);
  expect(state().auth.startPhase).toBeNull();
});

test('on a bad line, the spinner after a long absence stays for one try and not for all of them', async () => {
  await signIn(MEMBER);
  launch();
  await untilInRealTime(() => state().user.profile !== null);
  await allHeard();
  const firstTry = testServer.hold(PROFILE);
  app.store.dispatch(action(HYDRATE_SCREEN_REQUEST));
  await firstTry.reached;
  testServer.fail(PROFILE, 503);
  const secondTry = testServer.hold(PROFILE);
  await vi.advanceTimersByTimeAsync(1000);
  expect(state().common.hydrate).toBe(true);

  firstTry.release();
  await secondTry.reached;
  await vi.advanceTimersByTimeAsync(1000);
  expect(state().common.hydrate).toBe(false);
  secondTry.release();
});

test('a session that turns out to be refused ends at the intro, with a word', async () => {
  await signIn(MEMBER);
  await testServer.expireAccessTokens();
  await testServer.refuseRefreshTokens();
  launch();
  await untilInRealTime(() => state().common.globalModal.visible);
  await allHeard();
  expect(state()).toMatchObject({
    auth: { isAuthenticated: false, startPhase: null },
    common: { globalModal: { text: 'Your session has ended. Please log in again.' } },
  });
});

test('an account without a profile is asked for its information 3 seconds later', async () => {
  await signIn(WITHOUT_PROFILE);
  const identity = vi.spyOn(UserService, 'getIdentity');
  launch();
  await untilInRealTime(() => identity.mock.settledResults[0]?.type === 'fulfilled');
  expect(seen(PROFILE)).toBe(5);

  await vi.advanceTimersByTimeAsync(2999);
  expect(state().common.globalModal.visible).toBe(false);
  await vi.advanceTimersByTimeAsync(1);
  await untilInRealTime(() => state().common.globalModal.visible);
  const { globalModal, showTimeoutCurtain } = state().common;
  expect(globalModal).toMatchObject({ visible: true, headerText: 'Info', buttonText: 'Go' });
  expect(showTimeoutCurtain).toBe(false);
  expect(state().auth.startPhase).toBeNull();

  globalModal.onBackdropPress?.();
  expect(navigate).toHaveBeenCalledWith('ConfirmInformation', {
    firstName: '',
    lastName: '',
    email: WITHOUT_PROFILE,
    emailDisabled: false,
  });
});

test('a user without a home completes the profile as soon as the navigator shows', async () => {
  const { users } = await testServer.world();
  for (const user of users) user.locations = [];
  await signIn(MEMBER);
  launch();
  await untilInRealTime(() => state().ui.common.appReady);
  expect(navigate).not.toHaveBeenCalled();

  navigator.mount();
  await untilInRealTime(() => vi.mocked(navigate).mock.calls.length > 0);
  expect(navigate).toHaveBeenCalledWith('ConfirmInformation', {
    firstName: 'Maya',
    lastName: 'Torres',
    email: MEMBER,
    emailDisabled: false,
  });
  expect(state().user.profile).toBeNull();
});

test('an unfinished sign-up goes on where it stopped', async () => {
  await signIn(MEMBER);
  await setCurrentSignupStage(SignupStage.Topics);
  launch();
  await untilInRealTime(() => !state().ui.common.userReady);
  expect(state().user.profile?.email).toBe(MEMBER);

  await vi.advanceTimersByTimeAsync(1499);
  navigator.mount();
  expect(reset).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(reset).toHaveBeenCalledWith(0, ['UserTopics']);
  expect(navigate).toHaveBeenCalledWith('UserTopics', { fromSignup: true });

  // A later run, when the network is back, leaves the user what is chosen on the page.
  await allHeard();
  testServer.clear();
  app.store.dispatch(action(INIT_APP_REQUEST));
  await untilInRealTime(() => seen('/notifications') > 0);
  await vi.advanceTimersByTimeAsync(1500);
  expect(reset).toHaveBeenCalledOnce();
});

test('a stage that no screen serves does not lock the user out', async () => {
  await signIn(MEMBER);
  await setCurrentSignupStage(SignupStage.Signup);
  launch();
  await untilInRealTime(() => state().ui.common.appReady);
  expect(state().ui.common.userReady).toBe(true);
  expect(await getCurrentSignupStage()).toBeNull();
});

test('a profile that arrives after the sign-out is dropped', async () => {
  await signIn(MEMBER);
  const profile = testServer.holdAnswer(PROFILE);
  const revocation = testServer.hold('/connect/revocation');
  launch();
  await profile.reached;
  app.store.dispatch(SignOutRequest());
  await revocation.reached;
  profile.release();
  await allHeard();
  revocation.release();
  await untilInRealTime(() => state().chat.chatInitialized && !state().common.pending);
  expect(state().user.profile).toBeNull();
});

test('the events prefetched for the home screen belong to one reading of the profile, and count once', async () => {
  await signIn(MEMBER);
  launch();
  await untilInRealTime(() => state().ui.common.appReady);
  await allHeard();
  const profile = state().user.profile as ProfileInfo;
  expect(takePrefetchedEvents({ ...profile })).toBeUndefined();
  expect((await takePrefetchedEvents(profile))?.items).not.toEqual([]);
  expect(takePrefetchedEvents(profile)).toBeUndefined();
});
