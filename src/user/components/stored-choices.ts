import { type ActionType, action } from '@/foundation/store/actions';
import type { StoredData } from '@/foundation/store/stored';
import { GET_USER_SPORTS_REQUEST, GET_USER_TOPICS_REQUEST } from '../actions';
import type { UserEntityState } from '../entity-reducer';

/**
 * A save replaces the topics or sports as a whole, so a picker must not take a list that could not be read for an empty one.
 * What is known stays as it is while the user picks.
 */
function storedChoice<Kind extends 'topics' | 'sports'>(
  kind: Kind,
  request: ActionType,
): StoredData<UserEntityState[Kind]> {
  const isKnown = (user: UserEntityState) => user[`${kind}Phase`] === 'ready' || user[kind].length > 0;
  return {
    valueOf: ({ entities: { user } }) => (isKnown(user) ? user[kind] : undefined),
    phaseOf: ({ entities: { user } }) => (isKnown(user) ? 'ready' : user[`${kind}Phase`]),
    requests: [action(request)],
  };
}

export const storedTopics = storedChoice('topics', GET_USER_TOPICS_REQUEST);
export const storedSports = storedChoice('sports', GET_USER_SPORTS_REQUEST);
