import { EMemberStatus } from '@/foundation/enums';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { joinGroupListAction } from '@/groups/actions';
import { isJoiningFromList, listJoinStatusOf } from '@/groups/selectors';

const OUTCOMES: Partial<Record<EMemberStatus, string>> = {
  [EMemberStatus.Requested]: 'Pending',
  [EMemberStatus.Enabled]: 'Joined',
};

/** The button on a group's card. Once there is an `outcome`, it says that in place of "Join". */
export function useGroupJoin(groupId: number) {
  const dispatch = useAppDispatch();
  const status = useAppSelector(listJoinStatusOf(groupId));
  const isJoining = useAppSelector(isJoiningFromList(groupId));
  const join = () => {
    // The button can still be pressed while it waits.
    if (!isJoining) dispatch(joinGroupListAction(groupId));
  };
  return { outcome: status && OUTCOMES[status], isJoining, join };
}
