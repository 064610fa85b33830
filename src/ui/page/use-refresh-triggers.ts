import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { ReactReduxContext } from 'react-redux';
import type { RootState } from '@/foundation/store/state';

/**
 * "network": the connection has returned, or the user after a long absence from the app. "focus": the user has returned to
 * the screen. Neither fires on mount.
 */
export type RefreshTrigger = 'network' | 'focus';

/**
 * Calls `refresh` on each of these triggers, without re-rendering. It uses the store or the navigator only if a trigger
 * needs it.
 */
export function useRefreshTriggers(triggers: RefreshTrigger[], refresh: () => void): void {
  const redux = use(ReactReduxContext);
  const screen = use(NavigationContext);
  const store = triggers.includes('network') ? redux?.store : undefined;
  const navigation = triggers.includes('focus') ? screen : undefined;
  const onTrigger = useEffectEvent(refresh);

  useEffect(() => {
    if (!store) return;
    const isBack = () => {
      const { forceRefresh, hydrate } = (store.getState() as RootState).common;
      return forceRefresh || hydrate;
    };
    return store.subscribe(whenItTurnsTrue(isBack, () => onTrigger()));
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
