import { useRef, useState } from 'react';
import { dispatchPendingEnd, dispatchPendingStart, openGlobalFailModal } from '@/foundation/common/actions';
import { EMemberStatus } from '@/foundation/enums';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { isUser } from '@/members/is-user';
import { THIS_REQUEST_FAILED } from '@/members/texts/messages';
import { profileOf } from '@/user/selectors';
import {
  dispatchGetMyGroups,
  JOIN_GROUP_LIST_SUCCESS,
  showJoinedGlobalModal,
  showPendingGlobalModal,
} from '../actions';
import { joinOnce } from '../membership';
import type { GroupInfo } from '../records';
import { myGroupsOf } from '../selectors';
import { useOwnRequests } from './use-own-requests';

/** When a success dialog is shown: always, only for a join request that awaits approval, or never. */
export type JoinAnnouncement = 'always' | 'request' | 'never';

/** Joins a group from any screen. It shows the app's spinner meanwhile, and a dialog on failure. */
export function useJoinGroup() {
  const dispatch = useAppDispatch();
  const user = useAppSelector(profileOf);
  const joinedAnywhere = useAppSelector(({ ui }) => ui.group.joinedGroups);
  const [joinedHere, setJoinedHere] = useState<number[]>([]);
  const underWay = useRef(new Set<number>());

  // Screens stay mounted while the user leaves a group elsewhere. It can then be joined again.
  const myGroups = useAppSelector(myGroupsOf);
  const [groupsBefore, setGroupsBefore] = useState(myGroups);
  if (myGroups !== groupsBefore) {
    setGroupsBefore(myGroups);
    const left = groupsBefore?.filter(({ id }) => !myGroups?.some((group) => group.id === id)) ?? [];
    setJoinedHere(joinedHere.filter((joinedId) => !left.some(({ id }) => id === joinedId)));
  }

  useOwnRequests();

  /** Returns the user's new status in the group; nothing after a failure, or while a join of that group is under way. */
  async function join({ id, name }: Pick<GroupInfo, 'id' | 'name'>, announce: JoinAnnouncement = 'always') {
    if (!user || underWay.current.has(id)) return undefined;
    underWay.current.add(id);
    dispatch(dispatchPendingStart());
    const member = await joinAs(user.id, id);
    dispatch(dispatchPendingEnd());
    underWay.current.delete(id);
    if (!member) return undefined;

    const { status } = member;
    if (status === EMemberStatus.Enabled) setJoinedHere((known) => [...known, id]);
    dispatch(action(JOIN_GROUP_LIST_SUCCESS, { joinedGroup: { id, status } }));
    if (status === EMemberStatus.Enabled && announce === 'always')
      dispatch(showJoinedGlobalModal(name, isUser(member, user) ? undefined : member.fullName));
    if (status === EMemberStatus.Requested && announce !== 'never') dispatch(showPendingGlobalModal(name));
    dispatch(dispatchGetMyGroups(user.id));
    return status;
  }

  async function joinAs(userId: number, groupId: number) {
    try {
      return await joinOnce(userId, groupId);
    } catch (error) {
      noteFailure(error);
      dispatch(openGlobalFailModal(error, { text: THIS_REQUEST_FAILED }));
      return undefined;
    }
  }

  /**
   * "Enabled" for a group that was joined through this hook, "Requested" for one that was asked for on any screen. Older
   * memberships are not known here.
   */
  const statusOf = (groupId: number): EMemberStatus | undefined =>
    joinedHere.includes(groupId)
      ? EMemberStatus.Enabled
      : joinedAnywhere.find(({ id, status }) => id === groupId && status === EMemberStatus.Requested)?.status;

  return { join, statusOf };
}
