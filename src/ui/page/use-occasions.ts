import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { ReactReduxContext } from 'react-redux';
import type { RootState } from '@/foundation/store/state';

/** The network is back; the user has come back to the screen. Opening the screen is neither. */
export type Occasion = 'network' | 'focus';

/** Calls `react` on each of these occasions. It listens without drawing anew, and needs no store or navigator until asked. */
export function useOccasions(occasions: Occasion[], react: () => void): void {
  const redux = use(ReactReduxContext);
  const screen = use(NavigationContext);
  const store = occasions.includes('network') ? redux?.store : undefined;
  const navigation = occasions.includes('focus') ? screen : undefined;
  const onOccasion = useEffectEvent(react);

  useEffect(() => {
    if (!store) return;
    const isNetworkBack = () => (store.getState() as RootState).common.forceRefresh;
    return store.subscribe(whenItTurnsTrue(isNetworkBack, () => onOccasion()));
  }, [store]);

  useEffect(() => {
    if (!navigation) return;
    const look = whenItTurnsTrue(navigation.isFocused, () => onOccasion());
    const stops = [navigation.addListener('focus', look), navigation.addListener('blur', look)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [navigation]);
}

function whenItTurnsTrue(read: () => boolean, react: () => void) {
  let last = read();
  return () => {
    const before = last;
    last = read();
    if (last && !before) react();
  };
}
