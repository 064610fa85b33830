import { useState } from 'react';
import { ERole } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { GroupService } from '@/groups/service';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { SearchBox } from '@/ui/inputs/SearchBox';
import { useSettled } from '@/ui/inputs/use-settled';
import { StickyKeyboardScrollView } from '@/ui/keyboard/StickyKeyboardScrollView';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { requestFor, selectable, useChoice } from './choice';
import { ChosenUserList, NobodyFound, UserList } from './user-lists';

const WHOLE_GROUP = 9999;

/** Picks members of one group, for a new chat or for one that stands. */
export default function CreateChannelScreen({ navigation, route }: ScreenProps<'CreateChannel'>) {
  const { groupId, channelId, currentChatMembers = [] } = route.params;
  const dispatch = useAppDispatch();
  const userId = useAppSelector(profileOf)?.id;
  const [search, setSearch] = useState('');
  const sought = useSettled(search, 500).toLowerCase();
  const choice = useChoice();
  const data = usePageData(Number(groupId), (id) => GroupService.getMembersForGroup(id, WHOLE_GROUP));
  useHeaderButton(navigation, () => dispatch(requestFor(choice.chosen, channelId, currentChatMembers)), {
    disabled: choice.chosen.length === 0,
  });

  const members = (data.value?.items ?? []).map((member) => ({ ...member, photo: getPhoto(member.photo) }));
  const found = selectable(members, [userId, ...currentChatMembers]).filter(({ fullName }) =>
    (fullName ?? '').toLowerCase().includes(sought),
  );
  const admins = found.filter(({ roles }) => roles?.includes(ERole.Admin));
  return (
    <>
      <ChosenUserList {...choice} />
      <SearchBox searchValue={search} setSearchValue={setSearch} />
      <Page data={data}>
        {() => (
          <StickyKeyboardScrollView keyboardShouldPersistTaps="handled">
            <UserList {...choice} title="Admins" users={admins} />
            <UserList {...choice} title="Members" users={found.filter((member) => !admins.includes(member))} />
            {found.length === 0 ? <NobodyFound /> : null}
          </StickyKeyboardScrollView>
        )}
      </Page>
    </>
  );
}
