import { expect, test } from 'vitest';
import { ERSVPStatus } from '@/foundation/enums';
import { answersText, controlsFor, mapSearchOf, ownAnswerText } from './rules';

test.each([
  [{ isAdmin: true, isPrimaryGroup: true }, 'Schedule Member Message Subgroup Invite Settings'],
  [{ isAdmin: true, isDiscussionPrivate: true }, 'Schedule Member Message Invite Settings'],
  [{ isPrimaryGroup: true }, 'Message Invite Discover'],
  [{ isDiscussionPrivate: true }, 'Invite Discover'],
])('the quick actions for %j are %s', (rights, titles) => {
  expect(controlsFor(rights).join(' ')).toBe(titles);
});

test('a card names the waitlist only where places are limited, and takes an invitation for no answer', () => {
  expect(answersText({ going: 3, notGoing: 1, waiting: 2 })).toBe('3 Going ・ 1 Not Going');
  expect(answersText({ going: 3 }, true)).toBe('3 Going ・ 0 Not Going ・ 0 Waitlist');
  expect(ownAnswerText(ERSVPStatus.Invited)).toBe("You haven't replied.");
});

test.each([
  [{}, '37.78825,-122.4324', ''],
  [{ latitude: 34.1, longitude: -118.2, placeId: 'a&query=b#c' }, '34.1,-118.2', 'a&query=b#c'],
])('the map search for %j', (place, query, placeId) => {
  const { searchParams } = new URL(mapSearchOf(place));
  expect(Object.fromEntries(searchParams)).toEqual({ api: '1', query, query_place_id: placeId });
});
