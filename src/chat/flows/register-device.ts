import { call } from 'typed-redux-saga';
import { newestWins } from '@/foundation/flows/waiting';
import { logger } from '@/foundation/reporting/logger';
import { quietly } from '@/foundation/storage/quietly';
import {
  chatPermissionOffAsyncStorage,
  chatPermissionOnAsyncStorage,
  checkChatPermissionAsyncStorage,
} from '@/foundation/storage/switches';
import { pushMessages } from '@/platform/push-messages';
import { CONNECT_CHATSERVER_SUCCESS } from '../actions';
import type { ChatClient } from '../client/chat-client';
import { untilLeaving } from './until-leaving';

/** The service's words for a device that it doesn't hold (any more). */
const UNKNOWN_DEVICE = /error code 1[56]/;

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
      const isOn = yield* call(isWanted ? add : remove, chatClient, token);
      yield* call(isOn ? chatPermissionOnAsyncStorage : chatPermissionOffAsyncStorage);
    }),
  );

/** Both answer whether the service now sends messages to the device. */
async function add(client: ChatClient, token: string): Promise<boolean> {
  try {
    await client.addDevice(token, 'firebase', client.userID);
    return true;
  } catch (error) {
    logger(error);
    return false;
  }
}

async function remove(client: ChatClient, token: string): Promise<boolean> {
  try {
    await client.removeDevice(token, client.userID);
    return false;
  } catch (error) {
    logger(error);
    return !UNKNOWN_DEVICE.test(String(error));
  }
}
