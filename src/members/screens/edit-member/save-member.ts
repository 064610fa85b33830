import { quietly } from '@/foundation/storage/quietly';
import { GroupService } from '@/groups/service';
import { checkOwner } from '../../member-facts';
import type { MemberBody, MemberInfo } from '../../records';
import { MemberService } from '../../service';
import { OWNER_STAYS } from '../../texts/messages';
import { getIsDetailChanged, type MemberDraft, roleChangesOf } from './member-draft';

/** A save that has failed, perhaps only in part. Its message is for the user. */
export class SaveFailure extends Error {
  override name = 'SaveFailure';
}

/** Details and roles have calls of their own. They run in parallel, and all settle before a failure is thrown. */
export async function saveAsAdmin(adminId: number, member: MemberInfo, draft: MemberDraft, body: MemberBody) {
  const { groupId, id, status } = member;
  const demotesOwner = checkOwner(member) && !draft.hasAdminRole;

  const saveDetails = async () =>
    (await quietly(MemberService.updateMemberByAdmin(groupId, id, { ...body, adminId, status })))?.memberId;
  const [areDetailsSaved, ...roleAnswers] = await Promise.all([
    !getIsDetailChanged(draft, member) || saveDetails(),
    ...(demotesOwner ? [] : roleChangesOf(draft, member)).map(({ role, isWanted }) =>
      quietly(
        isWanted ? GroupService.updateMemberRole(groupId, id, role) : GroupService.deleteMemberRole(groupId, id, role),
      ),
    ),
  ]);

  if (demotesOwner) throw new SaveFailure(OWNER_STAYS);
  if (!areDetailsSaved) throw new SaveFailure('Failed updating member detail');
  if (!roleAnswers.every(Boolean)) throw new SaveFailure('Failed updating member role');
}
