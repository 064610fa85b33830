/*
 * Checks what a row of an event list tells: the counts of answers, the sentence about who is
 * going, the time and place, and which answer of a family it shows. The functions are called
 * directly with small hand-made records, so nothing is rendered.
 */
import { expect, test } from 'vitest';
import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { answerInRow } from '../answer-in-row';
import type { EventInfo } from '../records';
import { answerCountsText, goingText, listItemOf } from './event-row';

// An event without a type reads like a group event, and the limit matters to a public event alone.
// The last text ends in a space because nothing is joined to the first two counts.
test.each([
  [EEventType.GroupEvent, true, '5 Going ・ 2 Not Going ・ 3 Not Replied'],
  [undefined, false, '5 Going ・ 2 Not Going ・ 3 Not Replied'],
  [EEventType.PublicEvent, true, '5 Going ・ 2 Not Going ・ 1 Waitlist'],
  [EEventType.PublicEvent, false, '5 Going ・ 2 Not Going '],
])('the answers to a %s (limited: %s) read "%s"', (eventType, hasParticipantLimit, text) => {
  // The four counts differ, so a text that takes the wrong one fails.
  const rsvpSummary = { going: 5, notGoing: 2, none: 3, waiting: 1 };
  expect(answerCountsText({ rsvpSummary, eventType, hasParticipantLimit })).toBe(text);
});

test.each([
  [0, 'No one is going yet'],
  [1, '1 person is going.'],
  [2, '2 people are going.'],
])('%i going reads "%s"', (going, text) => expect(goingText(going)).toBe(text));

test("a row tells the time at the event's place, and its address where the place has no name", () => {
  const rowAt = (location: object) =>
    listItemOf({
      summary: { going: 0 },
      schedule: { onStart: '2090-03-01T10:00:00', onEnd: '2090-03-01T12:00:00', timeZone: 'Asia/Tokyo', location },
    } as EventInfo);
  const address = 'Yoyogi, Tokyo, Japan';
  const row = rowAt({ address, placeName: '' });
  expect(row.location).toBe(address);
  // The start has no zone suffix and is read as UTC: 10:00 plus nine hours is 7 PM in Tokyo.
  expect(row.datetime(new Date())).toMatch(/\b7\b.*PM/);
  // A minute before the start the event has not begun; at the exact start it has.
  expect(['09:59', '10:00'].map((time) => row.hasBegun(new Date(`2090-03-01T${time}Z`)))).toEqual([false, true]);
  expect(rowAt({ address, placeName: 'Yoyogi Park' }).location).toBe('Yoyogi Park');
});

test.each<[EEventType, number, ERSVPStatus | undefined]>([
  [EEventType.GroupEvent, 2, ERSVPStatus.NotGoing],
  [EEventType.GroupEvent, 3, undefined],
  // Only the others of the family are invited.
  [EEventType.PrivateEvent, 3, ERSVPStatus.Going],
])('the row of a %s that is for member %i says "%s"', (eventType, memberId, status) => {
  // Member 3 has no answer here. A group event therefore gives nothing for that member, while a
  // private event falls back on an answer from the family.
  const answers = [
    { memberId: 1, status: ERSVPStatus.Going },
    { memberId: 2, status: ERSVPStatus.NotGoing },
  ];
  expect(answerInRow(eventType, answers, memberId)).toBe(status);
});
