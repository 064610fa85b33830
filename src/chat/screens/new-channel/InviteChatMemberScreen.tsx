import { useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { useSettled } from '@/ui/inputs/use-settled';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { ChatApiService } from '../../api-service';
import { usersOf } from '../../components/channel-kinds';
import { requestFor, selectable, useChoice } from './choice';
import { ChosenUserList, NobodyFound, UserList } from './user-lists';

/** Picks people for a channel from among all users. */
export default function InviteChatMemberScreen({ navigation, route }: ScreenProps<'InviteChatMembers'>) {
  const { channelId, currentChatMembers = {} } = route.params;
  const dispatch = useAppDispatch();
  const userId = useAppSelector(profileOf)?.id;
  const [search, setSearch] = useState('');
  const choice = useChoice();
  const data = usePageData(useSettled(search, 500), (text) => ChatApiService.getUsers(text));
  const current = usersOf(currentChatMembers).map(({ id }) => Number(id));
  useHeaderButton(navigation, () => dispatch(requestFor(choice.chosen, channelId, current)), {
    disabled: choice.chosen.length === 0,
  });

  const users = (data.value?.items ?? []).map(({ id, ...user }) => ({ ...user, userId: id }));
  const found = selectable(users, [userId, ...current]);
  return (
    <>
      <ChosenUserList {...choice} />
      <SearchBox searchValue={search} setSearchValue={setSearch} />
      <Page data={data}>
        {() => (
          <StickyKeyboardScrollView keyboardShouldPersistTaps="handled">
            <UserList {...choice} title="Your Group Members" users={found} />
            {found.length === 0 ? <NobodyFound /> : null}
          </StickyKeyboardScrollView>
        )}
      </Page>
    </>
  );
}
