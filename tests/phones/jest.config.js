/** Compiles `import()` to an asynchronous `require`, as Metro does for phones. */
const lazyImports = require.resolve('@babel/plugin-transform-dynamic-import');

function phone(platform) {
  const { watchPlugins, ...preset } = require(`jest-expo/${platform}/jest-preset`);
  const babel = {
    presets: [require.resolve('expo/internal/babel-preset')],
    plugins: [lazyImports],
    // The preset compiles components only for a caller that asks for it, as the builder does for phones.
    caller: { name: 'metro', bundler: 'jest', platform, supportsReactCompiler: true },
  };
  return {
    ...preset,
    displayName: platform,
    rootDir: process.cwd(),
    roots: ['<rootDir>/tests/phones'],
    transform: { ...preset.transform, '\\.[jt]sx?$': ['babel-jest', babel], '\\.mjs$': ['babel-jest', babel] },
    transformIgnorePatterns: [
      '/node_modules/(?!@?react-nat|@react-navigation|@?expo|standard-navigation|lucide|immer|react-redux|@reduxjs|@sentry/react-native)',
    ],
    testEnvironment: '<rootDir>/tests/phones/environment.js',
    setupFilesAfterEnv: ['<rootDir>/tests/phones/device.ts'],
  };
}

// The app's flows never end, and neither do their timers.
module.exports = {
  forceExit: true,
  rootDir: process.cwd(),
  projects: [phone('ios'), phone('android')],
  testTimeout: 120_000,
};
