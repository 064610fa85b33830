import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { registerNotificationsAction, SignOutRequest } from '@/auth/actions';
import { heard } from '@/foundation/http/testing/calls';
import { getUserEventsTime, setUserEventsTime, setUserPostTime } from '@/foundation/storage/last-checks';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { keyValueStore } from '@/platform/key-value-store';
import { pushMessages } from '@/platform/push-messages';
import { launchFor, type RunningApp } from '@/shell/testing/running-app';
import * as does from '../actions';

const USER_ID = 2;

let app: RunningApp;
const dispatch = (...actions: { type: string }[]) => actions.forEach(app.store.dispatch);
const seen = (match: RegExp) => testServer.calls(match);
const marks = () => app.store.getState().ui.user;

async function launch() {
  app?.stop();
  app = await launchFor('player');
}

beforeEach(async () => {
  await testServer.reset();
  for (const key of await keyValueStore.keys()) await keyValueStore.remove(key);
  await launch();
});
afterEach(() => {
  app.stop();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const NEWS = /\/exists/;
const look = () => action(does.GET_USER_UNREAD_MARK, { userId: USER_ID });
/** Since when each kind of news was asked for: "events 2026-01-01T00:00:00.000Z". */
const asked = () =>
  seen(NEWS)
    .map(({ path }) => new URL(path, 'http://server'))
    .map(({ pathname, searchParams }) => `${pathname.split('/').at(-2)} ${searchParams.get('cursorDateTime')}`)
    .sort();

test('unread marks are requested once per launch and stored', async () => {
  vi.setSystemTime('2026-05-10T12:00:00Z');
  await setUserPostTime('2026-05-01T08:00:00.000Z');
  testServer.answer('/posts/exists', true);
  testServer.answer('/events/exists', false);
  testServer.fail('/coaches/exists');
  dispatch(look(), look());
  await heard(NEWS, 3);
  await until(() => expect(marks().newPosts).toBe(true));
  await until(async () => expect(await getUserEventsTime()).not.toBeNull());
  expect(asked()).toEqual([
    'coaches 2026-05-09T12:00:00.000Z',
    'events 2026-05-09T12:00:00.000Z',
    'posts 2026-05-01T08:00:00.000Z',
  ]);
  expect(marks()).toEqual({ newEvents: false, newPosts: true, newTrainings: false });

  dispatch(look());
  await heard(NEWS, 3);
  // The next user of the phone gets none of the marks.
  dispatch(action(does.DEHYDRATE_USER_STORE));
  expect(marks().newPosts).toBe(false);

  await launch();
  dispatch(look());
  await heard(NEWS, 3);
  expect(asked()).toEqual([
    'coaches 2026-05-09T12:00:00.000Z',
    'events 2026-05-10T12:00:00.000Z',
    'posts 2026-05-01T08:00:00.000Z',
  ]);
});

test('a failed check for new events is repeated at the next launch', async () => {
  await setUserEventsTime('2026-05-01T08:00:00.000Z');
  for (const _run of ['first', 'second']) {
    testServer.fail('/events/exists');
    dispatch(look());
    await heard(NEWS, 3);
    expect(asked()[1]).toBe('events 2026-05-01T08:00:00.000Z');
    await launch();
  }
});

test('the phone of a new user is registered after the one question for the permission, whatever the answer', async () => {
  const question = vi.spyOn(pushMessages, 'requestPermission').mockResolvedValue(false);
  // Android shows the question a second time.
  vi.spyOn(pushMessages, 'canAskForPermission').mockResolvedValue(true);
  const devices = async () => (await testServer.world()).devices.filter(({ userId }) => userId === USER_ID);
  dispatch(action(does.REGISTER_DEVICE_REQUEST));
  await until(async () => expect(await devices()).toHaveLength(1));
  expect((await devices())[0]).toMatchObject({ token: await pushMessages.getToken(), platform: 'PC' });

  await allHeard();
  // The home screen asks for the same a little later.
  dispatch(registerNotificationsAction());
  await allHeard();
  expect(seen(/users.*\/device$/)).toHaveLength(1);

  await launch();
  dispatch(action(does.REGISTER_DEVICE_REQUEST));
  await allHeard();
  expect(question).toHaveBeenCalledTimes(1);
  expect(seen(/users.*\/device$/)).toEqual([]);
});

test.each([
  ['topics', does.putUserTopicsAction, [100, 101]],
  ['sports', does.putUserSportsAction, [1, 2]],
] as const)('quick choices of %s all arrive, and the last one stands', async (kind, choose, chosen) => {
  const ids = () => app.store.getState().entities.user[kind].map(({ id }) => id);
  const saves = new RegExp(`^PUT .*/${kind}`);
  dispatch(choose([chosen[0]]), choose([]), choose([...chosen]));
  await heard(saves, 3);
  expect(ids()).toEqual(chosen);

  testServer.fail(saves);
  dispatch(choose([]));
  await heard(saves, 4);
  expect(seen(saves).at(-1)?.status).toBe(500);
  expect(ids()).toEqual(chosen);

  dispatch(choose([]));
  await until(() => expect(ids()).toEqual([]));
});

test('a profile that arrives after the sign-out is dropped', async () => {
  const late = testServer.holdAnswer('/users/current');
  dispatch(action(does.GET_PROFILE_REQUEST));
  await late.reached;
  dispatch(SignOutRequest());
  await allHeard();
  late.release();
  await heard(/current/);
  expect(app.store.getState().user.profile).toBeNull();
});
