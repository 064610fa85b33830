import { call, put, select } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import { noticeLostGroup } from '@/groups/membership';
import { selectedGroupOf } from '@/groups/selectors';
import { profileOf } from '@/user/selectors';
import { NAVIGATE_GROUP_CHAT_FAILURE, NAVIGATE_GROUP_CHAT_REQUEST } from '../actions';
import { ChatApiService } from '../api-service';
import { groupChannelId } from '../channel-ids';
import type { ChatClient } from '../client/chat-client';
import { chatClientOf } from '../selectors';
import { findChannel, openChannel } from './channels';
import { tellFailure } from './tell-failure';

export const navigateGroupChat = () =>
  oneAtATime(NAVIGATE_GROUP_CHAT_REQUEST, ({ group }) => whilePending(enter(group.id)));

function* enter(groupId: number) {
  const client = yield* select(chatClientOf);
  const profile = yield* select(profileOf);
  try {
    if (!client || !profile) throw new Error('The chat is not connected.');
    const channel =
      (yield* call(findChannel, client, groupChannelId(groupId))) ?? (yield* join(client, groupId, profile.id));
    if (channel) {
      yield* call(openChannel, channel);
      return;
    }
    yield* showChatUnavailable();
  } catch (error) {
    if (!(yield* noticeLostGroup(error, groupId))) yield* tellFailure(error);
  }
  yield* put(action(NAVIGATE_GROUP_CHAT_FAILURE));
}

/** Adds a member of the group who is not in its channel yet. */
function* join(client: ChatClient, groupId: number, userId: number) {
  yield* call(ChatApiService.joinGroupChannel, groupId, userId);
  return yield* call(findChannel, client, groupChannelId(groupId));
}

function* showChatUnavailable() {
  const group = yield* select(selectedGroupOf);
  yield* put(
    openGlobalConfirmModal({
      headerText: 'Chat Unavailable',
      text: `This ${group?.isPrimary ? 'group' : 'subgroup'} needs at least 2 connected users to be able to chat.`,
    }),
  );
}
