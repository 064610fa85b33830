import { call, put, select } from 'typed-redux-saga';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { inOrder } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { sendAgain } from '@/foundation/http/send-again';
import { action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { ChatApiService } from '../api-service';
import type { ChatClient } from '../client/chat-client';
import { chatClientOf } from '../selectors';
import { findChannel, openChannel } from './channels';
import { tellFailure, tellUnsentCoachMessage } from './tell-failure';

/** Requests wait their turn and are never dropped, since one may carry a message. */
export const navigatePrivateChat = () =>
  inOrder(does.NAVIGATE_PRIVATE_CHAT_REQUEST, (request) => whilePending(enter(request)));

function* enter({ userId, message, blockNav }: does.PrivateChatRequest) {
  const client = yield* select(chatClientOf);
  const profile = yield* select(profileOf);
  try {
    if (!client || !profile) throw new Error('The chat is not connected.');
    const channel = yield* findOrCreate(client, profile.id, Number(userId));
    if (!channel) throw new Error('The new channel was not found.');
    if (!blockNav) yield* call(openChannel, channel);
    if (message) yield* call(() => channel.sendMessage({ text: message }));
    yield* put(action(does.NAVIGATE_PRIVATE_CHAT_SUCCESS));
    return DONE;
  } catch (error) {
    // Only the message to a coach is sent in the background.
    yield* blockNav ? tellUnsentCoachMessage(error) : tellFailure(error);
    yield* put(action(does.NAVIGATE_PRIVATE_CHAT_FAILURE));
    return TOLD;
  }
}

function* findOrCreate(client: ChatClient, ownId: number, userId: number) {
  const id = `private-${Math.min(ownId, userId)}-${Math.max(ownId, userId)}`;
  const known = yield* call(findChannel, client, id);
  if (known) return known;
  // Two people have one channel, however often it is asked for.
  const made = yield* call(() => sendAgain(() => ChatApiService.createChannel(ownId, [ownId, userId])));
  yield* put(action(does.CREATE_CHANNEL_SUCCESS));
  return yield* call(findChannel, client, made);
}
