import type { Layer } from './places';

/** What may be imported of a package: all of it, or the names listed. Its types are always free. */
type Packages = Record<string, 'all' | string[]>;

interface Allowed {
  /** The layers that it may import, beside its own. */
  layers: Layer[];
  /** `any`: all but those in `ONLY_IN`. */
  packages: Packages | 'any';
  /** What to do instead of importing another layer. */
  advice: string;
}

// The watchers (`takeEvery` and the like) are left out: use those of '@/foundation/flows/waiting'.
const EFFECTS = 'all call cancel cancelled delay flush fork join put race select spawn take'.split(' ');

const LOGIC: Packages = {
  '@reduxjs/toolkit': 'all',
  'async-mutex': 'all',
  dayjs: 'all',
  'jwt-decode': 'all',
  react: 'all',
  'react-redux': 'all',
  redux: 'all',
  'redux-saga': 'all',
  'typed-redux-saga': EFFECTS,
};

/** What behaves alike on a phone and in a browser. */
const PRIMITIVES = 'ActivityIndicator Animated Easing PanResponder Pressable StyleSheet Text View'.split(' ');

const VIEWS: Packages = {
  ...LOGIC,
  '@react-navigation/native': ['useFocusEffect', 'useIsFocused', 'usePreventRemove', 'useRoute', 'useScrollToTop'],
  'react-native': PRIMITIVES,
  'react-native-safe-area-context': 'all',
};

export const ALLOWED: Record<Exclude<Layer, 'test'>, Allowed> = {
  platform: {
    layers: [],
    packages: 'any',
    advice: 'The platform layer knows nothing of the app: hand it what it needs as an argument.',
  },
  foundation: {
    layers: ['platform'],
    packages: { ...LOGIC, '@react-navigation/native': 'all', axios: 'all', 'typed-redux-saga': 'all' },
    advice: 'The foundation draws nothing and knows no feature: move what both need down into it.',
  },
  assets: { layers: [], packages: {}, advice: 'Assets are files, not code.' },
  ui: {
    layers: ['platform', 'foundation', 'assets'],
    packages: 'any',
    advice: "The kit knows no feature: take it as a property, or put the view into a feature's shared/.",
  },
  data: {
    layers: ['platform', 'foundation'],
    packages: LOGIC,
    advice:
      "A feature's data imports only data. A view or a hook over the kit belongs in shared/ or components/; a plain function that data needs, at the top of its feature.",
  },
  shared: {
    layers: ['platform', 'foundation', 'assets', 'ui', 'data'],
    packages: VIEWS,
    advice: 'shared/ imports data, the kit and other shared/: move what it needs into shared/ too.',
  },
  inside: {
    layers: ['platform', 'foundation', 'assets', 'ui', 'data', 'shared'],
    packages: VIEWS,
    advice: "Nothing imports the shell or the server: register it in the feature's feature.ts, or call its service.",
  },
  shell: {
    layers: ['platform', 'foundation', 'assets', 'ui', 'data', 'shared', 'inside'],
    packages: {
      ...VIEWS,
      '@react-navigation/bottom-tabs': 'all',
      '@react-navigation/native': 'all',
      '@react-navigation/native-stack': 'all',
      'react-native': [...PRIMITIVES, 'Image', 'LogBox', 'StatusBar'],
      'react-native-safe-area-context': 'all',
    },
    advice: 'The app reaches the server by its calls alone.',
  },
  server: {
    layers: ['platform', 'foundation', 'data'],
    packages: 'any',
    advice: "The server shares the app's records and plain rules, which lie at the top of their feature.",
  },
};

/** Packages that one layer keeps to itself. */
export const ONLY_IN: Partial<Record<string, Layer>> = { axios: 'foundation' };

/** What to use in place of a package, or of the names of it that are not listed. */
export const INSTEAD: Partial<Record<string, string>> = {
  axios: "Calls go through '@/foundation/http'.",
  '@react-navigation/native': "Open routes with '@/foundation/navigation/service'.",
  'react-native':
    "Data draws nothing, and views take what differs between phone and browser from the kit ('@/ui') or from '@/platform'.",
  'typed-redux-saga': "Say how a flow waits with '@/foundation/flows/waiting'.",
};
