import { useEffect, useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { isGroupAdmin } from '@/groups/selectors';
import { FailedNotice } from '@/ui/page/Notice';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { MemberSkeletons, MembersPresenter } from './MembersPresenter';
import { useListedGroup } from './use-listed-group';

/** The members of a group. Its admins add further ones from the header. */
export default function MemberContainer({ navigation, route }: ScreenProps<'ManageGroupMembers'>) {
  const { groupId, hasFailed, retry } = useListedGroup(route.params?.currentGroup?.id);
  const isAdmin = useAppSelector(isGroupAdmin) && groupId !== undefined;
  const [isMenuOpen, setMenuOpen] = useState(false);

  // Navigating here again can overwrite `isAdmin`, so the params are compared on every render.
  const isHeaderSet = route.params?.isAdmin === isAdmin && route.params.onPressAdd !== undefined;
  useEffect(() => {
    if (!isHeaderSet) navigation.setParams({ disabled: false, isAdmin, onPressAdd: () => setMenuOpen(true) });
  }, [navigation, isAdmin, isHeaderSet]);

  if (!groupId) return hasFailed ? <FailedNotice retry={retry} /> : <MemberSkeletons />;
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
