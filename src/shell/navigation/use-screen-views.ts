import { useEffect, useRef } from 'react';
import { navigationRef } from '@/foundation/navigation/router';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppSelector } from '@/foundation/store/hooks';
import { analytics } from '@/platform/analytics';
import { getTrackingStatus } from '@/platform/tracking';

const currentRoute = () => navigationRef.getCurrentRoute()?.name;

/** Reports each change of the screen on show to analytics, once the user's choice about tracking allows it. */
export function useScreenViews() {
  const isUserReady = useAppSelector((state) => state.ui.common.userReady);
  const isAllowed = useRef(false);
  const lastRoute = useRef<string>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a user who gets ready may have answered the question meanwhile
  useEffect(() => {
    getTrackingStatus().then((status) => {
      if (status === 'authorized' || status === 'unavailable') isAllowed.current = true;
    }, noteFailure);
  }, [isUserReady]);

  return {
    onReady: () => {
      lastRoute.current = currentRoute();
    },
    onStateChange: async () => {
      const route = currentRoute();
      if (!route || route === lastRoute.current) return;
      try {
        if (isAllowed.current) await analytics.logScreenView(route);
        lastRoute.current = route;
      } catch (error) {
        // The next change is then compared with the last route that was reported.
        noteFailure(error);
      }
    },
  };
}
