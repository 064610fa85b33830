/*
 * Swaps the files that `isNeverRun` picks out for empty modules, then shows that the error
 * reporter still starts and hands over an error. A stubbed native side catches the envelope.
 */
import { readdirSync } from 'node:fs';
import { resolve } from 'node:path';
import { expect, jest, test } from '@jest/globals';
import { NativeModules } from 'react-native';
import { isNeverRun } from '../../scripts/never-run';

// The set-up in device.ts mocks this module, but here the real one has to run.
jest.unmock('@sentry/react-native');

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => resolve(folder, name));

test('the error reporter starts and reports without the files that the bundle leaves out', async () => {
  const files = ['node_modules/@sentry', 'node_modules/@sentry-internal'].flatMap(filesIn);
  // `doMock` is not hoisted and affects only later loads, hence the `require` below instead of an
  // import.
  for (const file of files) if (file.endsWith('.js') && isNeverRun(file)) jest.doMock(file, () => ({}));
  const report = new Promise<string>((captureEnvelope) => {
    const own = { initNativeSdk: async () => true, captureEnvelope };
    NativeModules.RNSentry = new Proxy(own, { get: (own, name) => Reflect.get(own, name) ?? (async () => null) });
  });

  const { errorReports } = require('@/platform/error-reports') as typeof import('@/platform/error-reports');
  errorReports.start('develop', 'https://key@reports.example/1');
  errorReports.captureException(new Error('The ball is flat.'));

  expect(atob(await report)).toContain('The ball is flat.');
});
