/*
 * Tests the calls about users end to end: profiles, settings of devices, chosen sports and topics,
 * what counts as new, and leaving a group. Each test signs in through `as`, which returns calls
 * bound to that person's token, and checks the outcome mostly by reading it back. Where the sample
 * data doesn't offer a case, the test changes the server's world directly. The reset before each
 * test keeps such changes from reaching the next.
 */
import { placeOfCity } from '@server/places/gazetteer';
import { ask } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { memberIdOf } from '@server/world/members';
import { beforeEach, expect, test } from 'vitest';
import { EUserLocation } from '@/foundation/enums';

beforeEach(() => testServer.reset());

const { LivesIn, BirthPlace } = EUserLocation;
const place = (city: string, locationType: EUserLocation) => ({ ...placeOfCity(city), locationType });
const home = (city: string) => place(city, LivesIn);

/**
 * Paths start with the version, so `5.4/users` becomes `/api/v5.4/users`. `get` returns just the
 * body, while the others return the whole answer with its status.
 */
async function as(email: string) {
  const { access_token: token } = await testServer.signIn(email);
  return {
    get: async (path: string) => (await ask(`/api/v${path}`, { token })).body,
    post: (path: string, json: object) => ask(`/api/v${path}`, { token, json }),
    put: (path: string, json: object) => ask(`/api/v${path}`, { token, json, method: 'PUT' }),
    remove: (path: string) => ask(`/api/v${path}`, { token, json: {}, method: 'DELETE' }),
  };
}

test('the first profile of an account is created, a second one completes it', async () => {
  const kim = await as('new@quorvel.test');
  const profile = { email: 'new@quorvel.test', firstName: 'Kim', lastName: 'Lee', locations: [], token: 'phone' };
  const { body: created } = await kim.post('5.4/users', profile);
  expect(created).toMatchObject({ fullname: 'Kim Lee', email: 'new@quorvel.test', photo: null, locations: [] });
  // The device was saved along with the profile, because that carried a token.
  expect(await kim.get(`5.4/users/${created.id}/setting/phone`)).toMatchObject({
    state: true,
    isEmailUnsubscribed: false,
  });

  // The same account posts again. The id must stay the same, or the account would have got a
  // second user.
  await kim.post('5.4/users', { ...profile, lastName: 'Lee Park', locations: [home('Pasadena')] });
  expect(await kim.get('5.4/users/current')).toMatchObject({
    id: created.id,
    fullname: 'Kim Lee Park',
    locations: [{ city: 'Pasadena', locationType: LivesIn }],
  });
});

test('an account without an address gets that of its profile, unless it is taken', async () => {
  const kim = await as('new@quorvel.test');
  const { accounts } = await testServer.world();
  const account = accounts.find(({ email }) => email === 'new@quorvel.test');
  if (!account) throw new Error('There is no new account.');
  // Has to follow the sign-in, which needs the address. From here on the account is like one whose
  // provider shared none.
  account.email = '';
  const post = (email: string) =>
    kim.post('5.4/users', { email, firstName: 'Kim', lastName: 'Lee', locations: [home('Pasadena')], token: '' });
  // The capital letter shows that an address counts as taken whatever its case.
  expect(await post('Player@quorvel.test')).toMatchObject({ status: 400, body: { Description: expect.any(String) } });
  expect((await post('kim@mail.test')).body).toMatchObject({ email: 'kim@mail.test' });
  // The account has an address by now, so the one in a later profile is ignored.
  expect((await post('other@mail.test')).body).toMatchObject({ email: 'kim@mail.test' });
});

test('a profile is changed by its owner alone, and shown to others without the address', async () => {
  const leo = await as('player@quorvel.test');
  const dana = await as('parent@quorvel.test');
  const changed = {
    firstName: 'Leon',
    lastName: 'Park',
    gender: null,
    photo: ' ',
    dateOfBirth: null,
    locations: [home('Burbank'), place('Toronto', BirthPlace)],
  };
  // The two refused changes come before the valid one, whose outcome is then read back below.
  expect((await dana.put('5.4/users/2/profile', changed)).status).toBe(403);
  expect((await leo.put('5.4/users/2/profile', { ...changed, gender: 9 })).status).toBe(400);
  expect((await leo.put('5.4/users/2/profile', changed)).status).toBe(204);
  await leo.put('5.4/users/2/location', { location: home('Glendale') });
  await leo.put('5.4/users/2/name', { firstName: 'Leo', lastName: 'Park' });
  // The blank photo has become null, and the missing date is stored as the year 1. The new home
  // has replaced Burbank, while Toronto stays because it is a place of another type.
  const seen = {
    fullname: 'Leo Park',
    photo: null,
    gender: null,
    dateOfBirth: '0001-01-01T00:00:00',
    locations: [{ city: 'Glendale' }, { city: 'Toronto' }],
  };
  expect(await leo.get('5.4/users/current')).toMatchObject({ ...seen, email: 'player@quorvel.test' });
  expect(await dana.get('5.4/users/2')).toMatchObject({ ...seen, email: '' });
});

test('each device has its setting; the wish for no e-mail holds for all', async () => {
  const leo = await as('player@quorvel.test');
  const setting = { state: false, settings: ['Board'], isEmailUnsubscribed: true };
  // A device that the server doesn't know yet gives an empty answer and no error.
  expect(await leo.get('5.4/users/2/setting/a:b')).toBe('');
  await leo.put('5.4/users/2/setting', { token: 'a:b', ...setting });
  await leo.put('5.4/users/2/device', { token: 'tablet', platform: 'PC', version: '1.0.0' });
  // The token contains a colon, so it is read once as it is and once encoded; both must lead to
  // the same device.
  expect(await leo.get('5.4/users/2/setting/a%3Ab')).toEqual({ token: 'a:b', ...setting });
  // The tablet keeps its own `state`, but takes over the wish that was set with the other device.
  expect(await leo.get('5.4/users/2/setting/tablet')).toMatchObject({ state: true, isEmailUnsubscribed: true });
});

test('sports, topics and recommendations are kept as chosen', async () => {
  const leo = await as('player@quorvel.test');
  await leo.put('6/users/2/sports', { sports: [3, 1] });
  await leo.put('6/users/2/topics', { topics: [] });
  // Sent as 3 and 1 but read as 1 and 3: the choice is kept, not its order.
  expect((await leo.get('6/users/2/sports')).map(({ id }: { id: number }) => id)).toEqual([1, 3]);
  expect(await leo.get('6/users/2/topics')).toEqual([]);

  const wanted = { subscribers: ['Player'], topics: ['Adult_TeamsAndClubs'], state: true };
  expect((await leo.put('5.4/subscriptions', { ...wanted, state: 'yes' })).status).toBe(400);
  await leo.put('5.4/subscriptions', wanted);
  expect(await leo.get('5.4/subscriptions')).toEqual(wanted);
});

test('only what others have made since counts as new, and only where the user would see it', async () => {
  const leo = await as('player@quorvel.test');
  const world = await testServer.world();
  // The cursor lies the given number of days back; 0.01 days are 14.4 minutes.
  const isNew = (what: string, daysAgo: number) =>
    leo.get(`6/users/2/${what}/exists?cursorDateTime=${new Date(Date.now() - daysAgo * 24 * 3600_000).toISOString()}`);
  // Nothing is newer than this moment, but something is newer than a year ago.
  for (const what of ['events', 'posts', 'coaches'])
    expect([await isNew(what, 0), await isNew(what, 365)], what).toEqual([false, true]);

  const { boards, posts } = world;
  // Cuts off the milliseconds and the `Z`, which leaves the time up to the seconds.
  const onCreated = new Date().toISOString().slice(0, 19);
  // Copies the first post, so that only author, board and time differ from a real one.
  const add = (userId: number, boardId = 0) =>
    posts.push(...posts.slice(0, 1).map((post) => ({ ...post, userId, boardId, onCreated })));
  // Neither of these two may count: the first is Leo's own, the second is on a board that he
  // doesn't see.
  add(2, 401);
  add(5, boards.find(({ title }) => title === 'San Diego')?.id);
  expect(await isNew('posts', 0.01)).toBe(false);
  // Another author on the board of Leo's own post: this one alone turns the answer to true.
  add(5, 401);
  expect(await isNew('posts', 0.01)).toBe(true);
});

test('a member leaves a group, but not as its only admin, and nobody leaves for another', async () => {
  const leo = await as('player@quorvel.test');
  const names = async () => (await leo.get('5.2/users/2/groups')).map(({ name }: { name: string }) => name);
  expect(await names()).toContain('Silver Lake Sunday Kickers');
  const { memberships } = await testServer.world();

  // The address names Leo as the user but somebody else's membership, which must be refused.
  expect((await leo.remove(`5.1/users/2/groups/101/members/${memberIdOf(101, 5)}`)).status).toBe(403);
  expect((await leo.remove(`5.1/users/2/groups/101/members/${memberIdOf(101, 2)}`)).status).toBe(200);
  expect(await names()).not.toContain('Silver Lake Sunday Kickers');
  const events = await leo.get('5.2/users/2/groups/108/events');
  expect(events[0]).toMatchObject({ group: { name: 'Burbank Futsal Nights' }, host: { firstName: 'Omar' } });

  const maya = await as('organiser@quorvel.test');
  // Takes the roles from everybody else in the group, which leaves Maya as its only admin.
  for (const other of memberships) if (other.groupId === 103 && other.memberId !== memberIdOf(103, 1)) other.roles = [];
  expect((await maya.remove(`5.1/users/1/groups/103/members/${memberIdOf(103, 1)}`)).status).toBe(400);
});
