/*
 * Checks when a message counts as long, and what the tiles of tags show and open. Navigation is
 * mocked, so a press can be judged by the recorded calls.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EBoardPostTagType } from '@/foundation/enums';
import { navigate } from '@/foundation/navigation/service';
import { detailTagCardOf, isLongMessage, tagCardOf } from './post-card';

// `push` is left out, so a test that presses the author from `postCardOf` would need it added.
vi.mock('@/foundation/navigation/service', () => ({ navigate: vi.fn() }));

// Dates without an offset, like the "now" below, are read in the local zone, so that zone is
// fixed.
beforeEach(() => void vi.stubEnv('TZ', 'America/Los_Angeles'));
afterEach(() => void vi.unstubAllEnvs());

// The first message is exactly at both limits: 1 + 2 + 1 + 2 + 144 = 150 characters, and "\r\n"
// counts as one line break.
test.each([
  ['150 characters on three lines', `a\r\nb\r\n${'c'.repeat(144)}`, false],
  ['151 characters', 'a'.repeat(151), true],
  ['four short lines', 'a\nb\rc\r\nd', true],
])('"See more" for %s', (_name, message, isLong) => {
  expect(isLongMessage(message)).toBe(isLong);
});

const { Event, Group } = EBoardPostTagType;
const event = { id: 7, title: 'Cup', onStart: '2026-06-06T17:00:00' };
const group = { id: 3, name: 'Riverside' };
const EVENT_PAGE = ['EventPage', { eventInfo: { id: 7 } }];

// 17:00 shows as 10 AM in the event's zone; without a zone no start is shown. In the last row an
// event tag holds just a group, whose name it shows without opening anything.
test.each([
  [
    { type: Event, event: { ...event, timeZone: 'America/Los_Angeles' } },
    { name: 'Cup', onStart: 'SAT, 06 JUN 10 AM' },
    [EVENT_PAGE],
  ],
  [{ type: Event, event, group }, { name: 'Cup', numberOfLines: 1, onStart: undefined }, [EVENT_PAGE]],
  [{ type: Group, event, group }, { name: 'Riverside', numberOfLines: 2 }, [['GroupPage', { groupId: 3 }]]],
  [{ type: Event, group }, { name: 'Riverside' }, []],
])('the tile of tag %#, and what it opens', (tag, shown, opened) => {
  vi.mocked(navigate).mockClear();
  const tile = tagCardOf(tag);
  expect({ ...tile, onStart: tile?.onStart?.(new Date('2026-06-01T12:00:00')) }).toMatchObject(shown);
  tile?.onPress?.();
  expect(vi.mocked(navigate).mock.calls).toEqual(opened);
});

// Covers both shapes of a tag, nested and flat.
test.each([
  [{ type: Event, event }, EVENT_PAGE],
  [{ type: Event, id: 1, eventId: 7, name: 'Cup' }, EVENT_PAGE],
  [{ type: Group, id: 1, groupId: 3, name: 'Riverside' }, ['GroupPage', { groupId: 3 }]],
])("what tag %# opens from the post's own page", (tag, opened) => {
  vi.mocked(navigate).mockClear();
  detailTagCardOf(tag)?.onPress?.();
  expect(vi.mocked(navigate).mock.calls).toEqual([opened]);
});

test('a tag that points to nothing has no tile', () => {
  expect(tagCardOf({ type: Event })).toBeNull();
});
