import { useEffect, useRef } from 'react';
import { AccessibilityInfo, Animated, Easing } from 'react-native';
import { nativeDriver } from '@/platform/system';

/** A value that runs from 0 to 1 again and again while mounted. It rests at 0 for people who asked for less motion. */
export function useLoop(durationMs: number) {
  const value = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const run = Animated.timing(value, {
      toValue: 1,
      duration: durationMs,
      easing: Easing.linear,
      useNativeDriver: nativeDriver,
    });
    const loop = Animated.loop(run);
    let mounted = true;
    AccessibilityInfo.isReduceMotionEnabled().then((reduced) => {
      if (mounted && !reduced) loop.start();
    });
    return () => {
      mounted = false;
      loop.stop();
    };
  }, [value, durationMs]);
  return value;
}
