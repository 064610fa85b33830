import { useState } from 'react';
import { required } from '@/foundation/http/required';
import { mergeChanges } from '@/foundation/merge';
import { goBack, navigate, pop } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { useConfirm } from '@/ui/form/use-confirm';
import { useForm } from '@/ui/form/use-form';
import { useNewest } from '@/ui/page/use-newest';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { UserService } from '@/user/service';
import type { ActingMember } from '../../hooks/use-acting-member';
import { useOwnMemberSync } from '../../hooks/use-own-member-sync';
import { useShowFailure, useShowMessage } from '../../hooks/use-show-message';
import { checkOwner, getPrimaryMemberUser } from '../../member-facts';
import { removeOnce } from '../../member-writes';
import type { MemberInfo } from '../../records';
import { MemberService } from '../../service';
import {
  deleteQuestion,
  FIRST_NAME_MISSING,
  LAST_NAME_MISSING,
  MEMBER_REQUEST_FAILED,
  OWNER_STAYS,
} from '../../texts/messages';
import { trimmed } from '../../trimmed';
import { bodyOf, draftOf, type MemberDraft } from './member-draft';
import { SaveFailure, saveAsAdmin, saveDetails } from './save-member';

/** The state of the member editor: its form, saving, and removing the member. */
export function useMemberEditor(opened: MemberInfo, acting: ActingMember | undefined) {
  // What the server holds, as far as it is known.
  const [member, setMember] = useState(opened);
  const { groupId, id } = member;
  const confirm = useConfirm();
  const showMessage = useShowMessage();
  const showFailure = useShowFailure();
  const begin = useNewest();
  const { afterChange, afterRemoval } = useOwnMemberSync();
  const readAgain = () => quietly(MemberService.getMemberByMemberId(groupId, id));

  // Contacts are changed on screens of their own.
  useRefreshTriggers(['focus'], async () => {
    const isNewest = begin();
    const memberUsers = (await readAgain())?.memberUsers;
    if (memberUsers && isNewest()) setMember((known) => ({ ...known, memberUsers }));
  });

  /** What the user changed, made to the member as it stands now. */
  const merge = (edited: MemberDraft, current: MemberInfo) =>
    mergeChanges({ found: draftOf(member), edited, current: draftOf(current) });

  /** A failed save may have gone through in part. The form goes on from what the server holds, and keeps what was entered. */
  async function updateMemberInfo(edited: MemberDraft): Promise<void> {
    const stored = await readAgain();
    if (!stored) return;
    setMember(stored);
    form.setSaved(draftOf(stored));
    form.change({ ...merge(edited, stored), ...(checkOwner(stored) && { hasAdminRole: true }) });
  }

  async function save(edited: MemberDraft): Promise<void> {
    const { userId, actorId, isAdmin } = required(acting);
    const current = required(await MemberService.getMemberByMemberId(groupId, id));
    const draft = merge(trimmed(edited), current);
    const body = bodyOf(draft, current, required(getPrimaryMemberUser(current.memberUsers)));
    if (!isAdmin) {
      await saveDetails(current, draft, () => MemberService.updateMemberByUser(userId, groupId, id, body));
      afterChange(member);
      return;
    }
    try {
      await saveAsAdmin(actorId, current, draft, body);
    } catch (error) {
      await updateMemberInfo(edited);
      throw error;
    } finally {
      afterChange(member);
    }
  }

  const form = useForm({
    start: draftOf(opened),
    check: ({ firstName, lastName }) => ({
      firstName: firstName.trim() ? undefined : FIRST_NAME_MISSING,
      lastName: lastName.trim() ? undefined : LAST_NAME_MISSING,
    }),
    send: save,
    withSpinner: true,
    onSent: goBack,
    onFailure: (error) => showFailure(error instanceof SaveFailure ? error.message : MEMBER_REQUEST_FAILED)(error),
  });

  async function deleteMember() {
    const { userId, isAdmin } = required(acting);
    await removeOnce(member, async () =>
      required(
        await (isAdmin ? MemberService.deleteMemberByAdmin(groupId, id) : UserService.leaveGroup(userId, groupId, id)),
      ),
    );
    if (!afterRemoval(member)) return;
    // The editor and the profile under it show somebody who is gone: Back must not lead to them.
    pop(2);
    navigate('ManageGroupMembers');
  }

  const askToRemove = () =>
    checkOwner(member)
      ? showMessage(OWNER_STAYS)
      : confirm({ ...deleteQuestion(member), act: deleteMember, onFailure: showFailure(MEMBER_REQUEST_FAILED) });

  return { member, form, askToRemove };
}
