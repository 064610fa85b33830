import { reportContent } from '@/foundation/common/report-content';
import { useAsk } from '@/foundation/flows/ask';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useConfirm } from '@/ui/form/use-confirm';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { profileOf } from '@/user/selectors';
import { dispatchLeaveGroup } from '../../actions';
import type { GroupInfo } from '../../records';
import { isGroupAdmin, loadedSelectedMemberOf } from '../../selectors';

interface Props {
  group: GroupInfo;
  visible: boolean;
  close: () => void;
}

/** What the three dots in the header offer. */
export function GroupMenu({ group, visible, close }: Props) {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const confirm = useConfirm();
  const isAdmin = useAppSelector(isGroupAdmin);
  const userId = useAppSelector(profileOf)?.id;
  const memberId = useAppSelector(loadedSelectedMemberOf)?.id;

  const leave = () => {
    if (!userId || !memberId) return;
    const act = () => ask(dispatchLeaveGroup({ userId, groupId: group.id, memberId }));
    const text = `Do you want to leave ${group.name}`;
    confirm({ headerText: 'Leave Group?', text, buttonText: 'Leave', act });
  };

  return (
    <PickerModal accessibilityLabel="Group options" setModalVisible={close} visible={visible}>
      {isAdmin ? (
        <PickerModalItem label="Group Settings" onPress={() => navigate('GroupSettings')} />
      ) : (
        <>
          <PickerModalItem label="Leave this group" onPress={leave} />
          <PickerModalItem label="Report this group" onPress={() => reportContent(dispatch)} />
        </>
      )}
    </PickerModal>
  );
}
