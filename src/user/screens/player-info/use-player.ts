import type { Routes } from '@/foundation/navigation/routes';
import { getPhoto } from '@/foundation/photos/photo';
import { noteFailure } from '@/foundation/reporting/faults';
import { GroupService } from '@/groups/service';
import { isUser } from '@/members/is-user';
import type { MemberInfo } from '@/members/records';
import { usePageData } from '@/ui/page/use-page-data';
import type { ProfileInfo } from '../../records';
import { UserService } from '../../service';

type Who = Routes['ViewPlayerInfo'];

export interface Player extends ProfileInfo {
  /** A child without an account: the id is that of the parent, who gets its messages. */
  isChild?: boolean;
}

/** The member, where the route names one; undefined when it cannot be read, but the route also has a `userId`. */
async function readMember({ userId, memberId, groupId }: Who): Promise<MemberInfo | undefined> {
  if (!memberId || !groupId) return undefined;
  try {
    return await GroupService.getMemberDetails(groupId, memberId);
  } catch (error) {
    if (!Number(userId)) throw error;
    noteFailure(error);
    return undefined;
  }
}

async function readPlayer(who: Who): Promise<Player | null> {
  const member = await readMember(who);
  const userId = member?.userId || Number(who.userId);
  const user = userId ? await UserService.getUserById(userId) : null;
  if (!user || !member?.userId || isUser(member, user)) return user;
  const { fullName: fullname, photo, dateOfBirth } = member;
  return { ...user, fullname, photo: getPhoto(photo), dateOfBirth: dateOfBirth ?? '', locations: [], isChild: true };
}

/** The profile of the person whom the route names; null for somebody who has none, such as a member without an account. */
export const usePlayer = (who: Who) => usePageData(who, readPlayer, { rememberedAs: 'player' });
