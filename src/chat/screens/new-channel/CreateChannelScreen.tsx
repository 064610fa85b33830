import { useState } from 'react';
import { ERole } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { selectable } from './choice';
import { PeoplePicker } from './PeoplePicker';

const WHOLE_GROUP = 9999;

/** Picks members of one group, for a new chat or an existing one. */
export default function CreateChannelScreen({ navigation, route }: ScreenProps<'CreateChannel'>) {
  const { groupId, channelId, currentChatMembers = [] } = route.params;
  const userId = useAppSelector(profileOf)?.id;
  const [search, setSearch] = useState('');
  const sought = useDebounced(search, 500).toLowerCase();
  const data = usePageData(Number(groupId), (id) => GroupService.getMembersForGroup(id, WHOLE_GROUP));

  const members = (data.value?.items ?? []).map((member) => ({ ...member, photo: getPhoto(member.photo) }));
  const found = selectable(members, [userId, ...currentChatMembers]).filter(({ fullName }) =>
    (fullName ?? '').toLowerCase().includes(sought),
  );
  const admins = found.filter(({ roles }) => roles?.includes(ERole.Admin));
  return (
    <PeoplePicker
      {...{ navigation, channelId, search, data }}
      currentChatMembers={currentChatMembers}
      onSearch={setSearch}
      sections={{ Admins: admins, Members: found.filter((member) => !admins.includes(member)) }}
    />
  );
}
