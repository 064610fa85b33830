import { useRef } from 'react';
import { type Askable, useAsk } from '@/foundation/flows/ask';
import type { Action } from '@/foundation/store/actions';
import { useAct } from '@/ui/form/use-act';

/**
 * For a button that dispatches a request to a flow, which shows its own spinner and then navigates away. A failure
 * shows the general error. Further presses are ignored while the flow runs and during the screen transition.
 */
export function useAskOnce(navigation: { isFocused: () => boolean }) {
  const ask = useAsk();
  const act = useAct();
  const isUnderWay = useRef(false);
  return async <Request extends Action>(request: Request & Askable<Request>) => {
    if (isUnderWay.current || !navigation.isFocused()) return;
    isUnderWay.current = true;
    await act(() => ask<Request>(request), { withSpinner: false });
    isUnderWay.current = false;
  };
}
