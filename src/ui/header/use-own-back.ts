import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { watchHardwareBack } from '@/platform/hardware-back';
import { useLatest } from '@/ui/page/use-latest';

/**
 * For a screen that confirms before leaving. While it has focus, the Android and browser back buttons call `leave`
 * instead of going back; the iOS back swipe, which cannot be intercepted, is disabled. Returns a stable function that
 * calls `leave`, for the header's back arrow.
 */
export function useOwnBack(leave: () => void): () => void {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const latestLeave = useLatest(leave);
  useEffect(() => {
    if (!isFocused) return;
    return watchHardwareBack(() => {
      latestLeave.current();
      return true;
    });
  }, [isFocused, latestLeave]);
  useEffect(() => navigation.setOptions({ gestureEnabled: false }), [navigation]);

  return useCallback(() => latestLeave.current(), [latestLeave]);
}
