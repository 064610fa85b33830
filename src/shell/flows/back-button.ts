import { delay, put } from 'typed-redux-saga';
import { BACK_BUTTON_PRESSED, BACK_BUTTON_PRESSED_REQUEST, BACK_BUTTON_RELEASED } from '@/foundation/common/actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';

/** @unused Nothing sends its request. */
export const backButtonPressed = () =>
  oneAtATime(BACK_BUTTON_PRESSED_REQUEST, function* () {
    yield* put(action(BACK_BUTTON_PRESSED));
    yield* delay(1000);
    yield* put(action(BACK_BUTTON_RELEASED));
  });
