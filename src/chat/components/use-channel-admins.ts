import { useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import type { ChatChannel } from '../client/chat-client';
import { useChannelState } from '../kit/use-channel-state';
import { groupIdOf } from './channel-kinds';

/**
 * The admins of a group's channel are the group's admins; of any other channel, its creator. While the group's admins
 * are loading, or if that fails, the user does not count as one.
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
