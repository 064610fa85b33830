/** What is native on a phone. Everything above it is the app's own code for that system, over the real react-native. */
import { jest } from '@jest/globals';
import { NativeModules } from 'react-native';
import './network';

// ---- The engine: what Node has and Hermes lacks.
for (const name of ['crypto', 'FinalizationRegistry', 'EventSource', 'MessageChannel', 'Buffer'])
  Reflect.deleteProperty(globalThis, name);
for (const name of ['RelativeTimeFormat', 'PluralRules', 'ListFormat', 'DisplayNames', 'Segmenter', 'Locale'])
  Reflect.deleteProperty(Intl, name);
Reflect.deleteProperty(Array.prototype, 'toSorted');
// `groupBy` is a static method, so it is removed from the constructors themselves, while
// `toSorted` above sits on the prototype.
for (const owner of [Object, Map]) Reflect.deleteProperty(owner, 'groupBy');
Reflect.deleteProperty(Array, 'fromAsync');

// ---- Modals: iOS calls `onDismiss` when one has closed, and cannot show two sibling modals at once.
jest.mock('react-native/Libraries/Modal/Modal', () => {
  // Required in here because `jest.mock` is hoisted above the imports. For the same reason a
  // factory may use outer variables only if their names begin with `mock`, as `mockSecrets` and
  // `mockPicture` do.
  const { createContext, createElement, useContext, useEffect, useRef } = require('react');
  // This default counter is shared by the modals that have no other modal around them.
  const Presenter = createContext({ shown: 0 });
  function Modal(props: import('react-native').ModalProps) {
    const presenter = useContext(Presenter);
    // The ref keeps one counter per modal across renders. Children get it through the context, so
    // a nested modal is counted inside its parent and not beside it.
    const own = useRef({ shown: 0 }).current;
    const isIos = process.env.EXPO_OS === 'ios';
    useEffect(() => {
      if (!isIos) return;
      // An effect runs after the commit, so the modal has already left the tree when `onDismiss`
      // is called.
      if (!props.visible) return void props.onDismiss?.();
      // The test sees the count before it is raised: the first modal finds 0 and passes, a sibling
      // opened beside it finds 1 and is reported.
      if (presenter.shown++) console.error('iOS does not show a dialog while another one stands beside it.');
      // React runs the clean-ups of a commit before its new effects, so one modal may close and
      // another open in the same render without a report.
      return () => void presenter.shown--;
    }, [props.visible]);
    return props.visible
      ? createElement('Modal', props, createElement(Presenter, { value: own }, props.children))
      : null;
  }
  return { __esModule: true, default: Modal };
});

// ---- The libraries' native sides. Those of Expo come with its preset.
const mockSecrets = new Map<string, string>();

/** Clears the phone's storage and keychain. */
export async function wipePhone(): Promise<void> {
  mockSecrets.clear();
  await require('@react-native-async-storage/async-storage').clear();
}

const mockNativeModule = (answers = {}): object =>
  new Proxy(answers, {
    // A name without an answer becomes an async function that gives null, so a library can call
    // whatever it likes. `__esModule` must be false: a function there would count as true, and a
    // default import would then get a stub instead of this object.
    get: (own, name) => Reflect.get(own, name) ?? (name === '__esModule' ? false : async () => null),
  });

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () => ({
  configure() {},
  addEventListener: (report: (state: object) => void) => {
    // Reports during the subscription itself, so the app counts as online from the start.
    report({ isInternetReachable: true });
    return () => {};
  },
}));
// Each picker closes at once as if dismissed, without a choice.
for (const picker of ['RNCDatePicker', 'RNCTimePicker', 'RNCMaterialDatePicker', 'RNCMaterialTimePicker'])
  NativeModules[picker] = { open: async () => ({ action: 'dismissedAction' }), dismiss: async () => true };
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('react-native-maps', () => ({ __esModule: true, default: 'MapView', Marker: 'MapMarker' }));
jest.mock('@react-native-firebase/analytics', () => mockNativeModule());
jest.mock('@react-native-firebase/messaging', () => mockNativeModule({ getToken: async () => 'this-phone' }));
jest.mock('@react-native-google-signin/google-signin', () => ({ GoogleSignin: mockNativeModule() }));
jest.mock('react-native-fbsdk-next', () => ({ AccessToken: mockNativeModule(), LoginManager: mockNativeModule() }));
jest.mock('react-native-appsflyer', () => mockNativeModule());
// An error handed to the reporter lands on the console, where `takeFaults` can pick it up in tests
// that load it.
jest.mock('@sentry/react-native', () =>
  mockNativeModule({ captureException: (error: unknown) => console.error(error) }),
);
jest.mock('expo-notifications', () => {
  const granted = async () => ({ granted: true });
  return mockNativeModule({ getPermissionsAsync: granted, requestPermissionsAsync: granted });
});
jest.mock('expo-tracking-transparency', () => ({
  isAvailable: () => process.env.EXPO_OS === 'ios',
  getTrackingPermissionsAsync: async () => ({ status: 'undetermined' }),
  requestTrackingPermissionsAsync: async () => ({ status: 'granted' }),
}));
jest.mock('expo-location', () => ({
  ...jest.requireActual<object>('expo-location'),
  // The rest of the module stays real; only this question and the position below are answered
  // here.
  requestForegroundPermissionsAsync: async () => ({ granted: true }),
  getLastKnownPositionAsync: async () => ({ coords: { latitude: 34.0869, longitude: -118.2702 } }),
}));
jest.mock('expo-secure-store', () => ({
  // A Map gives undefined for an unknown key, whereas the real store gives null.
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, text: string) => void mockSecrets.set(key, text),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));
const mockPicture = { uri: `file://${process.cwd()}/src/assets/app/favicon.png`, mimeType: 'image/png' };
jest.mock('@bsky.app/expo-image-crop-tool', () => ({
  openCropperAsync: async () => ({ path: mockPicture.uri, mimeType: mockPicture.mimeType, width: 96, height: 96 }),
}));
jest.mock('expo-document-picker', () => ({
  getDocumentAsync: async () => ({ canceled: false, assets: [{ ...mockPicture, name: 'favicon.png', size: 1024 }] }),
}));
jest.mock('expo-image-picker', () => ({
  ...jest.requireActual<object>('expo-image-picker'),
  launchImageLibraryAsync: async () => ({ assets: [mockPicture] }),
}));
