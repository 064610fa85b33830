import { ifGone } from '@/foundation/http/failure';
import { useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import type { ChatChannel } from '../client/chat-client';
import { useChannelState } from '../kit/use-channel-state';
import { groupIdOf, isPrivateChannel } from './channel-kinds';

/** A user who is in the chat, but no longer in the group, can't read the group's admins, and is none of them. */
export async function readGroupAdminIds(groupId: number): Promise<string[]> {
  const admins = await GroupService.getAdminsForGroup(groupId).catch(ifGone(undefined));
  return admins?.items.map(({ userId }) => String(userId)) ?? [];
}

/** The service may forbid what the app's own rules allow. Where it tells no capabilities, those rules decide alone. */
export const useIsAllowed = (channel: ChatChannel, capability: 'delete-any-message' | 'update-channel-members') =>
  useChannelState(channel, ({ config }) => config.capabilities?.includes(capability) ?? true);

/**
 * The admins of a group's channel are the group's admins; of any other channel, its creator. A private chat has none: its two
 * people are equals. So are all members of a chat whose creator has left. While the group's admins are not known,
 * `groupAdminIds` is undefined and the user does not count as one.
 */
export function useChannelAdmins(channel: ChatChannel) {
  const userId = String(useAppSelector(profileOf)?.id);
  const creatorId = useChannelState(channel, ({ data }) => data.created_by?.id);
  const groupId = groupIdOf(channel);
  const groupAdminIds = usePageData(groupId, readGroupAdminIds).value;
  const isCreator = creatorId === userId && !isPrivateChannel(channel);
  return {
    groupAdminIds,
    isChannelAdmin: groupId === undefined ? isCreator : groupAdminIds?.includes(userId) === true,
  };
}
