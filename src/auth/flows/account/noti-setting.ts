import { call, put, select } from 'typed-redux-saga';
import { addChatDevice, storeChatPushSetting } from '@/chat/push-device';
import { chatClientOf } from '@/chat/selectors';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { EUserSetting } from '@/foundation/enums';
import { oneAtATime } from '@/foundation/flows/waiting';
import { orElse } from '@/foundation/storage/quietly';
import {
  checkAPIPushNotificationAsyncStorage,
  checkChatPermissionAsyncStorage,
  storePushChoice,
} from '@/foundation/storage/switches';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { profileOf } from '@/user/selectors';
import { UserService } from '@/user/service';
import { readDeviceSetting } from '@/user/shared/push/device-setting';
import {
  CHANGE_NOTI_SETTING_REQUEST,
  type ChangeNotiSetting,
  GET_NOTI_SETTING_REQUEST,
  GET_NOTI_SETTING_SUCCESS,
  GetNotiSetting,
  INIT_NOTI_SETTING_REQUEST,
} from '../../actions';
import { succeeds } from '../succeeds';

/** Loads this device's notification setting. */
export const getNotiSetting = () => oneAtATime(GET_NOTI_SETTING_REQUEST, read);

function* read({ deviceToken }: ReturnType<typeof GetNotiSetting>) {
  const profile = yield* select(profileOf);
  if (!profile) return;
  try {
    // A phone that the back end has forgotten is registered again, unless the user wants no messages on it.
    const choice = yield* call(() => orElse(checkAPIPushNotificationAsyncStorage(), null));
    const readSetting = choice === 'off' ? UserService.getNotiSetting : readDeviceSetting;
    const userSetting = yield* call(readSetting, profile.id, deviceToken);
    yield* put(action(GET_NOTI_SETTING_SUCCESS, userSetting ? { userSetting } : {}));
    if (!userSetting) return;
    const { state, settings } = userSetting;
    yield* call(storePushChoice, state);
    // The last sign-in has turned all messages on again, or an earlier version has stored "off" for another user or after one
    // failed registration. A list without the chat proves nothing, since a new phone's may be empty.
    const isOffByMistake =
      state &&
      settings.includes(EUserSetting.Chat) &&
      (yield* call(checkChatPermissionAsyncStorage, profile.id)) === 'off';
    if (!isOffByMistake) return;
    // Stored first, so that the next connection repeats it if the chat service can't be told now.
    yield* call(storeChatPushSetting, profile.id, true);
    const client = yield* select(chatClientOf);
    if (client) yield* call(addChatDevice, client, deviceToken);
  } catch (error) {
    yield* checkTimeout(error);
  }
}

/** @unused Nothing sends its request: the settings screen loads the setting itself. */
export const initNotiSetting = () =>
  oneAtATime(INIT_NOTI_SETTING_REQUEST, function* () {
    const deviceToken = yield* select((state: RootState) => state.common.deviceToken);
    yield* put(GetNotiSetting(deviceToken));
  });

/** @unused Nothing sends its request: the settings screen saves the setting itself. */
export const changeNotiSetting = () => oneAtATime(CHANGE_NOTI_SETTING_REQUEST, write);

function* write({ userSetting }: ReturnType<typeof ChangeNotiSetting>) {
  const profile = yield* select(profileOf);
  if (profile) yield* succeeds(() => UserService.changeNotiSetting(profile.id, userSetting));
}
