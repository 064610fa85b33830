import { KICKERS } from '@server/world/groups';
import type { EventInfo } from '@/events/records';
import { channelOf } from '../chat';
import type { RouteCases } from '../route-case';

export const cases: RouteCases = {
  CreateChannelChooseGroup: { shows: 'Your Group List' },
  CreateChannel: { params: { groupId: KICKERS }, shows: 'Leo' },
  InviteChatMembers: { params: { channelId: `group-${KICKERS}` }, shows: 'Your Group Members' },
  ChatMembers: { params: async (app) => ({ channel: await channelOf(app) }), shows: 'Admins' },
  SelectChat: { params: { event: { id: 1 } as EventInfo }, shows: 'Kickers' },
};
