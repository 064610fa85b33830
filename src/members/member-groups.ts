import { required } from '@/foundation/http/required';
import type { MemberSubgroupInfo } from './records';
import { MemberService } from './service';

/** The ids of the groups that the member belongs to. */
export const tickedIn = (groups: Pick<MemberSubgroupInfo, 'id' | 'isPlayer'>[]): number[] =>
  groups.filter(({ isPlayer }) => isPlayer).map(({ id }) => id);

/** The member's groups as they stand now, for a save that replaces the whole list. Rejects if they cannot be read. */
export const readGroupIds = async (clubId: number, memberId: number): Promise<number[]> =>
  tickedIn(required(await MemberService.getSubgroupsByMemberId({ clubId, memberId })).groups);
