import { useState } from 'react';
import { goBack, navigate, pop } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { useConfirm } from '@/ui/form/use-confirm';
import { useForm } from '@/ui/form/use-form';
import { useNewest } from '@/ui/page/use-newest';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { UserService } from '@/user/service';
import type { Acting } from '../../hooks/use-acting';
import { useOwnChanges } from '../../hooks/use-own-changes';
import { useTell } from '../../hooks/use-tell';
import { checkOwner, getPrimaryMemberUser } from '../../member-facts';
import type { MemberInfo } from '../../records';
import { required } from '../../required';
import { MemberService } from '../../service';
import {
  DELETE_QUESTION,
  FIRST_NAME_MISSING,
  LAST_NAME_MISSING,
  MEMBER_REQUEST_FAILED,
  OWNER_STAYS,
} from '../../texts/messages';
import { afterFailedSave, bodyOf, draftOf, type MemberDraft } from './member-draft';
import { SaveFailure, saveAsAdmin } from './save-member';

/** The form over a member, with its save and the member's removal. */
export function useMemberEditor(opened: MemberInfo, acting: Acting | undefined) {
  // What the server holds, as far as it is known.
  const [member, setMember] = useState(opened);
  const { groupId, id } = member;
  const confirm = useConfirm();
  const tell = useTell();
  const begin = useNewest();
  const { afterChange, afterRemoval } = useOwnChanges();
  const readAgain = () => quietly(MemberService.getMemberByMemberId(groupId, id));

  // Contacts are changed on screens of their own.
  useRefreshTriggers(['focus'], async () => {
    const isNewest = begin();
    const memberUsers = (await readAgain())?.memberUsers;
    if (memberUsers && isNewest()) setMember((known) => ({ ...known, memberUsers }));
  });

  /** A failed save may have gone through in part, so the form starts anew from what the server holds. */
  async function updateMemberInfo(draft: MemberDraft): Promise<void> {
    const stored = await readAgain();
    if (!stored) return;
    setMember(stored);
    form.reset(afterFailedSave(draft, stored));
  }

  async function save(draft: MemberDraft): Promise<void> {
    const { userId, actorId, isAdmin } = required(acting);
    const body = bodyOf(draft, member, required(getPrimaryMemberUser(member.memberUsers)));
    if (!isAdmin) {
      required((await MemberService.updateMemberByUser(userId, groupId, id, body))?.memberId);
      afterChange(member);
      return;
    }
    try {
      await saveAsAdmin(actorId, member, draft, body);
    } catch (error) {
      await updateMemberInfo(draft);
      throw error;
    } finally {
      afterChange(member);
    }
  }

  const form = useForm({
    start: draftOf(opened),
    check: ({ firstName, lastName }) => ({
      firstName: firstName ? undefined : FIRST_NAME_MISSING,
      lastName: lastName ? undefined : LAST_NAME_MISSING,
    }),
    send: save,
    withSpinner: true,
    onSent: goBack,
    onFailure: (error) => tell(error instanceof SaveFailure ? error.message : MEMBER_REQUEST_FAILED),
  });

  async function deleteMember() {
    const { userId, isAdmin } = required(acting);
    required(
      await (isAdmin ? MemberService.deleteMemberByAdmin(groupId, id) : UserService.leaveGroup(userId, groupId, id)),
    );
    if (!afterRemoval(member)) return;
    // The editor and the profile under it show somebody who is gone: Back must not lead to them.
    pop(2);
    navigate('ManageGroupMembers');
  }

  const askToRemove = () =>
    checkOwner(member)
      ? tell(OWNER_STAYS)
      : confirm({ ...DELETE_QUESTION, act: deleteMember, onFailure: () => tell(MEMBER_REQUEST_FAILED) });

  return { member, form, askToRemove };
}
