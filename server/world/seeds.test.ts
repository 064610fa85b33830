/*
 * Checks the sample world as a whole: its links, its coming events and how it fills up a stored
 * world. The last test checks the clock that gives the events their times.
 */
import { milesBetween } from '@server/core/distance';
import { expect, test, vi } from 'vitest';
import { onDay } from './clock';
import { seeds } from './seeds';
import { newId, seedWorld } from './world';

/**
 * Made once from an empty store and shared by the tests, which therefore must not change it.
 */
const world = seedWorld({}, seeds);
const ids = (items: { id: number }[]) => new Set(items.map(({ id }) => id));

test('everything that a record points to is there', () => {
  const [users, clubs, groups] = [ids(world.users), ids(world.clubs), ids(world.groups)];
  const [members, events, boards, posts] = [ids(world.members), ids(world.events), ids(world.boards), ids(world.posts)];
  const [discussions, listings] = [ids(world.discussions), ids(world.listings)];
  const targets = world.notifications.map(({ metaData }) => metaData);
  // Each row has a name for the failure message, the known ids and the ids that have to be among
  // them. A null or undefined pointer counts as missing, because -1 is no known id. Only the
  // targets of notifications are filtered first, since each fills just some of the fields.
  const pointers: [string, Set<number>, (number | null | undefined)[]][] = [
    ['clubs', clubs, [...world.groups, ...world.members].map(({ clubId }) => clubId)],
    ['members', members, world.memberships.map(({ memberId }) => memberId)],
    ['boards', boards, [...world.groups, ...world.posts].map(({ boardId }) => boardId)],
    [
      'users',
      users,
      [...world.groups.map((group) => group.representativeId), ...world.events.map((event) => event.hostId)],
    ],
    [
      'users',
      users,
      [...world.members, ...world.rsvps, ...world.posts, ...world.notifications].map(({ userId }) => userId),
    ],
    [
      'groups',
      groups,
      [...world.memberships, ...world.events, ...world.discussions, ...world.listings].map((one) => one.groupId),
    ],
    [
      'members',
      members,
      [...world.rsvps.map(({ memberId }) => memberId), ...world.listings.map((one) => one.memberId)],
    ],
    ['members', members, world.discussions.flatMap(({ likedBy, seenBy }) => [...likedBy, ...seenBy])],
    ['members', members, world.groupEmails.flatMap(({ from, to }) => [from, ...to].map(({ memberId }) => memberId))],
    ['events', events, [...world.rsvps, ...world.eventComments].map(({ eventId }) => eventId)],
    ['posts', posts, world.postComments.map(({ postId }) => postId)],
    ['discussions', discussions, world.discussionComments.map(({ discussionId }) => discussionId)],
    ['listings', listings, world.packages.map(({ listingId }) => listingId)],
    ['events', events, targets.map(({ eventId }) => eventId).filter(Boolean)],
    ['groups', groups, targets.map(({ groupId }) => groupId).filter(Boolean)],
    ['posts', posts, targets.map(({ postId }) => postId).filter(Boolean)],
    ['users', users, world.interests.map(({ userId }) => userId)],
  ];
  for (const [name, known, wanted] of pointers)
    expect(
      wanted.filter((id) => !known.has(id ?? -1)),
      `missing ${name}`,
    ).toEqual([]);
  // A repeated id makes the set smaller than the list. Empty lists and lists without ids are
  // skipped; `in` would throw on undefined, hence the empty object.
  for (const [name, items] of Object.entries(world))
    if (Array.isArray(items) && 'id' in (items[0] ?? {})) expect(ids(items).size, name).toBe(items.length);
});

test('the coming two weeks hold events near the default place, none with more people than it takes', () => {
  // Times are compared as text, which works because ISO times in UTC sort by date.
  const soon = new Date(Date.now() + 14 * 24 * 3600_000).toISOString();
  const coming = world.events.filter(
    ({ schedule }) => schedule.onStart > new Date().toISOString() && schedule.onStart < soon,
  );
  // Without this, the loop below would pass on an empty list.
  expect(coming.length).toBeGreaterThan(15);
  const home = world.groups[0]?.location;
  if (!home) throw new Error('There is no group.');
  for (const { id, schedule, options } of coming) {
    expect(milesBetween(home, schedule.location)).toBeLessThan(25);
    const going = world.rsvps.filter(({ eventId, rsvpStatus }) => eventId === id && rsvpStatus === 'Going');
    if (options.hasParticipantLimit) expect(going.length).toBeLessThanOrEqual(options.participantLimit);
  }
});

test('a world stored by an earlier release keeps what it holds and gets the rest', () => {
  // The empty list has to survive: only null or undefined fields are seeded. The next id follows
  // the stored `lastId`, not the first free one.
  const older = seedWorld({ lastId: 20_000, posts: [] }, seeds);
  expect(older.posts).toEqual([]);
  expect(older.groups).toHaveLength(world.groups.length);
  expect(newId(older)).toBe(20_001);
});

// In the first case it is still 23:00 on 25 December in Los Angeles, so 18:30 that day is 02:30
// UTC on the 26th. In the second, the clocks change overnight, so 10:00 is 17:00 UTC and no longer
// 18:00.
test.each([
  ['late on the day before in UTC terms', '2026-12-26T07:00:00Z', 0, 18.5, '2026-12-26T02:30:00'],
  ['over the change to summer time', '2027-03-13T20:00:00Z', 1, 10, '2027-03-14T17:00:00'],
])('a time of the day is the community’s own: %s', (_case, now, days, hour, expected) => {
  // The clock has to be set before the call, because `onDay` counts from the current day.
  vi.useFakeTimers({ now: new Date(now) });
  expect(onDay(days, hour)).toBe(expected);
  vi.useRealTimers();
});
