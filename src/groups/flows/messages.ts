import { put } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';

const FAILED = 'The request cannot be completed at this time. Please try again later.';

export function* tellFailure(headerText?: string) {
  yield* put(openGlobalConfirmModal({ headerText, text: FAILED }));
}
