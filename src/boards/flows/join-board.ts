import { call, put, select } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { navigate, pop } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { joinBoardOnce } from '../joining';
import { boardsOf } from '../selectors';

export const joinBoard = () =>
  oneAtATime(does.JOIN_BOARD_REQUEST, function* ({ boardId, fromSignup, onJoined }) {
    const profile = yield* select(profileOf);
    if (!profile) return;
    return yield* whilePending(join(profile.id, boardId, fromSignup, onJoined));
  });

function* join(userId: number, boardId: number, fromSignup: boolean, onJoined?: () => void) {
  try {
    yield* call(joinBoardOnce, userId, boardId);
    yield* put(action(does.GET_BOARDS_REQUEST));
    yield* put(action(does.JOIN_BOARD_SUCCESS));
    // The screen is left only for a board that the user already had before this join. Otherwise it stays open.
    if (!(yield* select(boardsOf)).some(({ id }) => id === boardId)) return DONE;
    yield* put(action(does.GET_CURRENT_BOARD_REQUEST, { boardId }));
    if (onJoined) yield* call(onJoined);
    if (!fromSignup) {
      yield* call(pop, 2);
      return DONE;
    }
    yield* call(() => navigate('SelectRole'));
    yield* call(setCurrentSignupStage, SignupStage.Role);
    return DONE;
  } catch (error) {
    noteFailure(error);
    yield* put(action(does.JOIN_BOARD_FAILURE));
    yield* put(action(does.GET_BOARDS_REQUEST));
    yield* put(action(does.GET_CURRENT_BOARD_REQUEST, { boardId }));
    return failed(error);
  }
}
