/*
 * Lists what can be done with the group from its header: settings for an admin, leaving and
 * reporting for everybody else. The store tells which of the two applies and which member is
 * selected, and it is that member who leaves, not the whole family. Leaving passes through a
 * question first, and the request is sent only after it is confirmed.
 */
import { reportContent } from '@/foundation/common/report-content';
import { useAsk } from '@/foundation/flows/ask';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { MemberInfo } from '@/members/records';
import { useConfirm } from '@/ui/form/use-confirm';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import type { ProfileInfo } from '@/user/records';
import { profileOf } from '@/user/selectors';
import { dispatchLeaveGroup } from '../../actions';
import type { GroupInfo } from '../../records';
import { isGroupAdmin, myMembersOf, selectedMemberOf } from '../../selectors';
import { questionBeforeLeaving } from './rules';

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
  const user = useAppSelector(profileOf);
  // Needed only for the wording of the question, so an unknown list may count as empty.
  const myMembers = useAppSelector(myMembersOf) ?? [];
  const member = useAppSelector(selectedMemberOf);

  // The parameters hide the nullable values of the same names, so user and member are certain to
  // exist in here.
  const leave = (user: ProfileInfo, member: MemberInfo) => {
    // Only defined here; the dialog runs it once the user agrees.
    const act = () => ask(dispatchLeaveGroup({ userId: user.id, groupId: group.id, memberId: member.id }));
    const text = questionBeforeLeaving(group.name, member, myMembers, user);
    confirm({ headerText: 'Leave Group?', text, buttonText: 'Leave', act });
  };

  return (
    <PickerModal accessibilityLabel="Group options" setModalVisible={close} visible={visible}>
      {isAdmin ? (
        <PickerModalItem label="Group Settings" onPress={() => navigate('GroupSettings')} />
      ) : (
        <>
          {/* Missing if the membership could not be read. */}
          {user && member ? <PickerModalItem label="Leave this group" onPress={() => leave(user, member)} /> : null}
          <PickerModalItem label="Report this group" onPress={() => reportContent(dispatch)} />
        </>
      )}
    </PickerModal>
  );
}
