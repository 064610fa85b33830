/*
 * Joins the signed-in user to one group of a list and reports the result for that group alone,
 * through an action that carries its id.
 */
import { call, put, select } from 'typed-redux-saga';
import { everyOne } from '@/foundation/flows/waiting';
import { quietly } from '@/foundation/storage/quietly';
import { type Action, action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { joinOnce } from '../membership';

/** Several groups of a list may be joined in quick succession. */
export const takeJoinListGroup = () => everyOne(does.JOIN_GROUP_LIST_REQUEST, joinListGroup);

function* joinListGroup({ groupId }: Action<{ groupId: number }>) {
  const profile = yield* select(profileOf);
  // Without a profile no request is made, and the falsy value leads to the failure action, just as
  // a falsy result of the call does.
  const member = profile && (yield* call(() => quietly(joinOnce(profile.id, groupId))));
  if (member) {
    const joinedGroup = { id: groupId, status: member.status };
    yield* put(action(does.JOIN_GROUP_LIST_SUCCESS, { joinedGroup }));
  } else yield* put(action(does.JOIN_GROUP_LIST_FAILURE, { groupId }));
}
