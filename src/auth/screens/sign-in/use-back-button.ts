import { useEffect } from 'react';
import { watchHardwareBack } from '@/platform/hardware-back';

/** Asks the handler when the user presses Android's back button; true keeps the press from the system. */
export function useBackButton(handler: () => boolean) {
  useEffect(() => watchHardwareBack(handler), [handler]);
}
