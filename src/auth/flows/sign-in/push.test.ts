import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EUserSetting } from '@/foundation/enums';
import { storePushChoice } from '@/foundation/storage/switches';
import { cacheAuthAsync, clearAuthTokens } from '@/foundation/storage/tokens';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { keyValueStore } from '@/platform/key-value-store';
import { pushMessages } from '@/platform/push-messages';
import { createAppStore } from '@/shell/store';
import { registerNotificationsAction, SignInEmailRequest, SignOutRequest } from '../../actions';

const { setBadge } = vi.hoisted(() => ({ setBadge: vi.fn() }));
vi.mock('@/notifications/badge', () => ({ setBadge }));

const MEMBER = 'player@quorvel.test';
const DEVICE = /PUT .*\/device$/;
const SETTING = /PUT .*\/setting$/;

let app: ReturnType<typeof createAppStore>;
let userId = 0;
const device = async () => (await testServer.world()).devices.find(({ token }) => token === 'phone');

beforeEach(async () => {
  await testServer.reset();
  await clearAuthTokens();
  for (const key of await keyValueStore.keys()) await keyValueStore.remove(key);
  // Answered before: the start asks nobody and registers nothing by itself.
  await pushMessages.requestPermission();
  vi.spyOn(pushMessages, 'getToken').mockResolvedValue('phone');
  const world = await testServer.world();
  userId = world.users.find(({ sub }) => sub === 'sample-player')?.id ?? 0;
});
afterEach(() => {
  app.stop();
  vi.restoreAllMocks();
  setBadge.mockReset();
});

test('a sign-in turns the messages on again and leaves what the user has chosen', async () => {
  const world = await testServer.world();
  world.devices.push({ token: 'phone', userId, state: false, settings: [EUserSetting.Chat] });
  world.emailOptOuts.push(userId);
  app = createAppStore();
  app.store.dispatch(SignInEmailRequest({ email: MEMBER, password: 'quorvel1' }));
  await until(async () => expect(await device()).toMatchObject({ state: true, settings: [EUserSetting.Chat] }));
  expect((await testServer.world()).emailOptOuts).toEqual([userId]);
});

test('push stays off after a sign-out', async () => {
  const world = await testServer.world();
  world.devices.push({ token: 'phone', userId, state: true, settings: [] });
  const late = testServer.holdAnswer(/GET .*\/setting\//);
  app = createAppStore();
  app.store.dispatch(SignInEmailRequest({ email: MEMBER, password: 'quorvel1' }));
  await late.reached;
  app.store.dispatch(SignOutRequest());
  await allHeard();
  late.release();
  await allHeard();
  expect(app.store.getState().common.pending).toBe(false);
  expect(await device()).toMatchObject({ state: false });
  expect(testServer.calls(SETTING)).toHaveLength(1);
});

test('the phone is registered once in 30 days and for each push token, and a failed try does not count', async () => {
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  app = createAppStore();
  await until(() => expect(app.store.getState().user.profile).not.toBeNull());
  await allHeard();
  const register = async () => {
    setBadge.mockReset();
    app.store.dispatch(registerNotificationsAction());
    await allHeard();
    expect(setBadge).toHaveBeenCalled();
    return testServer.calls(DEVICE).map(({ status }) => status);
  };

  testServer.clear();
  testServer.fail(DEVICE, 503);
  expect(await register()).toEqual([503]);
  expect(await register()).toEqual([503, 200]);
  expect(await register()).toEqual([503, 200]);
  expect(app.store.getState()).toMatchObject({
    common: { deviceToken: 'phone' },
    auth: { userSetting: { token: 'phone' } },
  });
  expect(setBadge).toHaveBeenCalledWith(app.store.getState().common.userNotificationCount);

  vi.mocked(pushMessages.getToken).mockResolvedValue('renewed');
  expect(await register()).toEqual([503, 200, 200]);

  // A phone that the back end has forgotten would get no messages, which only somebody who turned them off wants.
  const world = await testServer.world();
  world.devices = [];
  expect(await register()).toEqual([503, 200, 200, 200]);
  world.devices = [];
  await storePushChoice(false);
  expect(await register()).toEqual([503, 200, 200, 200]);

  testServer.fail('unreadcount');
  await register();
  expect(setBadge).toHaveBeenCalledWith(0);
});
