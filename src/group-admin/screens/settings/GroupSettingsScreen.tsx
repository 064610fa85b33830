/*
 * Shows the admin's menu for whichever group is selected and opens the screen behind each row.
 * While the menu is up it loads the group's join requests, holds them in local state for the count
 * on the first row, and passes both the list and its setter to the requests screen, so a change
 * made there shows here too. Topic edits come back through a callback that saves them with the
 * shared save hook.
 */
import { useEffect, useState } from 'react';
import { readPage } from '@/foundation/http/paged-list';
import type { Routes } from '@/foundation/navigation/routes';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch } from '@/foundation/store/hooks';
import { dispatchGetCurrentMembers } from '@/groups/actions';
import type { GroupInfo } from '@/groups/records';
import { GroupService } from '@/groups/service';
import { SelectedGroup } from '@/groups/shared/SelectedGroup';
import { Container } from '@/ui/layout/grid';
import { GoneNotice } from '@/ui/page/Notice';
import { usePageData } from '@/ui/page/use-page-data';
import { SettingsIconLinkItem } from '@/ui/rows/SettingsIconLinkItem';
import { SettingsLinkItem } from '@/ui/rows/SettingsLinkItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { useSaveGroup } from './use-save-group';

/** The admin's menu of the selected group. */
export default function GroupSettingsScreen({ route }: ScreenProps<'GroupSettings'>) {
  // The key remounts Settings when another group is selected, so join requests held in state never
  // carry over to the next group.
  return <SelectedGroup>{(group) => <Settings {...route.params} group={group} key={group.id} />}</SelectedGroup>;
}

function Settings({
  group,
  joinRequests: given,
  onBackPress,
}: NonNullable<Routes['GroupSettings']> & { group: GroupInfo }) {
  const groupId = group.id;
  const dispatch = useAppDispatch();
  const save = useSaveGroup(groupId);
  const [joinRequests, setJoinRequests] = useState(given ?? []);

  // One read does two jobs: it dispatches the load of the current members into the store, and
  // returns the first page of join requests to this screen.
  const { value, isGone } = usePageData({ groupId, given }, () => {
    dispatch(dispatchGetCurrentMembers(groupId));
    return readPage(() => GroupService.getJoinRequestsForGroup(groupId));
  });
  const loaded = value?.items;
  // Until the read delivers, `loaded` is undefined and the list from the route stays on show. Each
  // newly loaded list then replaces the state, including what the requests screen has set.
  useEffect(() => {
    if (loaded) setJoinRequests(loaded);
  }, [loaded]);

  // The second argument is what the user started from. With topics 3 and 5 on show and 5 and 8
  // chosen, it sends [5, 8] as edited and [3, 5] as found, to be merged with a fresh read of the
  // group.
  const saveTopics = (topics: number[]) => save({ topics }, { topics: group.filters.topics.map(({ id }) => id) });

  // Only admins may read the requests.
  if (isGone) return <GoneNotice />;
  // An empty list gives no `rightText`, so the row does not show a zero.
  return (
    <Container>
      <SettingsIconLinkItem
        hideBottomBorder
        onPress={() => navigate('JoinRequests', { groupId, joinRequests, setJoinRequests, onBackPress })}
        rightText={joinRequests.length > 0 ? String(joinRequests.length) : undefined}
        value="Join Requests"
      />
      <SettingsSeperator />
      <SettingsLinkItem onPress={() => navigate('EditGroupInfo', { info: group })} value="Edit Info" />
      <SettingsLinkItem
        onPress={() =>
          navigate('CreateGroupStep3', { isEdit: true, initialTopics: group.filters.topics, onSave: saveTopics })
        }
        value="Topics"
      />
      <SettingsLinkItem onPress={() => navigate('ManageGroupMembers', { onBackPress })} value="Manage Members" />
      <SettingsLinkItem onPress={() => navigate('PaymentSettings')} value="Manage Money" />
      <SettingsLinkItem onPress={() => navigate('GroupPrivacy')} value="Privacy" />
    </Container>
  );
}
