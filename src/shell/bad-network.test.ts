import { testServer } from '@server/testing/server';
import { BURBANK_FUTSAL } from '@server/world/groups';
import { ORGANISER, PLAYER } from '@server/world/people';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { createPostAction } from '@/boards/actions';
import { dispatchNavigatePrivateChat } from '@/chat/actions';
import { chatClientOf } from '@/chat/selectors';
import { CHANNELS } from '@/chat/testing/calls';
import type { Action } from '@/foundation/store/actions';
import { allHeard, finishCalls } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { dispatchGetMyGroups, getGroupHomeAction } from '@/groups/actions';
import { launchFor, type RunningApp } from './testing/running-app';

let app: RunningApp;
const state = () => app.store.getState();

beforeEach(async () => {
  await testServer.reset();
  app = await launchFor('organiser');
  await until(() => expect(chatClientOf(state())).toBeTruthy());
});
afterEach(() => {
  vi.useRealTimers();
  app.stop();
});

const CALLS_END_AFTER_MS = 20_000;

async function loseConnection(call: RegExp, request: Action) {
  // A read that gets no answer is asked for once more.
  const tries = call.source.startsWith('^GET') || call === CHANNELS ? 2 : 1;
  testServer.cut(call, tries);
  app.store.dispatch(request);
  await until(() => expect(testServer.calls(call)).toHaveLength(tries));
  await allHeard();
}

async function waitInVain(call: RegExp, request: Action) {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  const held = testServer.hold(call);
  // Once it is let go, it must not do what the app has given up on.
  testServer.fail(call);
  app.store.dispatch(request);
  await held.reached;
  await allHeard();
  await vi.advanceTimersByTimeAsync(CALLS_END_AFTER_MS);
  // After a lost write the app looks for it, and once more after a pause.
  held.release();
  await allHeard();
  await vi.advanceTimersByTimeAsync(CALLS_END_AFTER_MS);
  vi.useRealTimers();
  await finishCalls();
}

/** What lies over the screen. */
function overlay() {
  const { pending, showTimeoutCurtain, globalModal } = state().common;
  if (pending) return 'spinner';
  if (showTimeoutCurtain) return 'curtain';
  return globalModal.visible ? 'dialog' : 'nothing';
}

const timesStored = async (text: string) => JSON.stringify(await testServer.world()).split(text).length - 1;
const post = { subject: 'Ball found', message: 'Yellow, at the lower field.', photo: null, tags: [] };

describe.each([
  {
    step: 'reading the own groups',
    call: /^GET .*\/users\/1\/groups/,
    request: dispatchGetMyGroups(ORGANISER),
    isDone: () => Boolean(state().group.myGroups?.length),
    offline: 'nothing',
    timedOut: 'curtain',
  },
  {
    step: 'opening a group',
    call: new RegExp(`^GET .*/groups/${BURBANK_FUTSAL}$`),
    request: getGroupHomeAction(ORGANISER, BURBANK_FUTSAL),
    isDone: () => state().group.selectedGroup?.id === BURBANK_FUTSAL,
    offline: 'dialog',
    timedOut: 'dialog',
  },
  {
    step: 'posting on a board',
    call: /^POST .*\/boards\/401\/posts/,
    request: createPostAction(401, post),
    isDone: async () => (await timesStored(post.message)) === 1,
    // The editor shows the failure.
    offline: 'nothing',
    timedOut: 'nothing',
  },
  {
    step: 'writing to somebody',
    call: CHANNELS,
    request: dispatchNavigatePrivateChat(PLAYER, 'Bring the bibs, please.'),
    isDone: async () => (await timesStored('Bring the bibs, please.')) === 1,
    offline: 'dialog',
    timedOut: 'curtain',
  },
])('$step', ({ call, request, isDone, offline, timedOut }) => {
  test.each([
    ['without a network', loseConnection, offline],
    ['that is never answered', waitInVain, timedOut],
  ])('%s ends, and works at the next try', async (_how, disturb, shown) => {
    await disturb(call, request);
    await until(() => expect(overlay()).toBe(shown));
    expect(await isDone()).toBe(false);

    app.store.dispatch(request);
    await until(async () => expect(await isDone()).toBe(true));
  });
});
