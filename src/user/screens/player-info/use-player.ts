import type { Routes } from '@/foundation/navigation/routes';
import { noteFailure } from '@/foundation/reporting/faults';
import { GroupService } from '@/groups/service';
import { usePageData } from '@/ui/page/use-page-data';
import type { ProfileInfo } from '../../records';
import { UserService } from '../../service';

type Who = Routes['ViewPlayerInfo'];

/** The user behind the membership, where the route names one; otherwise, or when it cannot be read, the route's `userId`. */
async function userIdOf({ userId, memberId, groupId }: Who): Promise<number> {
  const named = Number(userId);
  if (!memberId || !groupId) return named;
  try {
    return (await GroupService.getMemberDetails(groupId, memberId)).userId || named;
  } catch (error) {
    if (!named) throw error;
    noteFailure(error);
    return named;
  }
}

async function readPlayer(who: Who): Promise<ProfileInfo | null> {
  const userId = await userIdOf(who);
  return (userId && (await UserService.getUserById(userId))) || null;
}

/** The profile of the person whom the route names; null for somebody who has none, such as a member without an account. */
export const usePlayer = (who: Who) => usePageData(who, readPlayer, { reloadOn: ['network'] });
