import { call, put, select, take } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { untilSignOut } from '@/foundation/flows/until';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import {
  CONNECT_CHATSERVER_SUCCESS,
  NAVIGATE_CHANNEL_FAILURE,
  NAVIGATE_CHANNEL_REQUEST,
  NAVIGATE_CHANNEL_SUCCESS,
} from '../actions';
import type { ChatClient } from '../client/chat-client';
import { chatClientOf } from '../selectors';
import { findChannel, openChannel } from './channels';

/** Opens the channel of a push message, as soon as the chat is connected. */
export const navigateChannel = () =>
  oneAtATime(
    NAVIGATE_CHANNEL_REQUEST,
    untilSignOut(function* ({ channelId }: { channelId: string }) {
      // The id comes from a push payload, so its type is checked.
      if (typeof channelId !== 'string' || !channelId) {
        yield* put(action(NAVIGATE_CHANNEL_FAILURE));
        return;
      }
      let client = yield* select(chatClientOf);
      while (!client) {
        yield* take(CONNECT_CHATSERVER_SUCCESS);
        client = yield* select(chatClientOf);
      }
      yield* whilePending(enter(client, channelId));
    }),
  );

function* enter(client: ChatClient, channelId: string) {
  try {
    const channel = yield* call(findChannel, client, channelId);
    if (channel) yield* call(openChannel, channel);
    yield* put(action(channel ? NAVIGATE_CHANNEL_SUCCESS : NAVIGATE_CHANNEL_FAILURE));
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(NAVIGATE_CHANNEL_FAILURE));
  }
}
