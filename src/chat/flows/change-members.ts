import { call, put, select } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, failed } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { sendAgain } from '@/foundation/http/send-again';
import { goBack, pop } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { ChatApiService } from '../api-service';
import { groupChannelId, isPrivateChannelId } from '../channel-ids';
import { chatClientOf } from '../selectors';
import { findChannel, leaveByBackEnd, openChannel } from './channels';

/** Nobody is invited into a private chat: with a third person a new channel is made. */
export const inviteMembersToChannel = () =>
  oneAtATime(does.INVITE_MEMBER_TO_CHANNEL_REQUEST, function* ({ channelId, users }) {
    const client = yield* select(chatClientOf);
    const profile = yield* select(profileOf);
    if (!client || !profile || isPrivateChannelId(channelId)) return;
    try {
      const invited = users.flatMap(({ userId }) => userId ?? []);
      yield* call(() => sendAgain(() => ChatApiService.inviteToChannel(channelId, profile.id, invited)));
      yield* put(action(does.INVITE_MEMBER_TO_CHANNEL_SUCCESS));
      // The invitation has succeeded, even if the channel cannot be opened.
      const channel = yield* call(() => quietly(findChannel(client, channelId)));
      // Close the group chooser and the member chooser.
      yield* call(pop, 2);
      if (channel) yield* call(openChannel, channel);
      return DONE;
    } catch (error) {
      yield* checkTimeout(error);
      yield* put(action(does.INVITE_MEMBER_TO_CHANNEL_FAILURE));
      return failed(error);
    }
  });

/** @unused Nothing sends its request. */
export const leaveChannel = () =>
  oneAtATime(does.LEAVE_CHANNEL_REQUEST, function* ({ channelId }) {
    const profile = yield* select(profileOf);
    yield* call(goBack);
    if (!profile) return;
    try {
      yield* call(leaveByBackEnd, profile.id, channelId);
      yield* put(action(does.LEAVE_CHANNEL_SUCCESS));
      return DONE;
    } catch (error) {
      yield* checkTimeout(error);
      yield* put(action(does.LEAVE_CHANNEL_FAILURE));
      return failed(error);
    }
  });

/** @unused Nothing sends its request. */
export const addMemberToChannel = () =>
  oneAtATime(does.ADD_MEMBER_TO_CHAT_REQUEST, function* ({ groupId, userId }) {
    const client = yield* select(chatClientOf);
    if (!client) return;
    try {
      const channel = yield* call(findChannel, client, groupChannelId(groupId));
      yield* call(async () => channel?.addMembers([String(userId)]));
    } catch (error) {
      noteFailure(error);
    }
  });
