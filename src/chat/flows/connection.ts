import { buffers, CANCEL, eventChannel } from 'redux-saga';
import { call, delay, put, select, take } from 'typed-redux-saga';
import { UPDATE_NOTIFICATION_COUNT } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { everyOne, newestWins } from '@/foundation/flows/waiting';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import type { ProfileInfo } from '@/user/records';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { ChatApiService, chatUserOf } from '../api-service';
import type { ChatClient } from '../client/chat-client';
import type { ChatEventInfo } from '../records';
import { chatClientOf } from '../selectors';

const RETRY_MS = 10_000;

/** Connects with a new client. A newer request cancels a running attempt. */
export const connectToChatServer = () => newestWins(does.CONNECT_CHATSERVER_REQUEST, connect);

/**
 * The profile is reloaded whenever the network comes back. The client is kept unless name or picture have changed: it
 * reconnects by itself.
 */
export function* connectWithProfile() {
  // It was disconnected as its session ended.
  const former = yield* select(chatClientOf);
  yield* everyOne(GET_PROFILE_SUCCESS, function* ({ payload }) {
    const client = yield* select(chatClientOf);
    const { id, name, image } = chatUserOf(payload.profile);
    const isKnown = client?.user.id === id && client.user.name === name && client.user.image === image;
    if (!isKnown || client === former) yield* put(action(does.CONNECT_CHATSERVER_REQUEST));
  });
}

function* connect() {
  const profile = yield* select(profileOf);
  const former = yield* select(chatClientOf);
  if (!profile) {
    yield* put(action(does.CONNECT_CHATSERVER_FAILURE));
    return;
  }
  try {
    const token = yield* call(ChatApiService.getUserToken, profile.id);
    const chatClient = yield* call(connectedClient, profile, token, former);
    yield* put(action(does.CONNECT_CHATSERVER_SUCCESS, { chatClient }));
  } catch (error) {
    yield* checkTimeout(error);
    // A former client stays: it still holds the channels and messages that the user is looking at.
    if (!former) yield* put(action(does.CONNECT_CHATSERVER_FAILURE));
    yield* delay(RETRY_MS);
    yield* put(action(does.CONNECT_CHATSERVER_REQUEST));
  }
}

/** If the flow is cancelled while connecting, the client is disconnected as soon as it arrives. */
function connectedClient(profile: ProfileInfo, token: string, former: ChatClient | null) {
  const connecting = ChatApiService.connectToChatServer(profile, token, former);
  const giveUp = () => connecting.then((client) => client.disconnect()).catch(noteFailure);
  return Object.assign(connecting, { [CANCEL]: giveUp });
}

/** Listens to the store's client, and disconnects it when it is replaced or removed. */
export const takingChannelEvent = () =>
  newestWins<object>(
    [does.CONNECT_CHATSERVER_SUCCESS, does.CONNECT_CHATSERVER_FAILURE, does.DEHYDRATE_CHAT_STORE],
    function* () {
      const client = yield* select(chatClientOf);
      if (!client) return;
      const events = eventChannel<ChatEventInfo>((emit) => client.on(emit), buffers.expanding());
      client.resume();
      try {
        yield* put(unreadCount(client.user.total_unread_count));
        while (true) {
          const { type, total_unread_count } = yield* take(events);
          if (total_unread_count !== undefined) yield* put(unreadCount(total_unread_count));
          if (type !== 'connection.refused') continue;
          // The client has got a new token before, and that one was refused too.
          yield* delay(RETRY_MS);
          yield* put(action(does.CONNECT_CHATSERVER_REQUEST));
        }
      } finally {
        events.close();
        client.disconnect();
      }
    },
  );

const unreadCount = (notificationCount: number) => action(UPDATE_NOTIFICATION_COUNT, { notificationCount });
