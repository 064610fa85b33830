import { useStore } from 'react-redux';
import { GET_NOTI_SETTING_SUCCESS } from '@/auth/actions';
import { chatClientOf } from '@/chat/selectors';
import { EUserSetting } from '@/foundation/enums';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { pushMessages } from '@/platform/push-messages';
import type { UserSettingInfo } from '../../records';
import { profileOf } from '../../selectors';
import { UserService } from '../../service';
import { keepPushChoice, readDeviceSetting, switchChatMessages } from './device-setting';

interface Wish extends Pick<UserSettingInfo, 'state' | 'settings'> {
  /** Left out, the choice that the back end holds stays. */
  isEmailUnsubscribed?: boolean;
}

/**
 * Tells the back end, the chat service and the store what this phone is to be told of. Rejects unless both services have
 * followed; what one of them has done by then stays.
 */
export function useSavePushSetting() {
  const store = useStore<RootState>();

  return async (userId: number, wish: Wish): Promise<void> => {
    const { state, settings } = wish;
    // Not the store's token: that one is empty during the first seconds of a run.
    const token = await pushMessages.getToken();
    const isEmailUnsubscribed =
      wish.isEmailUnsubscribed ?? (await readDeviceSetting(userId, token))?.isEmailUnsubscribed ?? false;
    await UserService.changeNotiSetting(userId, { token, state, settings, isEmailUnsubscribed });
    await keepPushChoice(state);

    const wantsChat = state && settings.includes(EUserSetting.Chat);
    const hasChatFollowed = await switchChatMessages(chatClientOf(store.getState()), token, wantsChat);

    const userSetting = await UserService.getNotiSetting(userId, token);
    const isStillSignedIn = profileOf(store.getState())?.id === userId;
    if (isStillSignedIn) store.dispatch(action(GET_NOTI_SETTING_SUCCESS, userSetting ? { userSetting } : {}));
    if (!hasChatFollowed) throw new Error('Chat notifications could not be changed');
  };
}
