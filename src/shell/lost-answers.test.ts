import { testServer } from '@server/testing/server';
import { beforeEach, describe, expect, test } from 'vitest';
import { AuthService } from '@/auth/service';
import { EGender, ESubscriberType, ETopicType, EUserLocation } from '@/foundation/enums';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { NotificationService } from '@/notifications/service';
import { SubscriptionService, UserService } from '@/user/service';

const MAYA = 1;

async function saveProfile() {
  const { firstName, lastName, locations } = await UserService.getProfile();
  const rest = { gender: EGender.Female, photo: ' ', dateOfBirth: null };
  return UserService.putUsersProfile(MAYA, { firstName: `${firstName}a`, lastName, locations, ...rest });
}

beforeEach(async () => {
  await testServer.reset();
  await signInAs('organiser');
});

test.each<[string, () => Promise<unknown>]>([
  ['a profile', saveProfile],
  [
    'a home',
    () =>
      UserService.putUsersLocation(MAYA, {
        ...DEFAULT_PLACE_DATA,
        city: 'Pasadena',
        locationType: EUserLocation.LivesIn,
      }),
  ],
  ['sports', () => UserService.updateUserSports(MAYA, [4, 2])],
  ['topics', () => UserService.updateUserTopics(MAYA, [100])],
  [
    'preferences',
    () =>
      SubscriptionService.putSubscription({
        subscribers: [ESubscriberType.Player],
        topics: [ETopicType.Adult_TeamsAndClubs],
        state: true,
      }),
  ],
  ['read notifications', () => NotificationService.markAsAllRead()],
])('a save of %s that did not arrive is sent again', async (_what, save) => {
  testServer.cut(/^PUT /);
  expect(await refusal(save())).toBe('done');
  testServer.cut(/^PUT /, 2);
  await expect(save()).rejects.toThrow('We got no answer');
});

describe.each<[string, () => Promise<unknown>]>([
  ['an address', () => AuthService.changeAsyncEmail('maya@quorvel.test')],
  ['a password', () => AuthService.changeAsyncPassword('quorvel1', 'changed12')],
])('a change of %s', (_what, save) => {
  test('is done if only its answer is lost', async () => {
    testServer.loseAnswer(/^(PUT|POST) (?!.*connect)/, 9);
    expect(await refusal(save())).toBe('done');
    expect(testServer.calls(/^(PUT|POST) (?!.*connect)/)).toHaveLength(1);
  });

  test('has failed if it did not arrive', async () => {
    testServer.cut(/^(PUT|POST) (?!.*connect)/, 9);
    await expect(save()).rejects.toThrow('Please try again later');
  });
});
