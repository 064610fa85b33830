import { call } from 'typed-redux-saga';
import { lastCallsEnd } from '@/auth/last-calls';
import { newestWins } from '@/foundation/flows/waiting';
import { quietly } from '@/foundation/storage/quietly';
import { checkChatPermissionAsyncStorage } from '@/foundation/storage/switches';
import { pushMessages } from '@/platform/push-messages';
import { CONNECT_CHATSERVER_SUCCESS } from '../actions';
import { addChatDevice, removeChatDevice, storeChatPushSetting } from '../push-device';

/**
 * On every connection, registers or unregisters this device for chat push messages, as the user has chosen. A failure
 * says nothing about that choice, so it stays as it is, and the next connection tries again. Without a push token
 * nothing happens.
 */
export const registerChatDevice = () =>
  newestWins(CONNECT_CHATSERVER_SUCCESS, function* ({ chatClient }) {
    yield* call(lastCallsEnd);
    const token = yield* call(() => quietly(pushMessages.getToken()));
    if (!token) return;
    const userId = Number(chatClient.userID);
    const choice = yield* call(checkChatPermissionAsyncStorage, userId);
    const isWanted = choice === 'on' || choice === null;
    const isOn = yield* call(isWanted ? addChatDevice : removeChatDevice, chatClient, token);
    // The user may have chosen meanwhile.
    if (isOn && (yield* call(checkChatPermissionAsyncStorage, userId)) === null)
      yield* call(storeChatPushSetting, userId, true);
  });
