import { call } from 'typed-redux-saga';
import { newestWins } from '@/foundation/flows/waiting';
import { quietly } from '@/foundation/storage/quietly';
import { checkChatPermissionAsyncStorage } from '@/foundation/storage/switches';
import { pushMessages } from '@/platform/push-messages';
import { CONNECT_CHATSERVER_SUCCESS } from '../actions';
import type { ChatClient } from '../client/chat-client';
import { addChatDevice, keepChatChoice, removeChatDevice } from '../push-device';
import { untilLeaving } from './until-leaving';

/**
 * Tells the chat service with every connection whether push messages are to reach this phone, as the user has chosen. What is
 * stored afterwards is how things stand there. A phone without a push token is left as it is.
 */
export const registerChatDevice = () =>
  newestWins(
    CONNECT_CHATSERVER_SUCCESS,
    untilLeaving(function* ({ chatClient }: { chatClient: ChatClient }) {
      const token = yield* call(() => quietly(pushMessages.getToken()));
      if (!token) return;
      const choice = yield* call(checkChatPermissionAsyncStorage);
      const isWanted = choice === 'on' || choice === null;
      const isOn = yield* call(isWanted ? addChatDevice : removeChatDevice, chatClient, token);
      yield* call(keepChatChoice, isOn);
    }),
  );
