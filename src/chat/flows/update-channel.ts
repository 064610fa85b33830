import { call, put, select } from 'typed-redux-saga';
import { UPDATE_NOTIFICATION_COUNT } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, failed } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import { pause } from '@/foundation/time/pause';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { chatClientOf } from '../selectors';
import { findChannel } from './channels';

const COUNT_SETTLES_MS = 3000;

/** @unused Nothing sends its request. */
export const updateChannel = () =>
  oneAtATime(does.UPDATE_CHANNEL_REQUEST, function* ({ channelId, group }) {
    const client = yield* select(chatClientOf);
    const profile = yield* select(profileOf);
    try {
      const channel = client && (yield* call(findChannel, client, channelId));
      if (!channel) throw new Error('There is no such channel.');
      const text = `${profile?.fullname} updated the chat information.`;
      yield* call(() => channel.update({ name: group.name, image: group.photo }, { text }));
      yield* put(action(does.UPDATE_CHANNEL_SUCCESS));
      return DONE;
    } catch (error) {
      yield* checkTimeout(error);
      yield* put(action(does.UPDATE_CHANNEL_FAILURE));
      return failed(error);
    }
  });

/** @unused Nothing sends its request. */
export const updateChatNotificationCount = () =>
  oneAtATime(does.UPDATE_CHAT_NOTIFICATION_COUNT, function* () {
    yield* call(pause, COUNT_SETTLES_MS);
    const client = yield* select(chatClientOf);
    if (client) yield* put(action(UPDATE_NOTIFICATION_COUNT, { notificationCount: client.user.total_unread_count }));
  });
