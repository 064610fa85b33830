import { StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { STAGE } from '@/foundation/settings';
import { errorReports } from '@/platform/error-reports';
import { keepLaunchScreen } from '@/platform/splash';
import { rootStore } from './root-store';
import { AppStart } from './start/AppStart';

errorReports.start(STAGE);
keepLaunchScreen();

/** The root component. */
export function App() {
  return (
    <Provider store={rootStore}>
      <StatusBar barStyle="dark-content" />
      <AppStart />
    </Provider>
  );
}
