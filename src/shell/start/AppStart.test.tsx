// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { chatClientOf } from '@/chat/selectors';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { RequestFailure } from '@/foundation/http/failure';
import { refusal } from '@/foundation/http/testing/calls';
import { getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { facebookLogin } from '@/platform/facebook-login';
import { pushMessages } from '@/platform/push-messages';
import { userFeature } from '@/user/feature';
import { UserService } from '@/user/service';
import { open, openAppAs, resetTestData, standsOn } from '../testing/open-app';

beforeEach(resetTestData);
afterEach(() => void vi.restoreAllMocks());

/**
 * The spy has to be in place before `openAppAs`, because start-up asks for the launching message.
 * `metaData` is a JSON string, so the 12 in it must be parsed before it can reach `EventPage` as
 * `eventInfo.id`.
 */
const launchWithPush = () =>
  vi
    .spyOn(pushMessages, 'getInitial')
    .mockResolvedValue({ id: '1', notificationCode: '3110', metaData: JSON.stringify({ eventId: 12 }) });

test('the push message that launched the app opens its target, also when the profile takes two tries', async () => {
  const initial = launchWithPush();
  // Rejects just the first call, before any request is made, so the request held on the next line
  // is the second try.
  vi.spyOn(UserService, 'getProfile').mockRejectedValueOnce(new RequestFailure('Network Error'));
  const secondTry = testServer.hold(/^GET .*\/users\/current$/);
  await openAppAs('organiser');
  await standsOn('IntroPage');
  // While the profile is outstanding the message must wait: no notification has been updated on
  // the server yet.
  expect(testServer.calls(/^PUT .*\/notifications/)).toEqual([]);
  secondTry.release();
  expect(await standsOn('EventPage')).toMatchObject({ eventInfo: { id: 12 } });
  expect(initial).toHaveBeenCalledOnce();
});

test('it leads somebody who is signed out to the sign-in', async () => {
  launchWithPush();
  await openAppAs(null);
  await standsOn('SignIn');
});

async function refuseSession() {
  // The expired access token forces a renewal, and the refused refresh token makes it fail. Three
  // calls at once then share that outcome, which is why `logOut` is expected once and not three
  // times.
  await testServer.expireAccessTokens();
  await testServer.refuseRefreshTokens();
  await Promise.all([1, 2, 3].map(() => refusal(UserService.getProfile())));
}

test('a refused session is a sign-out, once for all the calls that were waiting', async () => {
  const { store } = await openAppAs('organiser');
  // Spied on while the user is signed in, since the client has to be taken from the state before
  // the sign-out.
  const disconnect = vi.spyOn(chatClientOf(store.getState()) ?? expect.unreachable('no chat'), 'disconnect');
  const logOut = vi.spyOn(facebookLogin, 'logOut');
  await open('Settings');
  await refuseSession();

  await standsOn('IntroPage');
  expect(store.getState()).toMatchObject({ auth: { isAuthenticated: false }, user: { profile: null } });
  expect(await getCachedAuthTokenAsync()).toBeNull();
  expect(disconnect).toHaveBeenCalled();
  expect(logOut).toHaveBeenCalledOnce();
});

test('a session that is refused in the middle of the sign-up leads to the intro too', async () => {
  const { store } = await openAppAs('organiser');
  // Puts a signed-in user back into an unfinished sign-up. `allHeard` lets the navigator follow
  // before `SelectRole` is opened.
  store.dispatch(action(SET_USER_READY, { ready: false }));
  await allHeard();
  await open('SelectRole');
  await refuseSession();
  await standsOn('IntroPage');
});

test('a renewal that only fails signs nobody out', async () => {
  await openAppAs('organiser');
  await testServer.expireAccessTokens();
  // A 503 leaves open whether the session is still valid, so the caller gets the failure and the
  // user stays on the home screen.
  testServer.fail('/connect/token', 503);
  expect(await refusal(UserService.getProfile())).toBe(503);
  await standsOn('HomeScreen');
});

test("a signed-out user's first screen stands before the features' flows are started", async () => {
  // `laterRoot` looks up `laterFlows` when it runs, so a spy set before the store is created gets
  // counted.
  const laterFlows = vi.spyOn(userFeature, 'laterFlows');
  const { store } = await openAppAs(null);
  expect(laterFlows).not.toHaveBeenCalled();
  store.dispatch({ type: 'ANYTHING' });
  expect(laterFlows).toHaveBeenCalledOnce();
});
