import { useEffect } from 'react';
import { watchHardwareBack } from '@/platform/hardware-back';

/** Calls the handler for the back button of Android or the browser. Returning true prevents the default action. */
export function useBackButton(handler: () => boolean) {
  useEffect(() => watchHardwareBack(handler), [handler]);
}
