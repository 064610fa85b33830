import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { ReactReduxContext } from 'react-redux';
import type { RootState } from '@/foundation/store/state';

/** The network is back; the user has come back to the screen. Opening the screen is neither. */
export type RefreshTrigger = 'network' | 'focus';

/** Calls `react` on each of these triggers. It listens without drawing anew, and needs no store or navigator until asked. */
export function useRefreshTriggers(triggers: RefreshTrigger[], refresh: () => void): void {
  const redux = use(ReactReduxContext);
  const screen = use(NavigationContext);
  const store = triggers.includes('network') ? redux?.store : undefined;
  const navigation = triggers.includes('focus') ? screen : undefined;
  const onTrigger = useEffectEvent(refresh);

  useEffect(() => {
    if (!store) return;
    const isNetworkBack = () => (store.getState() as RootState).common.forceRefresh;
    return store.subscribe(whenItTurnsTrue(isNetworkBack, () => onTrigger()));
  }, [store]);

  useEffect(() => {
    if (!navigation) return;
    const onFocusChange = whenItTurnsTrue(navigation.isFocused, () => onTrigger());
    const stops = [navigation.addListener('focus', onFocusChange), navigation.addListener('blur', onFocusChange)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [navigation]);
}

function whenItTurnsTrue(read: () => boolean, refresh: () => void) {
  let last = read();
  return () => {
    const before = last;
    last = read();
    if (last && !before) refresh();
  };
}
