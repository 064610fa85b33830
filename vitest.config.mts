import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { parseEnv } from 'node:util';
import { defineConfig } from 'vitest/config';
import { prebundleLibraries } from './scripts/prebundle-libraries.mjs';

const extensions = ['.web.tsx', '.web.ts', '.tsx', '.ts', '.web.js', '.mjs', '.js', '.json'];
const mainFields = ['browser', 'module', 'main'];

/** The navigation library warns of two things that the app does on purpose. In a run they would bury the real warnings. */
const INTENDED = [
  // Routes get functions as parameters; the state of the navigation is never stored.
  'Non-serializable values were found in the navigation state',
  // A tab shares its name with a screen in it.
  'Found screens with the same name nested inside one another',
];

/** From Node 25 on, Node's own `localStorage` would hide the drawn page's. Older versions may not know the flag. */
const NO_WEB_STORAGE = '--no-experimental-webstorage';

export default defineConfig({
  plugins: [prebundleLibraries(extensions)],
  define: { __DEV__: 'true', 'process.env.EXPO_OS': '"web"' },
  resolve: {
    alias: [
      { find: /^@server\//, replacement: fileURLToPath(new URL('./server/', import.meta.url)) },
      { find: /^@\//, replacement: fileURLToPath(new URL('./src/', import.meta.url)) },
      // The CommonJS build imports three times faster than the package's default one.
      {
        find: /^react-native$/,
        replacement: fileURLToPath(import.meta.resolve('react-native-web/dist/cjs/index.js')),
      },
      { find: /^expo$/, replacement: 'expo-modules-core' },
    ],
    mainFields,
    extensions,
  },
  ssr: { resolve: { mainFields } },
  test: {
    environment: 'node',
    // A link that a test presses loads nothing.
    environmentOptions: { happyDOM: { settings: { navigation: { disableChildPageNavigation: true } } } },
    // Not .env.local: a developer's own settings may lead to real services.
    env: parseEnv(readFileSync(new URL('.env', import.meta.url), 'utf8')),
    execArgv: [
      ...['--import', './server/testing/node-globals.mjs'],
      ...(process.allowedNodeEnvironmentFlags.has(NO_WEB_STORAGE) ? [NO_WEB_STORAGE] : []),
    ],
    setupFiles: [
      'server/testing/setup.ts',
      'src/shell/testing/calls-setup.ts',
      'src/shell/testing/faults-setup.ts',
      'src/shell/testing/screen-setup.ts',
    ],
    onConsoleLog: (text) => !INTENDED.some((warning) => text.startsWith(warning)),
    // The first test of a file also compiles its screens, which a busy machine does many times slower.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    include: ['src/**/*.test.{ts,tsx}', '{server,scripts}/**/*.test.ts', 'tests/routes/*.test.ts'],
    server: {
      deps: {
        inline: [/react-native(?!-web\/)/, /@react-navigation/, /node_modules\/(@?expo|lucide|abort-controller)/],
      },
    },
  },
});
