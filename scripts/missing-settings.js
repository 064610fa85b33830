const { readFileSync } = require('node:fs');
const { join } = require('node:path');

/** A real build can do without these; the web sites of the other stages are not needed either. */
const OPTIONAL = [
  'STAGE',
  'CHAT_API_URL',
  'REACHABILITY_URL',
  'IMAGE_ASSET_URL',
  'IMAGE_UPLOAD_URL_DEV',
  'IMAGE_URL_DEV',
  'PAYMENT_API_URL',
  'POLICY_URL',
  'LOCAL_CARD_PROCESSOR_PATH',
  'APPSFLYER_DEV_KEY',
  'APPSFLYER_APP_ID',
  'SENTRY_DSN',
];

/** The keys, ids and the scope that `.env` gives for the local server. Every build reads them, so they count as none. */
const LOCAL = ['local', 'quorvel-app'];

/** The names of all settings, without "EXPO_PUBLIC_". */
function listedSettings() {
  const source = readFileSync(join(__dirname, '../src/foundation/settings.ts'), 'utf8');
  return [...new Set(source.match(/(?<=EXPO_PUBLIC_)\w+/g))];
}

/**
 * The settings that a build needs and lacks. In the stage "develop" the local server stands in for them all.
 *
 * @param {Record<string, string | undefined>} env
 */
function missingSettings(env) {
  const stage = env.EXPO_PUBLIC_STAGE || 'production';
  if (stage === 'develop') return [];
  const listed = listedSettings();
  const site = listed.find((name) => name === `WEB_URL_${stage.toUpperCase()}`) ?? 'WEB_URL_PRODUCTION';
  return listed
    .filter((name) => (name.startsWith('WEB_URL_') ? name === site : !OPTIONAL.includes(name)))
    .map((name) => `EXPO_PUBLIC_${name}`)
    .filter((name) => !env[name] || LOCAL.includes(env[name]));
}

module.exports = { listedSettings, missingSettings };
