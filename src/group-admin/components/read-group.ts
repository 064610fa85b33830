import { ERROR_NULL_RESPONSE } from '@/foundation/http/failure';
import type { GroupInfo } from '@/groups/records';
import { GroupService } from '@/groups/service';

/** The group as it stands now, for a save that replaces all of it. Rejects if it cannot be read. */
export async function readGroup(groupId: number): Promise<GroupInfo> {
  const group = await GroupService.getGroupById(groupId);
  if (!group) throw new Error(ERROR_NULL_RESPONSE);
  return group;
}
