import { useEffect } from 'react';
import { watchHardwareBack } from '@/platform/hardware-back';

/** Asks the handler when the user presses the back button of Android or the browser; true keeps the press from the system. */
export function useBackButton(handler: () => boolean) {
  useEffect(() => watchHardwareBack(handler), [handler]);
}
