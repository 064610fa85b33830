// @vitest-environment happy-dom
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, cleanup, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TOKEN_FOUND_SUCCESS } from '@/auth/actions';
import { SET_APP_READY } from '@/foundation/common/app-state-actions';
import { type Action, action } from '@/foundation/store/actions';
import type { PushData } from '@/platform/push-messages';
import { rootReducer } from '@/shell/store';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import type { ProfileInfo } from '@/user/records';
import { parseDeepLinkingURL } from './app-links';
import { useLinkListener, usePushOpenListener } from './listeners';
import { convertDeeplinkUrl } from './web-links';

/**
 * `vi.mock` calls are moved above the imports, so the state that their factories share with the
 * tests has to be hoisted too. The hooks put their listeners into `openLink` and `openPush`,
 * through which a test then plays the phone; the other fields say what started the app and when
 * there is a navigator.
 */
const phone = vi.hoisted(() => ({
  openLink: undefined as ((address: string) => void) | undefined,
  openPush: undefined as ((data: PushData) => void) | undefined,
  launchedBy: null as PushData | null,
  launchLink: null as string | null,
  navigable: Promise.resolve(),
}));
vi.mock('@/platform/links', () => ({
  getLaunchLink: async () => phone.launchLink,
  forgetLaunchLink: () => undefined,
  watchLinks(listener: typeof phone.openLink) {
    phone.openLink = listener;
    // Clearing the listener lets a test see whether links are being watched at the moment.
    return () => {
      phone.openLink = undefined;
    };
  },
}));
vi.mock('@/platform/push-messages', () => ({
  pushMessages: {
    watchOpened(listener: typeof phone.openPush) {
      phone.openPush = listener;
    },
    getInitial: async () => phone.launchedBy,
  },
}));
// The promise is read at each call, so a test can still replace it after the mock is set up.
vi.mock('@/foundation/navigation/service', () => ({ whenNavigable: () => phone.navigable }));
vi.mock('./app-links', () => ({ parseDeepLinkingURL: vi.fn() }));
// `checkDeeplinkUrl` stays real, so the listeners still tell web addresses from paths inside the
// app. The replaced function just records what it is given.
vi.mock('./web-links', async (load) => ({ ...(await load<object>()), convertDeeplinkUrl: vi.fn() }));

const WEB = 'https://www.quorvel.test/events/4';
const appReady = action(SET_APP_READY, { ready: true });
const signedIn = action(TOKEN_FOUND_SUCCESS);
/** The tabs open with the profile. */
const hasTabs = action(GET_PROFILE_SUCCESS, { payload: { profile: { id: 2 } as ProfileInfo } });

function listen() {
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  // Spied on before the hooks render, so that the `dispatch` they get from the store is the
  // recorded one.
  const dispatch = vi.spyOn(store, 'dispatch');
  const listeners = () => {
    useLinkListener();
    usePushOpenListener();
  };
  renderHook(listeners, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  // The async `act` lets effects and resolved promises finish, so the next check sees their
  // result.
  return { dispatch, put: (given: Action) => act(async () => void store.dispatch(given)) };
}

beforeEach(() => {
  vi.clearAllMocks();
  Object.assign(phone, { openLink: undefined, openPush: undefined, launchedBy: null, launchLink: null });
  // One test puts a pending promise here, so each test begins with a resolved one.
  phone.navigable = Promise.resolve();
});
afterEach(cleanup);

test('links are followed while a signed-in user is in the app', async () => {
  const { put } = listen();
  await put(appReady);
  // The app is ready, but without a signed-in user the effect returns before it watches links.
  expect(phone.openLink).toBeUndefined();
  await put(signedIn);
  await put(hasTabs);
  await act(async () => phone.openLink?.(WEB));
  expect(vi.mocked(convertDeeplinkUrl).mock.calls).toEqual([[WEB]]);
});

// In the first row the user is signed in when the app becomes ready, so the launch link is fetched
// and then waits for the tabs. In the second, the first ready run finds no user and uses up the
// launch; signing in later starts to watch links but does not fetch that one.
test.each([
  ['opens once, as soon as the tabs are there, for a signed-in user', [signedIn, appReady, hasTabs], [[WEB]]],
  ['opens nothing for somebody who signs in only then', [appReady, signedIn, hasTabs], []],
])('the link that started the app %s', async (_name, steps, followed) => {
  phone.launchLink = WEB;
  const { put } = listen();
  for (const step of steps) {
    // Checked before each step, so a link that is followed ahead of the last step fails the test.
    expect(convertDeeplinkUrl).not.toHaveBeenCalled();
    await put(step);
  }
  expect(vi.mocked(convertDeeplinkUrl).mock.calls).toEqual(followed);
});

// Nobody is signed in, so `appReady` alone makes the app openable and the pending promise of the
// navigator is all that holds the message back.
test('a message that an iPhone hands over before there is a navigator waits for it', async () => {
  let mount = () => {};
  phone.navigable = new Promise((resolve) => {
    mount = resolve;
  });
  const { put } = listen();
  await put(appReady);
  await act(async () => phone.openPush?.({ linkUrl: WEB }));
  expect(convertDeeplinkUrl).not.toHaveBeenCalled();
  await act(async () => mount());
  expect(convertDeeplinkUrl).toHaveBeenCalledWith(WEB);
});

// A channel that cannot be parsed yields no id, but as the field is set, the link beside it is not
// used. The chat service's fields count if the sender is "stream.chat", and "messaging:group-7" is
// cut to "group-7". From another sender the same fields travel on untouched as plain notification
// data.
test.each([
  [
    'a channel, though there is a link',
    { channel: '{"id":"group-7"}', linkUrl: WEB },
    { type: 'NAVIGATE_CHANNEL_REQUEST', channelId: 'group-7' },
  ],
  ['a damaged channel', { channel: '{', linkUrl: WEB }, undefined],
  [
    "the chat service's own fields",
    { sender: 'stream.chat', type: 'message.new', id: 'm-1', cid: 'messaging:group-7', channel_id: 'group-7' },
    { type: 'NAVIGATE_CHANNEL_REQUEST', channelId: 'group-7' },
  ],
  [
    'only a full id of the chat service',
    { sender: 'stream.chat', cid: 'messaging:private-1-2' },
    { type: 'NAVIGATE_CHANNEL_REQUEST', channelId: 'private-1-2' },
  ],
  [
    'such fields from somebody else',
    { sender: 'club', cid: 'messaging:group-7', notificationCode: '1110' },
    {
      type: 'NAVIGATE_SCREEN_REQUEST',
      notificationData: { sender: 'club', cid: 'messaging:group-7', notificationCode: '1110' },
    },
  ],
  [
    'neither',
    { id: '5', notificationCode: '1110' },
    { type: 'NAVIGATE_SCREEN_REQUEST', notificationData: { id: '5', notificationCode: '1110' } },
  ],
])('an opened push message with %s', async (_name, data, expected) => {
  const { dispatch, put } = listen();
  await put(appReady);
  // `put` goes through the spied `dispatch` as well, so its own action is removed from the record
  // first.
  dispatch.mockClear();
  await act(async () => phone.openPush?.(data));
  expect(dispatch.mock.calls).toEqual(expected ? [[expected]] : []);
  expect(convertDeeplinkUrl).not.toHaveBeenCalled();
});

test('the message that launched the app is followed once the splash is gone', async () => {
  phone.launchedBy = { linkUrl: '/events/12' };
  const { put } = listen();
  expect(parseDeepLinkingURL).not.toHaveBeenCalled();
  await put(appReady);
  // A bare path is no web address, so it goes to the parser for paths inside the app, and just
  // once.
  expect(vi.mocked(parseDeepLinkingURL).mock.calls).toEqual([['/events/12']]);
  await act(async () => phone.openPush?.({ linkUrl: WEB }));
  expect(vi.mocked(convertDeeplinkUrl).mock.calls).toEqual([[WEB]]);
});
