import { required } from '@/foundation/http/required';
import { navigate } from '@/foundation/navigation/service';
import { useConfirm } from '@/ui/form/use-confirm';
import { useLater } from '@/ui/page/use-later';
import type { MemberInfo, MemberUserInfo } from '../records';
import { MemberService } from '../service';
import { MEMBER_REQUEST_FAILED } from '../texts/messages';
import { useActingMember } from './use-acting-member';
import { useShowFailure, useShowMessage } from './use-show-message';

const DIALOG_CLOSES_MS = 500;

/**
 * Asks whether a contact of a member is to be invited to the app. Only an admin can go on to enter a missing e-mail address,
 * and only for a member with a contact that can take it.
 */
export function useInvitation(onSent: () => void) {
  const acting = useActingMember();
  const confirm = useConfirm();
  const later = useLater();
  const showMessage = useShowMessage();
  const showFailure = useShowFailure();

  async function handleSendInvitation(member: MemberInfo, contact?: MemberUserInfo) {
    const { group, isAdmin } = required(acting);
    if (contact?.email) {
      required(await MemberService.sendEmailInvitationToMember(group.id, member.id, contact.id));
      onSent();
    } else if (isAdmin && member.memberUsers?.length) {
      later(() => navigate('EmailInvitation', { member, memberuserId: contact?.id }), DIALOG_CLOSES_MS);
    } else {
      showMessage(MEMBER_REQUEST_FAILED);
    }
  }

  return (member: MemberInfo, contact?: MemberUserInfo) =>
    confirm({
      headerText: 'Send Invitation',
      text: 'This member has no access to QUORVEL. Please Invite this member to have access',
      buttonText: 'Send Invitation',
      act: () => handleSendInvitation(member, contact),
      onFailure: showFailure(MEMBER_REQUEST_FAILED),
    });
}
