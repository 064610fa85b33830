/*
 * Opens the global failure modal with the shared text for failed requests, under a heading the
 * caller may choose.
 */
import { put } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { REQUEST_FAILED } from '@/members/texts/messages';

export function* showRequestFailed(headerText?: string, error?: unknown) {
  yield* put(openGlobalFailModal(error, { headerText, text: REQUEST_FAILED }));
}
