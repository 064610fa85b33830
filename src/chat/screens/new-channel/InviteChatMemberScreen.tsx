import { useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { useDebounced } from '@/ui/inputs/use-debounced';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { ChatApiService } from '../../api-service';
import { usersOf } from '../../components/channel-kinds';
import { selectable } from './choice';
import { PeoplePicker } from './PeoplePicker';

/** Picks people for a channel from among all users. */
export default function InviteChatMemberScreen({ navigation, route }: ScreenProps<'InviteChatMembers'>) {
  const { channelId, currentChatMembers = {} } = route.params;
  const userId = useAppSelector(profileOf)?.id;
  const [search, setSearch] = useState('');
  const data = usePageData(useDebounced(search, 500), (text) => ChatApiService.getUsers(text));
  const current = usersOf(currentChatMembers).map(({ id }) => Number(id));

  const users = (data.value?.items ?? []).map((user) => ({ ...user, userId: user.id }));
  const found = selectable(users, [userId, ...current]);
  return (
    <PeoplePicker
      {...{ navigation, channelId, search, data }}
      currentChatMembers={current}
      onSearch={setSearch}
      sections={{ 'Your Group Members': found }}
    />
  );
}
