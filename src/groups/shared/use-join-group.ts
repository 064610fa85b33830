import { useRef, useState } from 'react';
import { dispatchPendingEnd, dispatchPendingStart, openGlobalConfirmModal } from '@/foundation/common/actions';
import { EMemberStatus } from '@/foundation/enums';
import { quietly } from '@/foundation/storage/quietly';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { THIS_REQUEST_FAILED } from '@/members/texts/messages';
import { profileOf } from '@/user/selectors';
import { dispatchGetMyGroups, showJoinedGlobalModal, showPendingGlobalModal } from '../actions';
import type { GroupInfo } from '../records';
import { myGroupsOf } from '../selectors';
import { GroupService } from '../service';

/** When a success dialog is shown: always, only for a join request that awaits approval, or never. */
export type JoinAnnouncement = 'always' | 'request' | 'never';

/** Joins a group from any screen. It shows the app's spinner meanwhile, and a dialog on failure. */
export function useJoinGroup() {
  const dispatch = useAppDispatch();
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const [statuses, setStatuses] = useState<Record<number, EMemberStatus>>({});
  const underWay = useRef(new Set<number>());

  // Screens stay mounted while the user leaves a group elsewhere. It can then be joined again.
  const myGroups = useAppSelector(myGroupsOf);
  const [groupsBefore, setGroupsBefore] = useState(myGroups);
  if (myGroups !== groupsBefore) {
    setGroupsBefore(myGroups);
    const left = groupsBefore?.filter(({ id }) => !myGroups?.some((group) => group.id === id)) ?? [];
    setStatuses({ ...statuses, ...Object.fromEntries(left.map(({ id }) => [id, EMemberStatus.None])) });
  }

  /** Returns the user's new status in the group; nothing after a failure, or while a join of that group is under way. */
  async function join({ id, name }: Pick<GroupInfo, 'id' | 'name'>, announce: JoinAnnouncement = 'always') {
    if (userId === undefined || underWay.current.has(id)) return undefined;
    underWay.current.add(id);
    dispatch(dispatchPendingStart());
    const member = await quietly(GroupService.joinGroup(userId, id));
    dispatch(dispatchPendingEnd());
    underWay.current.delete(id);

    if (!member) {
      dispatch(openGlobalConfirmModal({ text: THIS_REQUEST_FAILED, buttonText: 'Ok' }));
      return undefined;
    }
    const { status } = member;
    setStatuses((known) => ({ ...known, [id]: status }));
    if (status === EMemberStatus.Enabled && announce === 'always') dispatch(showJoinedGlobalModal(name));
    if (status === EMemberStatus.Requested && announce !== 'never') dispatch(showPendingGlobalModal(name));
    dispatch(dispatchGetMyGroups(userId));
    return status;
  }

  /** The user's status in a group that was joined through this hook. Older memberships are not known here. */
  const statusOf = (groupId: number): EMemberStatus | undefined => statuses[groupId];

  return { join, statusOf };
}
