import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { ReactReduxContext } from 'react-redux';
import { holdsDraft } from '@/foundation/navigation/drafts';
import { watchReadAgain } from '@/foundation/navigation/read-again';
import type { RootState } from '@/foundation/store/state';

/**
 * "network": the connection has returned, or the user after a long absence from the app. "focus": the user has returned to
 * the screen, or has read there that something is gone. Neither fires on mount.
 */
export type RefreshTrigger = 'network' | 'focus';

/**
 * Calls `refresh` on each of these triggers, without re-rendering. It uses the store or the navigator only if a trigger
 * needs it.
 */
export function useRefreshTriggers(triggers: RefreshTrigger[], refresh: () => void): void {
  const redux = use(ReactReduxContext);
  const screen = use(NavigationContext);
  const routeKey = use(NavigationRouteContext)?.key;
  const store = triggers.includes('network') ? redux?.store : undefined;
  const navigation = triggers.includes('focus') ? screen : undefined;
  const onTrigger = useEffectEvent(refresh);

  useEffect(() => {
    if (!store) return;
    // One watcher for each: the network may return while the app is still waking, and failed reads are then made once more.
    const flags = ['forceRefresh', 'hydrate'] as const;
    const stops = flags.map((flag) => {
      const isBack = () => (store.getState() as RootState).common[flag];
      return store.subscribe(whenItTurnsTrue(isBack, () => onTrigger()));
    });
    return () => {
      for (const stop of stops) stop();
    };
  }, [store]);

  useEffect(() => {
    if (!navigation) return;
    const onFocusChange = whenItTurnsTrue(navigation.isFocused, () => onTrigger());
    const stops = [
      navigation.addListener('focus', onFocusChange),
      navigation.addListener('blur', onFocusChange),
      watchReadAgain(() => {
        // What was typed stays to be seen, though it may have nowhere to go.
        if (navigation.isFocused() && !(routeKey && holdsDraft(routeKey))) onTrigger();
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [navigation, routeKey]);
}

function whenItTurnsTrue(read: () => boolean, refresh: () => void) {
  let last = read();
  return () => {
    const before = last;
    last = read();
    if (last && !before) refresh();
  };
}
