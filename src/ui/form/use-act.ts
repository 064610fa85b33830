import { useRef } from 'react';
import { dispatchPendingEnd, dispatchPendingStart, openGlobalFailModal } from '@/foundation/common/actions';
import { NothingToTell } from '@/foundation/flows/outcome';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppDispatch } from '@/foundation/store/hooks';

export interface ActSettings {
  /** Whether the app's spinner covers everything while the work runs. */
  withSpinner?: boolean;
  /** Replaces the generic failure dialog. Not called when a flow has already shown the error. */
  onFailure?: (error: unknown) => void;
}

/**
 * Runs a user action under the app's spinner and shows a failure once. Resolves to whether it succeeded, and never
 * rejects: `if (await act(() => GroupService.joinGroup(userId, id))) reload()`. Without the spinner, the caller sees to it
 * that a double press sends nothing twice.
 */
export function useAct() {
  const dispatch = useAppDispatch();
  const isCovered = useRef(false);
  return async (work: () => unknown, { withSpinner = true, onFailure }: ActSettings = {}): Promise<boolean> => {
    if (withSpinner) {
      // The second tap of a double tap comes before the spinner covers the button.
      if (isCovered.current) return false;
      isCovered.current = true;
      dispatch(dispatchPendingStart());
    }
    try {
      await work();
      return true;
    } catch (error) {
      noteFailure(error);
      if (error instanceof NothingToTell) return false;
      if (onFailure) onFailure(error);
      else dispatch(openGlobalFailModal());
      return false;
    } finally {
      if (withSpinner) {
        isCovered.current = false;
        dispatch(dispatchPendingEnd());
      }
    }
  };
}
