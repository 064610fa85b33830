import { dispatchNavigatePrivateChat } from '@/chat/actions';
import { ERole } from '@/foundation/enums';
import { doubtAbout } from '@/foundation/http/failure';
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { isGroupAdmin } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { useConfirm } from '@/ui/form/use-confirm';
import type { PagedItems } from '@/ui/lists/use-paged-list';
import { useInvitation } from '../../hooks/use-invitation';
import { useOwnMemberSync } from '../../hooks/use-own-member-sync';
import { useShowMessage } from '../../hooks/use-show-message';
import { checkOwner } from '../../member-facts';
import { changeRoleOnce, removeOnce } from '../../member-writes';
import type { MemberInfo } from '../../records';
import { OWNER_STAYS } from '../../texts/messages';
import type { MemberAction } from './member-actions';
import { makeAdminModal, removeAdminModal, removeMemberModal } from './member-dialogs';

type Members = PagedItems<MemberInfo>;

export const navigateToMemberProfile = ({ id, fullName }: MemberInfo) =>
  navigate('MemberProfile', { memberId: id, fullName });

/** The handlers of a member's action sheet. They keep the member and admin lists up to date. */
export function useMemberHandlers(
  groupId: number,
  members: Members,
  admins: Members,
): Record<MemberAction, (member: MemberInfo) => void> {
  const dispatch = useAppDispatch();
  const isAdmin = useAppSelector(isGroupAdmin);
  const confirm = useConfirm();
  const showMessage = useShowMessage();
  const invite = useInvitation(() => showMessage('The invitation has been successfully sent.'));
  const { afterChange, afterRemoval } = useOwnMemberSync();

  const reload = () => Promise.all([members.refresh(), admins.refresh()]);
  const ask = (question: ReturnType<typeof makeAdminModal>, failure: string) =>
    confirm({
      ...question,
      onFailure: (error) => handleAlert(doubtAbout(error) ?? `${failure} Please try again later.`),
    });

  return {
    navigateToMemberProfile,

    navigateToPrivateChat(member) {
      if (member.userId) dispatch(dispatchNavigatePrivateChat(member.userId));
      else if (!member.memberUser?.email && isAdmin) navigate('EmailInvitation', { member });
      else invite(member, member.memberUser);
    },

    makeAdmin(member) {
      const promote = async () => {
        await changeRoleOnce(member, ERole.Admin, true, () =>
          GroupService.updateMemberRole(groupId, member.id, ERole.Admin),
        );
        afterChange(member);
        await reload();
      };
      ask(makeAdminModal(member.fullName, promote), 'There was an error making this person an admin.');
    },

    removeAdmin(member) {
      if (checkOwner(member)) return showMessage(OWNER_STAYS);
      const demote = async () => {
        await changeRoleOnce(member, ERole.Admin, false, () => GroupService.removeAdmin(groupId, member.id));
        admins.remove(member.id);
        afterChange(member);
        await reload();
      };
      ask(removeAdminModal(member.fullName, demote), 'There was an error removing this user as an admin.');
    },

    removeMember(member) {
      if (checkOwner(member)) return showMessage(OWNER_STAYS);
      const remove = async () => {
        await removeOnce(member, () => GroupService.removeMember(groupId, member.id));
        members.remove(member.id);
        admins.remove(member.id);
        if (afterRemoval(member)) await members.refresh();
      };
      ask(removeMemberModal(member.fullName, remove), 'There was an error removing the member.');
    },
  };
}
