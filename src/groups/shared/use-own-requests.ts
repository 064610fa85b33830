import { useEffect, useEffectEvent } from 'react';
import { EMemberStatus } from '@/foundation/enums';
import { getAskedGroups, setAskedGroup } from '@/foundation/storage/my-groups';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { profileOf } from '@/user/selectors';
import { dispatchGetMyGroups, JOIN_GROUP_LIST_FAILURE, JOIN_GROUP_LIST_SUCCESS } from '../actions';
import { ownRecordsIn } from '../membership';
import { myGroupsOf } from '../selectors';

const status = EMemberStatus.Requested;

/**
 * For lists of groups to join: keeps the store informed of those that the user waits to be let into. No list from the back
 * end says it, so the phone remembers them, and each is asked what has become of the request.
 */
export function useOwnRequests(): void {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(profileOf)?.id;
  const joinedGroups = useAppSelector(({ ui }) => ui.group.joinedGroups);
  const myGroups = useAppSelector(myGroupsOf);

  const check = async (user: number, groupIds: number[]) => {
    for (const groupId of groupIds) {
      const found = (await quietly(ownRecordsIn(groupId, user)))?.map((member) => member.status);
      if (!found || found.includes(status)) continue;
      await setAskedGroup(user, groupId, false);
      const isIn = found.includes(EMemberStatus.Enabled);
      dispatch(isIn ? dispatchGetMyGroups(user) : action(JOIN_GROUP_LIST_FAILURE, { groupId }));
    }
  };

  const recall = useEffectEvent(async (user: number) => {
    const fromBefore = (await getAskedGroups(user)).filter((id) => !joinedGroups.some((joined) => joined.id === id));
    for (const id of fromBefore) {
      const isIn = myGroups?.some((group) => group.id === id);
      if (!isIn) dispatch(action(JOIN_GROUP_LIST_SUCCESS, { joinedGroup: { id, status } }));
    }
    await check(user, fromBefore);
  });
  useEffect(() => {
    if (userId) void recall(userId);
  }, [userId]);

  useRefreshTriggers(['focus', 'network'], () => {
    const asked = joinedGroups.flatMap((joined) => (joined.status === status ? joined.id : []));
    if (userId) void check(userId, asked);
  });
}
