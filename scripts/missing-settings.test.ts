import { readdirSync, readFileSync } from 'node:fs';
import { parseEnv } from 'node:util';
import { expect, test } from 'vitest';
import { listedSettings, missingSettings } from './missing-settings';

const complete = Object.fromEntries(listedSettings().map((name) => [`EXPO_PUBLIC_${name}`, 'given']));

test.each([
  ['develop', { STRIPE_URL: '', API_URL: '' }, []],
  ['production', { STRIPE_URL: '', SENTRY_DSN: '', WEB_URL_STAGING: '' }, ['STRIPE_URL']],
  [
    '',
    { STRIPE_CLIENT_ID: 'quorvel-app', STRIPE_PUBLISHABLE_KEY: 'local' },
    ['STRIPE_CLIENT_ID', 'STRIPE_PUBLISHABLE_KEY'],
  ],
  ['staging', { WEB_URL_STAGING: '', WEB_URL_PRODUCTION: '' }, ['WEB_URL_STAGING']],
  ['preview', { WEB_URL_STAGING: '', WEB_URL_PRODUCTION: '' }, ['WEB_URL_PRODUCTION']],
])('a build of the stage "%s" with %o lacks %o', (STAGE, changes, missing) => {
  const env = { ...complete };
  for (const [name, value] of Object.entries({ ...changes, STAGE })) env[`EXPO_PUBLIC_${name}`] = value;
  expect(missingSettings(env)).toEqual(missing.map((name) => `EXPO_PUBLIC_${name}`));
});

test('what `.env` gives for the local server replaces no setting of a real build', () => {
  const real = { EXPO_PUBLIC_STAGE: 'production' };
  expect(missingSettings({ ...parseEnv(readFileSync('.env', 'utf8')), ...real })).toEqual(missingSettings(real));
});

test('the app reads no setting that the list lacks', () => {
  const read = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .flatMap((file) => readFileSync(`src/${file}`, 'utf8').match(/(?<=EXPO_PUBLIC_)\w+/g) ?? []);
  expect(new Set(read)).toEqual(new Set(listedSettings()));
});
