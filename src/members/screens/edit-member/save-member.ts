import { ERole } from '@/foundation/enums';
import { doubtAbout, isRefused } from '@/foundation/http/failure';
import { required } from '@/foundation/http/required';
import { writeOnce } from '@/foundation/http/write-once';
import { noteFailure } from '@/foundation/reporting/faults';
import { GroupService } from '@/groups/service';
import { checkOwner } from '../../member-facts';
import { changeRoleOnce } from '../../member-writes';
import type { MemberBody, MemberInfo } from '../../records';
import { MemberService } from '../../service';
import { OWNER_STAYS } from '../../texts/messages';
import { getIsDetailChanged, type MemberDraft, roleChangesOf } from './member-draft';

/** A save that has failed, perhaps only in part. Its message is for the user. */
export class SaveFailure extends Error {
  override name = 'SaveFailure';
}

/** Saves the details by `send`. */
export const saveDetails = (
  { groupId, id }: MemberInfo,
  draft: MemberDraft,
  send: () => Promise<{ memberId: number } | null>,
): Promise<number> =>
  writeOnce({
    send: async () => required((await send())?.memberId),
    find: async () => {
      const stored = required(await MemberService.getMemberByMemberId(groupId, id));
      return getIsDetailChanged(draft, stored) ? undefined : id;
    },
    whether: 'your changes were saved',
    what: { groupId, id, draft },
  });

/** Resolves to what has gone wrong. A doubt and a refusal have words of their own. */
async function failureOf(work: () => Promise<unknown>, text: string): Promise<unknown> {
  try {
    await work();
    return undefined;
  } catch (error) {
    noteFailure(error);
    return doubtAbout(error) || isRefused(error) ? error : new SaveFailure(text);
  }
}

/** Details and roles have calls of their own. They run in parallel, and all settle before a failure is thrown. */
export async function saveAsAdmin(adminId: number, member: MemberInfo, draft: MemberDraft, body: MemberBody) {
  const { groupId, id, status } = member;
  const demotesOwner = checkOwner(member) && !draft.hasAdminRole;
  const saveRole = ({ role, isWanted }: ReturnType<typeof roleChangesOf>[number]) =>
    failureOf(
      () =>
        changeRoleOnce(member, role, isWanted, () =>
          isWanted
            ? GroupService.updateMemberRole(groupId, id, role)
            : GroupService.deleteMemberRole(groupId, id, role),
        ),
      'Failed updating member role',
    );

  const roleChanges = demotesOwner ? [] : roleChangesOf(draft, member);
  // Without the role, the back end would refuse the admin's other changes.
  const ownDemotion = id === adminId ? roleChanges.find(({ role }) => role === ERole.Admin) : undefined;
  const failures = await Promise.all([
    getIsDetailChanged(draft, member) &&
      failureOf(
        () =>
          saveDetails(member, draft, () =>
            MemberService.updateMemberByAdmin(groupId, id, { ...body, adminId, status }),
          ),
        'Failed updating member detail',
      ),
    ...roleChanges.filter((change) => change !== ownDemotion).map(saveRole),
  ]);

  if (demotesOwner) throw new SaveFailure(OWNER_STAYS);
  const failure = failures.find(Boolean) ?? (ownDemotion && (await saveRole(ownDemotion)));
  if (failure) throw failure;
}
