import { ERole } from '@/foundation/enums';
import type { RootState } from '@/foundation/store/state';
import { selectedGroupOf, selectedMemberOf } from '@/groups/selectors';
import type { CoachInfo } from '../records';

type Listing = Pick<CoachInfo, 'memberId'> & { group: { id: number } };

const MANAGING = [ERole.Owner, ERole.Admin];

/**
 * A listing is managed by its coach and by its group's owner and admins. `member` is the user's membership in the group
 * `groupId`.
 */
export function mayManage(listing: Listing, groupId?: number, member?: { id: number; roles: ERole[] } | null): boolean {
  if (!member) return false;
  if (member.id === listing.memberId) return true;
  return listing.group.id === groupId && member.roles.some((role) => MANAGING.includes(role));
}

/** The app knows the user's rights in the selected group only. */
export const isManagerOf = (listing: Listing | null | undefined) => (state: RootState) =>
  !!listing && mayManage(listing, selectedGroupOf(state)?.id, selectedMemberOf(state));
