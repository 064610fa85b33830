import { call, put, select } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { pop } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { ChatApiService } from '../api-service';
import { isPrivateChannelId } from '../channel-ids';
import type { ChatChannel, ChatChannelFilter, ChatClient } from '../client/chat-client';
import { chatClientOf } from '../selectors';
import { findChannel, openChannel } from './channels';

export const createGroupChannel = () =>
  oneAtATime(does.CREATE_GROUP_CHANNEL_REQUEST, function* ({ group }) {
    try {
      yield* call(ChatApiService.createGroupChannel, group.id);
      yield* put(action(does.CREATE_GROUP_CHANNEL_SUCCESS));
    } catch (error) {
      noteFailure(error);
      yield* put(action(does.CREATE_GROUP_CHANNEL_FAILURE));
    }
  });

export const createChannel = () => oneAtATime(does.CREATE_CHANNEL_REQUEST, ({ users }) => whilePending(create(users)));

function* create(users: number[]) {
  const client = yield* select(chatClientOf);
  const profile = yield* select(profileOf);
  if (!client || !profile) return;
  const members = [profile.id, ...users.filter((id) => id !== profile.id)];
  try {
    const id = yield* call(makeChannel, client, members);
    yield* put(action(does.CREATE_CHANNEL_SUCCESS));
    yield* enter(client, id);
    return DONE;
  } catch (error) {
    yield* checkTimeout(error);
    yield* call(handleAlert, 'Error in creating chat channel', 'Please try again');
    yield* put(action(does.CREATE_CHANNEL_FAILURE));
    return TOLD;
  }
}

/** `members` begins with the user. When only the answer is lost, the new channel is found among the user's own. */
async function makeChannel(client: ChatClient, members: number[]): Promise<string> {
  const [userId = 0] = members;
  try {
    return await ChatApiService.createChannel(userId, members);
  } catch (error) {
    const made = await quietly(findUnused(client, members));
    if (made) return made.id;
    throw error;
  }
}

/** The channel that the user has made for exactly these people, and in which nobody has written yet. */
async function findUnused(client: ChatClient, members: number[]): Promise<ChatChannel | undefined> {
  const filter: ChatChannelFilter = { type: 'messaging', members: { $in: [client.userID] } };
  const mine = await client.queryChannels(filter, undefined, { limit: 99_999 });
  const wanted = members.map(String).sort().join();
  return mine.find(
    ({ data, state }) =>
      data.created_by?.id === client.userID &&
      !data.last_message_at &&
      Object.keys(state.members).sort().join() === wanted,
  );
}

/** The channel exists now and a retry would create a second one, so failures here are not reported to the user. */
function* enter(client: ChatClient, id: string) {
  const channel = yield* call(() => quietly(findChannel(client, id)));
  // Close the group chooser and the member chooser.
  yield* call(pop, 2);
  if (!channel) return;
  if (!isPrivateChannelId(id)) yield* call(() => quietly(channel.sendMessage({ text: 'Welcome to the group chat' })));
  yield* call(openChannel, channel);
}
