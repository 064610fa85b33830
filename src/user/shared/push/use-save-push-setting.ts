import { useStore } from 'react-redux';
import { GET_NOTI_SETTING_SUCCESS } from '@/auth/actions';
import { chatClientOf } from '@/chat/selectors';
import { EUserSetting } from '@/foundation/enums';
import { holdSession } from '@/foundation/http/session';
import { mergeList } from '@/foundation/merge';
import { storePushChoice } from '@/foundation/storage/switches';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { pushMessages } from '@/platform/push-messages';
import type { UserSettingInfo } from '../../records';
import { profileOf } from '../../selectors';
import { UserService } from '../../service';
import { readDeviceSetting, saveDeviceSetting, switchChatMessages } from './device-setting';

interface PushSetting extends Pick<UserSettingInfo, 'state' | 'settings'> {
  /** The kinds of message that were on when the user began to choose: only what differs from them is changed. */
  found?: EUserSetting[];
}

/**
 * Saves this device's push setting to the back end, the chat service and the store. Rejects if either service fails; a
 * change that the other has made is not rolled back.
 */
export function useSavePushSetting() {
  const store = useStore<RootState>();

  return async (userId: number, setting: PushSetting): Promise<void> => {
    const { state, found } = setting;
    const checkSession = holdSession();
    // Not the store's token, which is empty for the first seconds after launch.
    const token = await pushMessages.getToken();
    checkSession();
    const current = await readDeviceSetting(userId, token);
    const isEmailUnsubscribed = current?.isEmailUnsubscribed ?? false;
    const settings =
      found && current ? mergeList({ found, edited: setting.settings, current: current.settings }) : setting.settings;
    await saveDeviceSetting(userId, { token, state, settings, isEmailUnsubscribed });
    await storePushChoice(state);

    const isWanted = state && settings.includes(EUserSetting.Chat);
    const isChatUpdated = await switchChatMessages(chatClientOf(store.getState()), { userId, token, isWanted });

    const userSetting = await UserService.getNotiSetting(userId, token);
    const isStillSignedIn = profileOf(store.getState())?.id === userId;
    if (isStillSignedIn) store.dispatch(action(GET_NOTI_SETTING_SUCCESS, userSetting ? { userSetting } : {}));
    if (!isChatUpdated) throw new Error('Chat notifications could not be changed');
  };
}
