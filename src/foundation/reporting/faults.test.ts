/*
 * Checks which errors reach the console while developing: programming errors do, failed requests
 * do not, whether they were caught or not.
 */
import { expect, test } from 'vitest';
import { noteFailure, reportUncaught } from './faults';
import { catchReports } from './testing/provoked';

const refusedLogin = Object.assign(new Error('Request failed'), { config: { data: 'refresh_token=secret' } });

// Each row that expects output needs an error object of its own, since `noteFailure` remembers
// those it has reported and skips a repeat.
test.each([
  ['shows a slip in the code that was caught', noteFailure, new TypeError('user is undefined'), true],
  ['shows one that nobody caught', reportUncaught, new TypeError('group is undefined'), true],
  ['keeps a failed request to itself', noteFailure, refusedLogin, false],
  ['keeps one that nobody caught to itself', reportUncaught, refusedLogin, false],
])('while developing, the console %s', (_what, report, error, isShown) => {
  const { shown } = catchReports();
  report(error);
  expect(shown.mock.calls).toEqual(isShown ? [[error]] : []);
});
