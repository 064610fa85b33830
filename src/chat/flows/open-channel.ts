import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { NAVIGATE_SCREEN_REQUEST, openGlobalConfirmModal } from '@/foundation/common/actions';
import { newestWins } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { open } from '@/foundation/navigation/on-top';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { profileOf } from '@/user/selectors';
import {
  CONNECT_CHATSERVER_FAILURE,
  CONNECT_CHATSERVER_SUCCESS,
  dispatchConnectChatServer,
  NAVIGATE_CHANNEL_FAILURE,
  NAVIGATE_CHANNEL_REQUEST,
  NAVIGATE_CHANNEL_SUCCESS,
} from '../actions';
import { chatClientOf } from '../selectors';
import { findChannel, openChannel } from './channels';
import { tellFailure } from './tell-failure';

const CONNECTS_WITHIN_MS = 20_000;
const ATTEMPT_ENDS = [CONNECT_CHATSERVER_SUCCESS, CONNECT_CHATSERVER_FAILURE];

/** Opens the channel of a push message that was tapped. Another one that is tapped meanwhile takes its place. */
export const navigateChannel = () =>
  newestWins(NAVIGATE_CHANNEL_REQUEST, function* ({ channelId }: { channelId: string }) {
    yield* race([call(openTapped, channelId), take(NAVIGATE_SCREEN_REQUEST)]);
  });

function* openTapped(channelId: string) {
  // The id comes from a push payload, so its type is checked.
  if (typeof channelId !== 'string' || !channelId) yield* put(action(NAVIGATE_CHANNEL_FAILURE));
  else if (yield* select(profileOf)) yield* whilePending(enter(channelId));
  else yield* enterAfterSignIn(channelId);
}

function* enter(channelId: string) {
  try {
    const { client } = yield* race({ client: call(connectedClient), isLate: delay(CONNECTS_WITHIN_MS) });
    if (!client) throw new Error('The chat is not connected.');
    const channel = yield* call(findChannel, client, channelId);
    if (channel) {
      yield* call(openChannel, channel, open);
      yield* put(action(NAVIGATE_CHANNEL_SUCCESS));
      return;
    }
    yield* put(openGlobalConfirmModal({ text: 'You are no longer in this chat.', buttonText: 'Ok' }));
  } catch (error) {
    yield* tellFailure(error);
  }
  yield* put(action(NAVIGATE_CHANNEL_FAILURE));
}

/** An attempt that has failed is repeated once, and at once: the connection itself would wait ten seconds. */
function* connectedClient() {
  for (const _attempt of [1, 2]) {
    const { chatClient, chatInitialized } = yield* select(({ chat }: RootState) => chat);
    if (chatClient) return chatClient;
    if (chatInitialized) yield* put(dispatchConnectChatServer());
    yield* take(ATTEMPT_ENDS);
  }
  return yield* select(chatClientOf);
}

/** Says nothing of a failure: another user may have signed in by then, or the same user does something else. */
function* enterAfterSignIn(channelId: string) {
  yield* call(() => open('SignIn'));
  while (!(yield* select(profileOf))) yield* take(ATTEMPT_ENDS);
  const client = yield* select(chatClientOf);
  const channel = client && (yield* call(() => quietly(findChannel(client, channelId))));
  if (channel) yield* call(openChannel, channel, open);
}
