import { put } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { REQUEST_FAILED } from '@/members/texts/messages';

export function* showRequestFailed(headerText?: string) {
  yield* put(openGlobalConfirmModal({ headerText, text: REQUEST_FAILED }));
}
