import { useEffect } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { appStartAction } from '@/foundation/common/actions';
import { noteFailure } from '@/foundation/reporting/faults';
import { getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useLinkListener, usePushOpenListener } from '@/notifications/routing/listeners';
import { analytics } from '@/platform/analytics';
import { hideLaunchScreen } from '@/platform/splash';
import { Layers } from '../layers/Layers';
import { OverlayWrapper } from '../layers/OverlayWrapper';
import { AppNavigator } from '../navigation/AppNavigator';
import { loadHome } from '../navigation/load-home';
import { Splash } from './Splash';
import { useRefreshOnReturn } from './use-refresh-on-return';

/** Shows the splash until start-up has found out who the user is, then the navigator under the app-wide layers. */
export function AppStart() {
  const dispatch = useAppDispatch();
  const isReady = useAppSelector((state) => state.ui.common.appReady);

  useEffect(() => {
    analytics.setCollection(true).catch(noteFailure);
    dispatch(appStartAction());
    // The home page's code loads while the profile does. If that fails, it is loaded again when the page opens.
    getCachedAuthTokenAsync()
      .then((token) => (token ? loadHome() : undefined))
      .catch(noteFailure);
  }, [dispatch]);
  useEffect(() => {
    if (isReady) hideLaunchScreen();
  }, [isReady]);
  useRefreshOnReturn();
  useLinkListener();
  usePushOpenListener();

  if (!isReady) return <Splash />;
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <OverlayWrapper>
        <AppNavigator />
      </OverlayWrapper>
      <Layers />
    </SafeAreaProvider>
  );
}
