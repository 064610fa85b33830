/*
 * Deletes a contact of a member, on behalf of either the user or an admin. The two exported flows
 * differ in the action they wait for and the service call they pass on; `deleteContact` does the
 * rest for both.
 */
import { call } from 'typed-redux-saga';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { required } from '@/foundation/http/required';
import { doOnce } from '@/foundation/http/write-once';
import { goBack } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { MemberService } from '@/members/service';
import * as does from '../actions';
import { showRequestFailed } from './messages';

/** Takes a contact off a member by `send`, and closes the contact's page. */
function* deleteContact(groupId: number, memberId: number, contactId: number, send: () => Promise<boolean>) {
  // `isDone` reads the member anew and looks for the contact. If 4 and 7 are left, the deletion of
  // 9 is done and that of 7 is not; an empty list counts as done. A missing member or a missing
  // list gives false, so absent data never passes for a deletion.
  const write = {
    send: async () => required(await send()),
    isDone: async () => {
      const member = await MemberService.getMemberByMemberId(groupId, memberId);
      return Boolean(member?.memberUsers?.every(({ id }) => id !== contactId));
    },
    whether: 'this contact was deleted',
    what: contactId,
  };
  // The page closes only once the write has succeeded. After a failed write it stays open beneath
  // the message.
  try {
    yield* whilePending(call(doOnce<boolean>, write));
    yield* call(goBack);
    return DONE;
  } catch (error) {
    noteFailure(error);
    yield* showRequestFailed(undefined, error);
    return TOLD;
  }
}

export const deleteMemberUserBySelf = () =>
  oneAtATime(does.DELETE_MEMBERUSER_BY_SELF_REQUEST, ({ userId, groupId, memberId, memberUserId }) =>
    deleteContact(groupId, memberId, memberUserId, () =>
      MemberService.deleteMemberUserByUser(userId, groupId, memberId, memberUserId),
    ),
  );

export const deleteMemberuserByAdmin = () =>
  oneAtATime(does.DELETE_MEMBERUSER_BY_ADMIN_REQUEST, ({ groupId, memberId, memberuserId, adminId }) =>
    deleteContact(groupId, memberId, memberuserId, () =>
      MemberService.deleteMemberuserByAdmin(groupId, memberId, memberuserId, adminId),
    ),
  );
