import { useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { isGroupAdmin, selectedGroupOf, selectedMemberOf } from '@/groups/selectors';
import { profileOf } from '@/user/selectors';

/** The selected group, and the user's identity and rights in it. */
export interface ActingMember {
  group: GroupInfo;
  userId: number;
  /** The member as whom the user acts. Calls name it `adminId`. */
  actorId: number;
  isAdmin: boolean;
}

/** Undefined until a group is selected and the user's members there are known, and where the user has none. */
export function useActingMember(): ActingMember | undefined {
  const group = useAppSelector(selectedGroupOf);
  const actor = useAppSelector(selectedMemberOf);
  const profile = useAppSelector(profileOf);
  const isAdmin = useAppSelector(isGroupAdmin) ?? false;
  return group && actor && profile ? { group, userId: profile.id, actorId: actor.id, isAdmin } : undefined;
}
