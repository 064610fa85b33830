import { useEffect } from 'react';
import { navigationRef } from '@/foundation/navigation/router';
import { watchHardwareBack } from '@/platform/hardware-back';

function stepBack(): boolean {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}

/** The browser's Back button takes one step back in the app, as Android's does, and leaves it only from the first screen. */
export const useBrowserBack = () => useEffect(() => watchHardwareBack(stepBack, 'navigator'), []);
