import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { watchHardwareBack } from '@/platform/hardware-back';
import { useLatest } from '@/ui/page/use-latest';

/**
 * For a screen that asks before it is left: while it is on show, the back button of Android and of the browser calls `leave`
 * in place of going back, and the back swipe of iOS, which cannot ask, is off. The result calls `leave` too and never changes,
 * so it can be handed to the header's arrow.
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
