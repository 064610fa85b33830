import { call, put, select } from 'typed-redux-saga';
import { inOrder, onlyTheFirst } from '@/foundation/flows/waiting';
import { getUnsentComments, setUnsentComments } from '@/foundation/storage/unsent-comments';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { profileOf } from '@/user/selectors';
import { CHANGE_UNSENT_COMMENTS } from '../actions';
import type { TypedComment } from '../records';

const unsentComments = ({ ui }: RootState) => ui.board.unsentComments;

/** What was typed outlasts the app. The sign-out removes it. */
export const storeUnsentComments = () =>
  inOrder(CHANGE_UNSENT_COMMENTS, function* () {
    const user = yield* select(profileOf);
    if (user) yield* call(setUnsentComments, { userId: user.id, byPlace: yield* select(unsentComments) });
  });

export const restoreUnsentComments = () =>
  onlyTheFirst(GET_PROFILE_SUCCESS, function* ({ payload: { profile } }) {
    const byPlace = yield* call(getUnsentComments<TypedComment>, profile.id);
    const typed = yield* select(unsentComments);
    // A link may have opened a comment field already.
    for (const place of Object.keys(byPlace)) byPlace[place]?.unshift(...(typed[place] ?? []));
    yield* put(action(CHANGE_UNSENT_COMMENTS, { byPlace }));
  });
