import { put } from 'typed-redux-saga';
import { closeGlobalConfirmModal, DEHYDRATE_COMMON_STORE } from '@/foundation/common/actions';
import { everyOne } from '@/foundation/flows/waiting';

/** What somebody was told or asked is not for whoever signs in next. */
export const closeDialogAtSignOut = () =>
  everyOne(DEHYDRATE_COMMON_STORE, function* () {
    yield* put(closeGlobalConfirmModal());
  });
