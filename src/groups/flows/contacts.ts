import { call } from 'typed-redux-saga';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { goBack } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import type { ActionType } from '@/foundation/store/actions';
import { MemberService } from '@/members/service';
import * as does from '../actions';
import { showRequestFailed } from './messages';

/** Takes a contact off a member, and closes the contact's page. */
const deleteContact = <Fields extends object>(type: ActionType<Fields>, send: (given: Fields) => Promise<boolean>) =>
  oneAtATime(type, function* (given) {
    const isDeleted = yield* whilePending(call(() => quietly(send(given))));
    if (isDeleted) yield* call(goBack);
    else yield* showRequestFailed();
    return isDeleted ? DONE : TOLD;
  });

export const deleteMemberUserBySelf = () =>
  deleteContact(does.DELETE_MEMBERUSER_BY_SELF_REQUEST, ({ userId, groupId, memberId, memberUserId }) =>
    MemberService.deleteMemberUserByUser(userId, groupId, memberId, memberUserId),
  );

export const deleteMemberuserByAdmin = () =>
  deleteContact(does.DELETE_MEMBERUSER_BY_ADMIN_REQUEST, ({ groupId, memberId, memberuserId, adminId }) =>
    MemberService.deleteMemberuserByAdmin(groupId, memberId, memberuserId, adminId),
  );
