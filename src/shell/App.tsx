import { useEffect } from 'react';
import { LogBox, StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { APPSFLYER_APP_ID, APPSFLYER_DEV_KEY, SENTRY_DSN, STAGE } from '@/foundation/settings';
import { startAttribution } from '@/platform/attribution';
import { enableChoiceKeys } from '@/platform/choice-keys';
import { errorReports } from '@/platform/error-reports';
import { prepareLazyCode } from '@/platform/lazy-code';
import { PressGuard } from '@/platform/PressGuard';
import { keepLaunchScreen } from '@/platform/splash';
import { rootStore } from './root-store';
import { AppStart } from './start/AppStart';

// Warnings stay in the console: on a phone their box would cover the tabs.
LogBox.ignoreAllLogs();
errorReports.start(STAGE, SENTRY_DSN);
keepLaunchScreen();
prepareLazyCode();
enableChoiceKeys();

/** The root component. */
export function App() {
  // Only once something is drawn: Android also loads this file for a push message to the closed app, which is no visit.
  useEffect(
    () => startAttribution({ devKey: APPSFLYER_DEV_KEY, appId: APPSFLYER_APP_ID, isDebug: STAGE === 'develop' }),
    [],
  );
  return (
    <Provider store={rootStore}>
      <StatusBar barStyle="dark-content" />
      <PressGuard>
        <AppStart />
      </PressGuard>
    </Provider>
  );
}
