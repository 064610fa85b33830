// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { act, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { GET_NOTI_SETTING_SUCCESS, GetNotiSetting, SignOutRequest } from '@/auth/actions';
import { updateDeviceToken } from '@/foundation/common/actions';
import {
  chatPermissionOffAsyncStorage,
  checkAPIPushNotificationAsyncStorage,
  checkChatPermissionAsyncStorage,
  storePushChoice,
} from '@/foundation/storage/switches';
import { action } from '@/foundation/store/actions';
import { pushMessages } from '@/platform/push-messages';
import { openAppAs, press, resetTestData, show } from '@/shell/testing/open-app';
import { playersPhone, returnToApp } from '../testing/phone';
import { NotificationAlert } from './NotificationAlert';

/**
 * `queryByText` returns null where `getByText` would throw, so absence can be asserted as well.
 */
const isShown = () => screen.queryByText('Notifications turned off.') !== null;

beforeEach(resetTestData);

/** Places the banner, with the chat connected and its messages off. `state` is what the store knows of the setting. */
async function place(state?: boolean) {
  const { store } = await openAppAs('player');
  // The start of the app stores 'on' for the chat. Waiting for that keeps the late write from
  // undoing the 'off' stored below.
  await waitFor(async () => expect(await checkChatPermissionAsyncStorage(2)).toBe('on'));
  (await testServer.world()).chatDevices.length = 0;
  await chatPermissionOffAsyncStorage(2);

  // Builds a new object on each call. The banner compares settings by identity, so repeating the
  // same state still counts as a changed setting.
  const know = (state: boolean) => {
    const userSetting = { token: 'phone', state, settings: [], isEmailUnsubscribed: false };
    act(() => void store.dispatch(action(GET_NOTI_SETTING_SUCCESS, { userSetting })));
  };
  // When `state` is left out, the banner falls back on what `useIsPushOff` finds on the phone.
  if (state !== undefined) know(state);
  await show(<NotificationAlert />);
  return { store, know };
}

// A setting in the store decides alone: state true hides the banner even at permission 0. Without
// a setting or a remembered choice the permission decides, and only 0 counts as missing, so 2
// hides the banner.
test.each([
  { permission: 1, state: false, shows: true },
  { permission: 0, state: true, shows: false },
  { permission: 0, state: undefined, shows: true },
  { permission: 2, state: undefined, shows: false },
])('permission $permission, setting $state: shown is $shows', async ({ permission, state, shows }) => {
  (await playersPhone()).permission = permission;
  await place(state);
  expect(isShown()).toBe(shows);
});

// With no setting in the store, a remembered choice outranks the permission: 'off' shows the
// banner at permission 1, and 'on' hides it at permission 0.
test.each([
  { choice: false, permission: 1, canAsk: false, shows: true },
  { choice: true, permission: 0, canAsk: false, shows: false },
  { choice: undefined, permission: 0, canAsk: true, shows: false },
])(
  'right after the start: choice $choice, permission $permission, still to be asked $canAsk: shown is $shows',
  async (start) => {
    (await playersPhone()).permission = start.permission;
    vi.spyOn(pushMessages, 'canAskForPermission').mockResolvedValue(start.canAsk);
    if (start.choice !== undefined) await storePushChoice(start.choice);
    const { store } = await place();
    expect(isShown()).toBe(start.shows);

    // A user who has just refused them is offered to turn them on.
    if (start.canAsk) await act(async () => store.dispatch(updateDeviceToken('phone')));
    // In the third row `canAsk` stays true, so the new token alone turns `!isAllowed && (!canAsk
    // || deviceToken !== '')` from false to true.
    expect(isShown()).toBe(start.shows || start.canAsk);
  },
);

test('the phone remembers what the back end says, until somebody signs out', async () => {
  await playersPhone({ state: false });
  const { store } = await place();
  await act(async () => store.dispatch(GetNotiSetting('phone')));
  await waitFor(async () => expect(await checkAPIPushNotificationAsyncStorage()).toBe('off'));
  await act(async () => store.dispatch(SignOutRequest()));
  // Null means that no choice is remembered, so for the next user the permission decides again,
  // not the choice of the one who left.
  await waitFor(async () => expect(await checkAPIPushNotificationAsyncStorage()).toBeNull());
});

test('a dismissal lasts until the next foreground or setting; a permission that the app has got meanwhile counts', async () => {
  const phone = await playersPhone();
  phone.permission = 0;
  const { store, know } = await place();
  await press('Dismiss');
  expect(isShown()).toBe(false);
  await returnToApp();
  expect(isShown()).toBe(true);

  phone.permission = 1;
  // A changed permission is not noticed by itself; the new token makes `useIsPushOff` read it
  // again.
  await act(async () => store.dispatch(updateDeviceToken('phone')));
  expect(isShown()).toBe(false);

  know(false);
  await press('Dismiss');
  // Same state as the dismissed setting but another object, so the dismissal no longer applies.
  know(false);
  expect(isShown()).toBe(true);
});

// In the second row the first read finds no setting, so `readDeviceSetting` registers the phone
// and reads again. Without that step `isEmailUnsubscribed` would fall back to false, and the save
// would undo the opt-out.
test.each([
  ['knows', { state: false }],
  ['does not know', null],
])('"Turn on" keeps the e-mail opt-out on a phone that the back end %s', async (_knows, setting) => {
  const phone = await playersPhone(setting);
  phone.optOutOfEmail();
  await place(false);
  await press('Turn on');
  await waitFor(() => expect(isShown()).toBe(false));
  expect(phone.stored()).toEqual({
    state: true,
    settings: ['GroupAndEvent', 'Chat'],
    isEmailUnsubscribed: true,
    getsChat: true,
  });
  expect(await checkChatPermissionAsyncStorage(2)).toBe('on');
});

test('"Turn on" says when it has failed, and when the permission is missing', async () => {
  const phone = await playersPhone({ state: false });
  const { store } = await place(false);
  testServer.fail(/PUT .*\/setting$/);
  await press('Turn on');
  await waitFor(() => expect(store.getState().common.globalModal.text).toMatch(/cannot be completed/));
  // The save rejects before it dispatches, so the store still holds the setting with state false.
  expect(isShown()).toBe(true);

  phone.permission = 0;
  await press('Turn on');
  await screen.findByText('You need to grant the permission for notifications in Settings');
  await press('Cancel');
  // A missing permission does not stop the save. The store then holds a setting with state true,
  // which outranks permission 0.
  await waitFor(() => expect(isShown()).toBe(false));
});
