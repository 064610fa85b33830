import { useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import type { ChatChannel } from '../client/chat-client';
import { useChannelState } from '../kit/use-channel-state';
import { groupIdOf, isPrivateChannel } from './channel-kinds';

/**
 * The admins of a group's channel are the group's admins; of any other channel, its creator. A private chat has none: its
 * two people are equals. While the group's admins are loading, or if that fails, the user does not count as one.
 */
export function useChannelAdmins(channel: ChatChannel) {
  const userId = String(useAppSelector(profileOf)?.id);
  const creatorId = useChannelState(channel, ({ data }) => data.created_by?.id);
  const groupId = groupIdOf(channel);
  const groupAdmins = usePageData(groupId, (id) => GroupService.getAdminsForGroup(id)).value?.items ?? [];
  const groupAdminIds = groupAdmins.map((admin) => String(admin.userId));
  const isCreator = creatorId === userId && !isPrivateChannel(channel);
  return { groupAdminIds, isChannelAdmin: groupId === undefined ? isCreator : groupAdminIds.includes(userId) };
}
