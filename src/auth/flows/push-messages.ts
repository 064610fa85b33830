import { call } from 'typed-redux-saga';
import type { ChatClient } from '@/chat/client/chat-client';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import type { Tokens } from '@/foundation/storage/tokens';
import { pushMessages } from '@/platform/push-messages';
import type { ProfileInfo } from '@/user/records';
import { UserService } from '@/user/service';
import { lastCallsEnd } from '../last-calls';

/** Turns push on after a sign-in. */
export function* turnPushOn(userId: number) {
  yield* call(lastCallsEnd);
  yield* setPushState(userId, true);
}

/** Turns off the back end's and the chat's push messages for somebody who has signed out. Failures are ignored. */
export function* turnPushOff(profile: ProfileInfo, chat: Pick<ChatClient, 'removeDevice'> | null, tokens: Tokens) {
  const token = yield* setPushState(profile.id, false, tokens);
  if (token && chat) yield* call(() => quietly(chat.removeDevice(token, String(profile.id))));
}

/** Switches push on or off for this phone and keeps its other settings. Returns the phone's push token, if it has one. */
function* setPushState(userId: number, state: boolean, tokens?: Tokens) {
  const token = yield* call(() => quietly(pushMessages.getToken()));
  if (!token) return;
  try {
    const setting = yield* call(UserService.getNotiSetting, userId, token, tokens);
    // An unregistered device gets no push messages, so there is nothing to change.
    if (setting) {
      const { settings, isEmailUnsubscribed = false } = setting;
      const changed = { token, state, settings, isEmailUnsubscribed };
      yield* call(UserService.changeNotiSetting, userId, changed, tokens);
    }
  } catch (failure) {
    noteFailure(failure);
  }
  return token;
}
