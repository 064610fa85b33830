import { useState } from 'react';
import { ERole } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppSelector } from '@/foundation/store/hooks';
import { matchesSearch } from '@/foundation/text/search';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { getAllGroupMembers } from '../group-members';
import { selectable } from './choice';
import { PeoplePicker } from './PeoplePicker';

/** Picks members of one group, for a new chat or an existing one. */
export default function CreateChannelScreen({ navigation, route }: ScreenProps<'CreateChannel'>) {
  const { groupId, channelId, currentChatMembers = [] } = route.params;
  const userId = useAppSelector(profileOf)?.id;
  const [search, setSearch] = useState('');
  const query = useDebounced(search, 500);
  const data = usePageData(Number(groupId), getAllGroupMembers);

  const members = (data.value?.items ?? []).map((member) => ({ ...member, photo: getPhoto(member.photo) }));
  const found = selectable(members, [userId, ...currentChatMembers]).filter(({ fullName }) =>
    matchesSearch(fullName, query),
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
