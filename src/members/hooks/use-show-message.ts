import { useCallback, useEffect } from 'react';
import { type ModalStatus, openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { openingPhaseOf } from '@/groups/selectors';
import type { ListOnShow } from '@/ui/lists/use-paged-list';
import { THIS_REQUEST_FAILED } from '../texts/messages';

/** Shows a message in the app's dialog. */
export function useShowMessage() {
  const dispatch = useAppDispatch();
  return useCallback(
    (text: string, more?: ModalStatus) => void dispatch(openGlobalConfirmModal({ text, buttonText: 'Ok', ...more })),
    [dispatch],
  );
}

/** For `onFailure`: says in these words that a request has failed, unless it may have been carried out all the same. */
export function useShowFailure() {
  const dispatch = useAppDispatch();
  return (text: string, more?: ModalStatus) => (error: unknown) =>
    void dispatch(openGlobalFailModal(error, { text, ...more }));
}

/**
 * Shows an error dialog whenever a page of the list fails to load. If the list is gone, or its rows cannot be read again, the list
 * itself says so: a dialog would seem to speak of what the user has just done. If the group is lost, the group's home says so.
 */
export function useListFailureMessage({ phase, more, isGone, items }: Omit<ListOnShow<unknown>, 'keyOf'>): void {
  const showMessage = useShowMessage();
  const isLost = useAppSelector((state) => openingPhaseOf(state) === 'lost');
  const hasNoRows = phase === 'failed' && items.length === 0;
  const hasFailed = !isLost && !isGone && (hasNoRows || more === 'failed');
  useEffect(() => {
    if (hasFailed) showMessage(THIS_REQUEST_FAILED);
  }, [hasFailed, showMessage]);
}
