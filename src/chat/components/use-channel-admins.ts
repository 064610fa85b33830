import { useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import type { ChatChannel } from '../client/chat-client';
import { useChannelState } from '../kit/use-channel-state';
import { groupIdOf } from './channel-kinds';

/**
 * A group's channel is run by the group's admins, any other by whoever made it. Until the admins are known, and when they cannot
 * be read, the user is none of them.
 */
export function useChannelAdmins(channel: ChatChannel) {
  const userId = useAppSelector(profileOf)?.id;
  const creatorId = useChannelState(channel, ({ data }) => data.created_by?.id);
  const groupId = groupIdOf(channel);
  const groupAdmins = usePageData(groupId, (id) => GroupService.getAdminsForGroup(id)).value?.items ?? [];
  const isChannelAdmin =
    groupId === undefined ? creatorId === String(userId) : groupAdmins.some((admin) => admin.userId === userId);
  return { groupAdmins, isChannelAdmin };
}
