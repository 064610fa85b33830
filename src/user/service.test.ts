/*
 * Checks how `UserService` fails: on an empty body, on a missing push token and on a refused
 * request. The server is reset before each test, so that one test's prepared answers do not reach
 * the next.
 */
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import { signInAs } from '@/foundation/http/testing/calls';
import { UserService } from './service';

beforeEach(async () => {
  await testServer.reset();
  await signInAs('player');
});

test('a profile without a body is a failure', async () => {
  testServer.answer('/users/current', null);
  await expect(UserService.getProfile()).rejects.toThrow('null response');
});

test('a phone without a push token has no setting to ask for', async () => {
  await expect(UserService.getNotiSetting(1, '')).rejects.toThrow('cannot find deviceToken');
  const setting = { token: '', state: true, settings: [], isEmailUnsubscribed: false };
  await expect(UserService.changeNotiSetting(1, setting)).rejects.toThrow('cannot find deviceToken');
  // Both methods throw before they build a request, so the server has recorded nothing.
  expect(testServer.calls()).toEqual([]);
});

test('a failure to leave a group carries only its message', async () => {
  testServer.fail('/members/', 500);
  const failure = await UserService.leaveGroup(1, 2, 3).catch((error) => error);
  expect(failure).toEqual(new Error('Request failed with status code 500'));
  // `withPlainError` builds a new error, so callers cannot read a status from it.
  expect(failure).not.toHaveProperty('response');
});
