import { call, put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, failed } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import * as does from '../actions';
import { GroupService } from '../service';

/** @unused Nothing sends its request. */
export const removeMember = () =>
  oneAtATime(does.REMOVE_MEMBER_REQUEST, ({ groupId, userId: memberId }) => whilePending(remove(groupId, memberId)));

function* remove(groupId: number, memberId: number) {
  try {
    const isRemoved = yield* call(GroupService.removeMember, groupId, memberId);
    if (isRemoved) yield* put(action(does.REMOVE_MEMBER_SUCCESS));
    return isRemoved ? DONE : failed();
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(does.REMOVE_MEMBER_FAILURE));
    return failed(error);
  }
}
