import { call } from 'typed-redux-saga';
import type { ChatClient } from '@/chat/client/chat-client';
import { until } from '@/foundation/flows/until';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { pushMessages } from '@/platform/push-messages';
import type { ProfileInfo } from '@/user/records';
import { UserService } from '@/user/service';
import { SIGN_OUT_REQUEST } from '../actions';

/** Switches push on for the user who has signed in. A sign-out cancels this, so that it cannot undo the switching off. */
export const joinPushMessages = (userId: number) => until(SIGN_OUT_REQUEST)(switchMessages)(userId, true);

/** After this the phone gets no more messages for the user who leaves. Services that fail are passed over. */
export function* leavePushMessages(profile: ProfileInfo | null, chat: Pick<ChatClient, 'removeDevice'> | null) {
  if (!profile) return;
  const token = yield* switchMessages(profile.id, false);
  if (token && chat) yield* call(() => quietly(chat.removeDevice(token, String(profile.id))));
}

/** Switches push on or off for this phone and keeps its other settings. Returns the phone's push token, if it has one. */
function* switchMessages(userId: number, state: boolean) {
  const token = yield* call(() => quietly(pushMessages.getToken()));
  if (!token) return;
  try {
    const setting = yield* call(UserService.getNotiSetting, userId, token);
    // A device that the back end does not know gets nothing from it.
    if (setting) {
      const { settings, isEmailUnsubscribed = false } = setting;
      yield* call(UserService.changeNotiSetting, userId, { token, state, settings, isEmailUnsubscribed });
    }
  } catch (failure) {
    noteFailure(failure);
  }
  return token;
}
