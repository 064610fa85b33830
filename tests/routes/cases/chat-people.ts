/*
 * Opens the routes that pick groups, members or an event for a chat. `ChatMembers` needs a whole
 * channel object, whereas `InviteChatMembers` gets by with the id.
 */
import { KICKERS } from '@server/world/groups';
import { EventService } from '@/events/service';
import { channelOf } from '../chat';
import type { RouteCases } from '../route-case';

export const cases: RouteCases = {
  CreateChannelChooseGroup: { shows: 'Your Group List' },
  CreateChannel: { params: { groupId: KICKERS }, shows: 'Leo' },
  InviteChatMembers: { params: { channelId: `group-${KICKERS}` }, shows: 'Your Group Members' },
  ChatMembers: { params: async (app) => ({ channel: await channelOf(app) }), shows: 'Admins' },
  SelectChat: {
    // Takes the last event in the world's list that belongs to the group.
    params: async ({ world }) => ({
      event: await EventService.getEventById(world.events.findLast(({ groupId }) => groupId === KICKERS)?.id ?? 0),
    }),
    shows: 'Kickers',
  },
};
