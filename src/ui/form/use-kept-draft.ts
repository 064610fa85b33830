import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { addHolder, holdsDraft, stopAttempt } from '@/foundation/navigation/drafts';
import { useLatest } from '@/ui/page/use-latest';

/** Like `useDraft`, for what its screen keeps when it closes: no way out asks. What comes from outside still opens on top. */
export function useKeptDraft(isHeld: () => boolean): void {
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const latest = useLatest(isHeld);
  useEffect(() => {
    if (!navigation || !route) return;
    const stops = [
      addHolder({ route, isHeld: () => latest.current() }),
      navigation.addListener('beforeRemove', (event) => {
        if (holdsDraft(route.key) && stopAttempt()) event.preventDefault();
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [navigation, route, latest]);
}
