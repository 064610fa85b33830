const { readFileSync } = require('node:fs');
const { parseEnv } = require('node:util');
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');
const { require: requireTypeScript } = require('tsx/cjs/api');
const { WebSocket } = require('ws');

/**
 * Puts a local server under each test file. It runs here, outside the app's sandbox, where Expo has not replaced `fetch` and
 * `URL`, and before the app reads its settings.
 */
module.exports = class PhoneEnvironment extends ReactNativeEnvironment {
  async setup() {
    await super.setup();
    this.server = await requireTypeScript('../../server/start.ts', __filename).startServer();
    const { env } = this.global.process;
    // A developer's own settings may lead to real services.
    for (const name of Object.keys(env)) if (name.startsWith('EXPO_PUBLIC_')) delete env[name];
    Object.assign(env, parseEnv(readFileSync('.env', 'utf8')), { EXPO_PUBLIC_API_URL: this.server.url });
    this.global.outside = { hooks: this.server.hooks, WebSocket, isOver: false };
  }

  /** A call that ends after the last test must not reach the app: its modules are gone by then. */
  handleTestEvent({ name }) {
    if (name === 'run_finish') this.global.outside.isOver = true;
  }

  async teardown() {
    await this.server?.stop();
    await super.teardown();
  }
};
