import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { DONE, failed, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { closeScreen, navigate, screenOnShow } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { REQUEST_BOARD_FAILURE, REQUEST_BOARD_REQUEST, REQUEST_BOARD_SUCCESS } from '../actions';
import { BoardService } from '../service';

const THANKS =
  'Thank you for submitting your request. We will let you know when we add the city or area you requested. Please select another board while we process your request.';

export const requestBoard = () =>
  oneAtATime(REQUEST_BOARD_REQUEST, function* ({ city, fromSignup }) {
    return city ? yield* whilePending(ask(city, fromSignup)) : failed();
  });

function* ask(city: string, fromSignup: boolean) {
  const form = yield* call(screenOnShow);
  try {
    if (!(yield* call(BoardService.requestBoard, city))) {
      yield* put(openGlobalFailModal());
      yield* put(action(REQUEST_BOARD_FAILURE));
      return TOLD;
    }
    yield* put(action(REQUEST_BOARD_SUCCESS));
    yield* put(openGlobalConfirmModal({ text: THANKS, buttonText: 'Ok' }));
    yield* call(() => (fromSignup ? navigate('SelectRole') : closeScreen(form)));
    return DONE;
  } catch (error) {
    noteFailure(error);
    yield* put(action(REQUEST_BOARD_FAILURE));
    return failed(error);
  }
}
