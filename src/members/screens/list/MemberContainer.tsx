/*
 * Finds out which group is wanted and how the user stands in it, then shows that group's members.
 * The header button and the menu are joined through the route params: an effect puts `isAdmin` and
 * `onPressAdd` there, and pressing opens the menu with three ways to add members.
 */
import { useEffect, useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useStanding } from '@/groups/shared/use-standing';
import { useWantedGroup } from '@/groups/shared/use-wanted-group';
import { FailedNotice } from '@/ui/page/Notice';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { MemberSkeletons, MembersPresenter } from './MembersPresenter';

/** The members of a group. Its admins add further ones from the header. */
export default function MemberContainer({ navigation, route }: ScreenProps<'ManageGroupMembers'>) {
  const { groupId, hasFailed, isGone, retry } = useWantedGroup(route.params?.currentGroup?.id);
  const standing = useStanding();
  // Without a group there is nothing to add to, so an admin counts as one only once the id is
  // known.
  const isAdmin = standing.isAdmin && groupId !== undefined;
  const [isMenuOpen, setMenuOpen] = useState(false);

  // Navigating here again can overwrite `isAdmin`, so the params are compared on every render.
  const isHeaderSet = route.params?.isAdmin === isAdmin && route.params.onPressAdd !== undefined;
  // Setting the params makes `isHeaderSet` true on the next render, which ends the cycle. If a
  // navigation brings `isAdmin: true` for somebody who is no admin, the comparison fails and the
  // params are set again.
  useEffect(() => {
    if (!isHeaderSet) navigation.setParams({ disabled: false, isAdmin, onPressAdd: () => setMenuOpen(true) });
  }, [navigation, isAdmin, isHeaderSet]);

  if (!groupId || standing.isLoading)
    return hasFailed ? <FailedNotice isGone={isGone} retry={retry} /> : <MemberSkeletons />;
  // The key remounts the presenter for another group, so tab and search text start anew.
  return (
    <>
      <MembersPresenter groupId={groupId} key={groupId} />
      <PickerModal accessibilityLabel="Add members" setModalVisible={setMenuOpen} visible={isMenuOpen}>
        <PickerModalItem label="Add Member Manually" onPress={() => navigate('AddMember')} />
        <PickerModalItem label="Add Multiple Members" onPress={() => navigate('AddMultipleMembers')} />
        <PickerModalItem
          label="Add Member from other groups"
          onPress={() => navigate('ChooseGroup', { navigateTo: 'AddOtherGroupMember' })}
        />
      </PickerModal>
    </>
  );
}
