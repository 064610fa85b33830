/*
 * Holds the reads that need nothing beyond one request and one result action. Each flow hands
 * readFlow a generator that asks the service and returns the success action without dispatching
 * it. readFlow then dispatches that action, or the failure action if the generator threw, and lets
 * the newest request win.
 */
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { REFRESH_PENDING_END } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { EAgeGroup, EDistance } from '@/foundation/enums';
import { newestWins } from '@/foundation/flows/waiting';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { type Action, type ActionType, action } from '@/foundation/store/actions';
import { homeOf, profileOf } from '@/user/selectors';
import * as does from '../actions';
import { GroupService } from '../service';

/** A flow that makes one request and dispatches its success or failure action. */
const readFlow = <Fields extends object>(
  request: ActionType<Fields>,
  ask: (given: Fields) => SagaGenerator<Action | undefined>,
  failure: ActionType,
) =>
  newestWins(request, function* (given) {
    try {
      // Errors thrown inside the generator surface here, so the flows below need no catch of their
      // own.
      const success = yield* ask(given);
      // Undefined means there is nothing to report: neither the success nor the failure action is
      // dispatched.
      if (success) yield* put(success);
    } catch (error) {
      yield* checkTimeout(error);
      yield* put(action(failure));
    }
  });

export const getCurrentMembers = () =>
  readFlow(
    does.GET_CURRENT_MEMBERS_REQUEST,
    function* ({ groupId }) {
      const { items } = yield* call(() => GroupService.getMembersForGroup(groupId));
      return action(does.GET_CURRENT_MEMBERS_SUCCESS, { members: items });
    },
    does.GET_CURRENT_MEMBERS_FAILURE,
  );

/** @unused Nothing sends its request. */
export const getMainGroups = () =>
  readFlow(
    does.GET_MAIN_GROUPS_REQUEST,
    function* () {
      const profile = yield* select(profileOf);
      // Ends quietly without a profile, since returning undefined isn't a failure.
      if (!profile) return undefined;
      // A profile without a home falls back to the default place, so the query has coordinates in
      // both cases.
      const { latitude, longitude } = homeOf(profile) ?? DEFAULT_PLACE_DATA;
      const query = { latitude, longitude, limit: 8, distance: EDistance.TwentyFive };
      const groups = yield* call(GroupService.getGroupsFixedList, query);
      return action(does.GET_MAIN_GROUPS_SUCCESS, { groups });
    },
    does.GET_MAIN_GROUPS_FAILURE,
  );

/** @unused Nothing sends its request. */
export const getYouthGroups = () =>
  readFlow(
    does.GET_YOUTH_GROUPS_REQUEST,
    function* () {
      const query = { page: 1, limit: 5, ageGroups: [EAgeGroup.Youth] };
      const { items } = yield* call(GroupService.getGroups, query);
      return action(does.GET_YOUTH_GROUPS_SUCCESS, { youthGroups: items });
    },
    does.GET_YOUTH_GROUPS_FAILURE,
  );

/** @unused Nothing sends its request. */
export const getGroupInfo = () =>
  readFlow(
    does.GET_GROUP_INFO_REQUEST,
    function* ({ groupId }) {
      try {
        const group = yield* call(GroupService.getGroupById, groupId);
        // When no group is found, neither result action follows, and only the one from the finally
        // block reaches the store.
        return group ? action(does.GET_GROUP_INFO_SUCCESS, { group }) : undefined;
      } finally {
        // Runs after a found group, a missing one and an error alike. It comes before the result
        // action, because readFlow dispatches that only once this generator has ended.
        yield* put(action(REFRESH_PENDING_END));
      }
    },
    does.GET_GROUP_INFO_FAILURE,
  );
