import { useRef } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import type { Action } from '@/foundation/store/actions';
import { useAct } from '@/ui/form/use-act';

/**
 * For a button that hands a request to a flow, which brings its own spinner and then leaves the screen. A failure is told. A
 * second press does nothing, neither while the flow runs nor while the screen slides away.
 */
export function useAskOnce(navigation: { isFocused: () => boolean }) {
  const ask = useAsk();
  const act = useAct();
  const isUnderWay = useRef(false);
  return async <Request extends Action>(request: Parameters<typeof ask<Request>>[0]) => {
    if (isUnderWay.current || !navigation.isFocused()) return;
    isUnderWay.current = true;
    await act(() => ask<Request>(request), { withSpinner: false });
    isUnderWay.current = false;
  };
}
