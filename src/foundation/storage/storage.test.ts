/*
 * Runs the storage modules against one key-value store and checks what they return for values that
 * are present, missing or damaged, and when the store itself fails. Modules that wrap their work
 * in `quietly` or `orElse` are expected to give a default, the others to reject. All cases share
 * the store, so it is emptied after each of them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { keyValueStore } from '@/platform/key-value-store';
import { getNextState, setNextState } from './app-state';
import { getCoachData, setCoachData } from './coach-draft';
import { getDeletedEventId } from './deleted-event';
import { getCreateTip, getLocationSelected, setCreateTip, setLocationSelected } from './hints';
import { CHAT_PERMISSION, CREATE_COACH, LAST_VISITED_GROUP_ID, LOCATION_SELECTED, SIGNUP_STAGE } from './keys';
import { getAskedGroups, getLastVisitedGroupId, setAskedGroup, setLastVisitedGroupId } from './my-groups';
import { checkIfDeviceTokenExpired, getDeviceToken, saveDeviceTokenExpiredDate } from './push-device';
import { getRedirectroute, parseRedirectRoute, redirectRouteText, setRedirectRoute } from './redirect-route';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from './signup-stage';
import {
  chatPermissionOnAsyncStorage,
  checkChatPermissionAsyncStorage,
  checkIfLocationPermissionOff,
  checkNetInfoAsyncStorage,
} from './switches';

afterEach(async () => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  for (const key of await keyValueStore.keys()) await keyValueStore.remove(key);
});

// The slug shows that only the first "-" separates name and parameters. "EventPage-null" holds
// valid JSON, but not an object, so it is refused like the broken texts.
test.each([
  ['EventPage-{"eventInfo":{"id":12}}', { name: 'EventPage', params: { eventInfo: { id: 12 } } }],
  ['GroupHome-{"slug":"fc-west-side"}', { name: 'GroupHome', params: { slug: 'fc-west-side' } }],
  ['EventPage-{"eventInfo":', null],
  ['EventPage-null', null],
  ['EventPage-', null],
  ['EventPage', null],
  ['', null],
])('the stored route %s opens %o', (text, route) => {
  expect(parseRedirectRoute(text)).toEqual(route);
});

test('a route is read as it was written', () => {
  const route = { name: 'EventPage', params: { eventInfo: { id: 7, day: '2026-05-01' } } } as const;
  // The cast loosens only the types, so that a name can be passed without its parameters; these
  // are then written as "{}".
  const write = redirectRouteText as (name: string, params?: object) => string;
  expect(parseRedirectRoute(write(route.name, route.params))).toEqual(route);
  expect(parseRedirectRoute(write('Main'))).toEqual({ name: 'Main', params: {} });
});

test('a route that waits for the sign-in is forgotten after a day', async () => {
  const now = Date.UTC(2026, 2, 1);
  // Only `Date` is faked. Real timers keep running, so awaited work that depends on them can still
  // finish.
  vi.useFakeTimers({ now, toFake: ['Date'] });
  await setRedirectRoute('Main-{}');
  vi.setSystemTime(now + 23 * 60 * 60 * 1000);
  expect(await getRedirectroute()).toBe('Main-{}');
  // The age must be below 24 hours, so a route that is exactly a day old is already gone.
  vi.setSystemTime(now + 24 * 60 * 60 * 1000);
  expect(await getRedirectroute()).toBeNull();
});

test('the phone is registered for push messages again after 30 days or with another token, for each user', async () => {
  const now = Date.UTC(2026, 4, 1);
  const days30 = 2_592_000_000;
  vi.useFakeTimers({ toFake: ['Date'], now });
  // Nothing is stored yet, so the token read is null, which differs from "phone" and makes the
  // registration due.
  expect(await checkIfDeviceTokenExpired(7, 'phone')).toBe(true);
  await saveDeviceTokenExpiredDate(7, 'phone');
  // At exactly 30 days the sum of stored time and period equals now, which is not yet overdue; one
  // millisecond later it is.
  vi.setSystemTime(now + days30);
  expect(await checkIfDeviceTokenExpired(7, 'phone')).toBe(false);
  expect(await checkIfDeviceTokenExpired(7, 'renewed')).toBe(true);
  expect(await checkIfDeviceTokenExpired(8, 'phone')).toBe(true);
  vi.setSystemTime(now + days30 + 1);
  expect(await checkIfDeviceTokenExpired(7, 'phone')).toBe(true);
});

test('what an earlier version stored about the chat’s push messages holds until the user chooses', async () => {
  // Stored under the bare key, without a user id. User 7 has chosen nothing, so this value counts;
  // the choice of user 8 outranks it.
  await keyValueStore.set(CHAT_PERMISSION, 'off');
  await chatPermissionOnAsyncStorage(8);
  expect(await checkChatPermissionAsyncStorage(7)).toBe('off');
  expect(await checkChatPermissionAsyncStorage(8)).toBe('on');
});

test('nothing stored reads as nothing chosen', async () => {
  expect(await getCreateTip()).toBe(null);
  expect(await getDeletedEventId()).toBe(null);
  expect(await getLastVisitedGroupId(1)).toBe(null);
  expect(await getNextState()).toBe(null);
  expect(await getDeviceToken()).toBe('');
  expect(await getLocationSelected()).toBe(false);
  expect(await checkNetInfoAsyncStorage()).toBe(true);
  expect(await checkIfLocationPermissionOff()).toBe(false);
});

test('what is stored comes back', async () => {
  // Zero would be lost if the getter tested for a truthy value instead of for null.
  await setCreateTip(0);
  await setLocationSelected(true);
  await setLastVisitedGroupId(1, 42);
  await setNextState('background', 1700);
  await setCoachData({ groupId: 3, currentStep: 2 });
  expect(await getCreateTip()).toBe(0);
  expect(await getLocationSelected()).toBe(true);
  expect([await getLastVisitedGroupId(1), await getLastVisitedGroupId(2)]).toEqual([42, null]);
  // The time goes in as a number and comes back as text, because it is cut out of
  // "background-1700".
  expect(await getNextState()).toEqual({ state: 'background', createdAt: '1700' });
  expect(await getCoachData()).toEqual({ groupId: 3, currentStep: 2 });
});

test('of several requests to join that are answered at once, none is forgotten', async () => {
  // Each call reads the whole list and writes it back. Without the queue in `setAskedGroup`, all
  // three could read the same empty list, and the last write would drop the other ids.
  await Promise.all([10, 11, 12].map((id) => setAskedGroup(1, id, true)));
  // From [10, 11, 12] the first change makes [10, 11, 12, 13], the second takes 10 out.
  await Promise.all([setAskedGroup(1, 13, true), setAskedGroup(1, 10, false)]);
  expect(await getAskedGroups(1)).toEqual([11, 12, 13]);
});

test('a sign-up stage is forgotten with null', async () => {
  await setCurrentSignupStage(SignupStage.GroupSearch);
  expect(await keyValueStore.get(SIGNUP_STAGE)).toBe('groupSearch');
  await setCurrentSignupStage(null);
  expect(await getCurrentSignupStage()).toBe(null);
});

test('damaged optional values fall back to their defaults', async () => {
  // A lone "{" makes `JSON.parse` throw a `SyntaxError`, which `noteFailure` does not count as a
  // bug.
  for (const key of [`${LAST_VISITED_GROUP_ID}-1`, LOCATION_SELECTED, CREATE_COACH]) await keyValueStore.set(key, '{');
  expect(await getLastVisitedGroupId(1)).toBe(null);
  expect(await getLocationSelected()).toBe(false);
  // The draft has no fallback, so the parse error reaches the caller.
  await expect(getCoachData()).rejects.toThrow(SyntaxError);
});

test('a broken storage stops only what needs it', async () => {
  vi.spyOn(keyValueStore, 'get').mockRejectedValue(new Error('broken'));
  vi.spyOn(keyValueStore, 'set').mockRejectedValue(new Error('broken'));
  // Resolves although the write is rejected, since it goes through `quietly`.
  await setCurrentSignupStage(SignupStage.Sports);
  // A failed read answers false, whereas an empty store answers true: the phone is not registered
  // again merely because its storage cannot be read.
  expect(await checkIfDeviceTokenExpired(1, 'phone')).toBe(false);
  expect(await getDeviceToken()).toBe('');
  await expect(getCurrentSignupStage()).rejects.toThrow('broken');
  await expect(setCreateTip(1)).rejects.toThrow('broken');
});
