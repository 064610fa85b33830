import { EMemberStatus } from '@/foundation/enums';
import { ERROR_NULL_RESPONSE, ifMissing } from '@/foundation/http/failure';
import { writeOnce } from '@/foundation/http/write-once';
import { isInPerson } from '@/members/in-person';
import type { MemberInfo } from '@/members/records';
import type { ProfileInfo } from '@/user/records';
import { GroupService } from './service';

const JOINED = [EMemberStatus.Enabled, EMemberStatus.Requested];

/**
 * Joins a group, and resolves to the user's member there. Its status says whether the user is in, or waits for an admin. A
 * join whose answer was lost counts too.
 */
export const joinOnce = (user: ProfileInfo, groupId: number): Promise<MemberInfo> =>
  writeOnce({
    send: async () => {
      const member = await GroupService.joinGroup(user.id, groupId);
      if (!member) throw new Error(ERROR_NULL_RESPONSE);
      return member;
    },
    find: async () =>
      (await ownMembersIn(groupId, user.id)).find((one) => isInPerson(one, user) && JOINED.includes(one.status)),
    whether: 'you have joined the group',
    what: { userId: user.id, groupId },
  });

/** The user's own members in the group: the user and the user's family. None if the user does not belong to it. */
export async function ownMembersIn(groupId: number, userId: number): Promise<MemberInfo[]> {
  // A back end may answer 404 for a user who has no member in the group.
  const found = await GroupService.getMembersByUserId(groupId, userId).catch(ifMissing(undefined));
  return found?.items ?? [];
}
