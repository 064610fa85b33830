import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import {
  DELETE_GROUP_SUCCESS,
  dispatchGetMyGroups,
  GET_MY_MEMBERS_REQUEST,
  LEAVE_GROUP_SUCCESS,
} from '@/groups/actions';
import { myMembersOf } from '@/groups/selectors';
import { profileOf } from '@/user/selectors';
import type { MemberInfo } from '../records';

/** Reloads the user's rights and groups when a member that was changed or removed is one of the user's own. */
export function useOwnMemberSync() {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  const myMembers = useAppSelector(myMembersOf);
  // As long as the user's members are not known, it may be one of them.
  const isOwn = (member: MemberInfo) => !myMembers || myMembers.some(({ id }) => id === member.id);

  function afterChange(member: MemberInfo) {
    if (!profile || !isOwn(member)) return;
    dispatch(action(GET_MY_MEMBERS_REQUEST));
    dispatch(dispatchGetMyGroups(profile.id));
  }

  /** Returns whether the user still belongs to the group. If not, its screens are closed. */
  function afterRemoval(member: MemberInfo): boolean {
    if (!profile || !isOwn(member) || myMembers?.length !== 1) {
      afterChange(member);
      return true;
    }
    dispatch(action(LEAVE_GROUP_SUCCESS, { groupId: member.groupId, memberId: member.id }));
    dispatch(dispatchGetMyGroups(profile.id));
    navigate('SelectGroupList');
    dispatch(action(DELETE_GROUP_SUCCESS));
    return false;
  }

  return { afterChange, afterRemoval };
}
