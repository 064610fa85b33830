import { useCallback, useEffect } from 'react';
import { type ModalStatus, openGlobalConfirmModal } from '@/foundation/common/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import type { ListOnShow } from '@/ui/lists/use-paged-list';
import { THIS_REQUEST_FAILED } from '../texts/messages';

/** Shows a message in the app's dialog. */
export function useTell() {
  const dispatch = useAppDispatch();
  return useCallback(
    (text: string, more?: ModalStatus) => void dispatch(openGlobalConfirmModal({ text, buttonText: 'Ok', ...more })),
    [dispatch],
  );
}

/** Says so whenever a page of the list could not be loaded. */
export function useTellListFailure({ phase, more }: Pick<ListOnShow<unknown>, 'phase' | 'more'>): void {
  const tell = useTell();
  const hasFailed = phase === 'failed' || more === 'failed';
  useEffect(() => {
    if (hasFailed) tell(THIS_REQUEST_FAILED);
  }, [hasFailed, tell]);
}
