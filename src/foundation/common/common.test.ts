import { expect, test } from 'vitest';
import { action } from '@/foundation/store/actions';
import * as common from './actions';
import { SET_USER_READY } from './app-state-actions';
import { common as reducer } from './reducer';
import { common as uiReducer } from './ui-reducer';

const start = reducer(undefined, { type: '' });
const after = (...actions: { type: string }[]) => actions.reduce(reducer, start);

test('every common action type equals its name', () => {
  const types = Object.entries(common).filter(([name]) => name === name.toUpperCase());
  expect(types).toHaveLength(41);
  for (const [name, value] of types) expect(value).toBe(name);
});

test('app-state actions are known by their value, not by their name', () => {
  const ready = uiReducer(undefined, { type: '' });
  expect(uiReducer(ready, { type: 'SET_USER_READY', ready: false } as never)).toBe(ready);
  expect(uiReducer(ready, action(SET_USER_READY, { ready: false }))).toEqual({ ...ready, userReady: false });
});

test('nothing of one dialog reaches the next', () => {
  const first = after(common.openGlobalConfirmModal({ text: 'Leave?', cancel: true, onPress: () => undefined }));
  const second = reducer(first, common.openGlobalConfirmModal({ text: 'Done' }));
  expect(second.globalModal).toEqual({ text: 'Done', visible: true });
  expect(reducer(second, common.closeGlobalConfirmModal()).globalModal).toEqual({ visible: false });
});

test('a sign-out clears what belongs to the person and keeps what belongs to the device', () => {
  const device = [
    action(common.UPDATE_NET_INFO, { isInternetReachable: false }),
    action(common.PENDING_ON),
    action(common.INCREASE_PENDING_COUNT),
  ];
  const person = [
    common.updateDeviceToken('phone'),
    action(common.UPDATE_NOTIFICATION_COUNT, { notificationCount: 3 }),
    action(common.UPDATE_USER_NOTIFICATION_SUCCESS, { userNotificationCount: 2 }),
    common.openNotificationSetting(),
  ];
  expect(after(...device, ...person, action(common.DEHYDRATE_COMMON_STORE))).toEqual(after(...device));
});
