import { call, put, select } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { everyOne, newestWins } from '@/foundation/flows/waiting';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { ownMembersIn } from '../membership';
import { myMembersOf, selectedGroupOf, selectedMemberOf } from '../selectors';
import { GroupService } from '../service';

/** Reads the user's own members in the selected group, whose roles are the user's rights there. */
export const getMyMembers = () =>
  newestWins(does.GET_MY_MEMBERS_REQUEST, function* (request) {
    const profile = yield* select(profileOf);
    const groupId = request.groupId ?? (yield* select(selectedGroupOf))?.id;
    try {
      if (!profile || !groupId) throw new Error('No group is open.');
      const members = yield* call(ownMembersIn, groupId, profile.id);
      const before = yield* select(({ group }: RootState) => group);
      if (before.selectedGroup?.id !== groupId) return;
      const viewer = yield* select(selectedMemberOf);

      yield* put(action(does.GET_MY_MEMBERS_SUCCESS, { members }));
      const member = yield* select(selectedMemberOf);
      const isSame = member?.id === before.selectedMember?.id;
      yield* put(action(does.SELECT_MEMBER_USER, { member, isOwnChoice: isSame && before.isOwnChoice }));
      if (!member) {
        yield* put(action(does.GROUP_IS_LOST, { groupId }));
        return DONE;
      }
      yield* put(action(does.GET_SUBGROUPS_REQUEST));
      const isSameGroupAndMember = isSame && before.myMembers;
      if (!isSameGroupAndMember) yield* visit(groupId, member.id, viewer?.id);
      return DONE;
    } catch (error) {
      noteFailure(error);
      yield* put(action(does.GET_MY_MEMBERS_FAILURE));
      return failed(error);
    }
  });

/**
 * Runs when the selected group or member has changed: loads the group's events and counts the visit. A page may have asked for
 * the events already, as the viewer whom the list of groups names.
 */
function* visit(groupId: number, memberId: number, viewerId?: number) {
  const isAsked = yield* select(({ entities }: RootState) => entities.group.eventsPhase !== undefined);
  if (!isAsked || viewerId !== memberId) yield* put(does.getSelectedGroupEventsAction());
  // The order of the user's groups depends on the visits of the family's first member, also while another one is chosen.
  const [first] = (yield* select(myMembersOf)) ?? [];
  if (first) yield* put(action(does.UPDATE_VISIT_COUNT_REQUEST, { groupId, memberId: first.id }));
}

export const updateVisitCount = () =>
  everyOne(does.UPDATE_VISIT_COUNT_REQUEST, function* ({ groupId, memberId }) {
    if (!groupId) return;
    const isCounted = yield* call(() => quietly(GroupService.addGroupViewCount(groupId, memberId)));
    yield* put(action(isCounted ? does.UPDATE_VISIT_COUNT_SUCCESS : does.UPDATE_VISIT_COUNT_FAILURE));
  });
