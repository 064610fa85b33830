import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { nativeDriver } from '@/platform/system';

interface Settings {
  doAnimation: boolean;
  duration: number;
  initialValue?: number;
  useNativeDriver?: boolean;
}

/** A value that runs to 1 while the flag is set, and back to 0 when it is not. */
export function useAnimation({ doAnimation, duration, initialValue = 0, useNativeDriver = false }: Settings) {
  const [value] = useState(() => new Animated.Value(initialValue));
  useEffect(() => {
    const toValue = doAnimation ? 1 : 0;
    Animated.timing(value, { toValue, duration, useNativeDriver: useNativeDriver && nativeDriver }).start();
  }, [value, doAnimation, duration, useNativeDriver]);
  return value;
}
