/*
 * Checks the rules behind the event editor without rendering it: times, drafts, audience, merging,
 * optional settings and card payments. The fixtures give a fixed clock, a stored event and a
 * filled form, and a case overrides just the fields it is about. Stored times are in UTC, while
 * the form goes by the clock of the event's place, so in summer the Los Angeles fixtures differ
 * from their form by seven hours. Tests that depend on the device's zone set `TZ` first.
 */
import { placeOfVenue } from '@server/places/gazetteer';
import { afterEach, describe, expect, test, vi } from 'vitest';
import {
  EAmenity,
  EEvent,
  EEventAgeGroup,
  EEventType,
  EGenderComposition,
  ESkillLevel,
  EventPaymentType,
  EYouthGroup,
} from '@/foundation/enums';
import type { GroupInfo } from '@/groups/records';
import { EAccountStatus } from '@/payments/account-status';
import { headCountOf } from '../../../capacity';
import type { EventInfo } from '../../../records';
import { options } from '../../../testing/draft';
import { audienceOfEvent, audienceOfNewEvent, filtersOf, shortAgeText } from './audience';
import { canBeSaved, draftOfEdit, draftOfNewEvent, withAudience } from './drafts';
import { canBeCreated, type EventForm, formOfEvent, formOfNewEvent } from './event-form';
import { canTakeCards } from './fee-access';
import { mergeEdit } from './merge-edit';
import {
  closedMessage,
  guestChoices,
  limitChoices,
  pickLimit,
  switchDeadline,
  switchGuests,
  switchLimit,
} from './options';
import { moveStart, timeText } from './times';

const { PublicEvent, Game } = EEventType;
const { U10, U12 } = EYouthGroup;

/**
 * 29 June, since months count from 0. It is a function because a `Date` built once would keep the
 * zone of that moment, while some tests change `TZ`. The 15 seconds put a start at 9:30 on this
 * day in the past.
 */
const now = () => new Date(2030, 5, 29, 9, 30, 15);
/** On the day that a new event starts. */
const at = (hour: number, minute = 0) => new Date(2030, 6, 6, hour, minute);
const location = placeOfVenue('Elysian Park');
/**
 * Not the owner, whose id is 1, so a draft that mixed up the two would show.
 */
const host = { id: 2, firstName: 'Leo', lastName: 'Park' };

/** From 18:00 to 19:30 in Los Angeles. */
const schedule = {
  onStart: '2030-07-07T01:00:00',
  onEnd: '2030-07-07T02:30:00',
  timeZone: 'America/Los_Angeles',
  location,
};
/**
 * The amenities are deliberately not in the order in which a draft lists them.
 */
const filters = {
  sport: { id: 3, name: 'Futsal', slug: 'futsal' },
  publicEventType: EEvent.Clinic,
  ageGroup: EEventAgeGroup.Youth,
  youthGroups: [U10, U12],
  genderGroup: EGenderComposition.Girls,
  skillLevel: ESkillLevel.Beginner,
  amenities: [EAmenity.Parking, EAmenity.Balls],
};
/**
 * `some` comes last and replaces whole fields: passing `options` also drops the deadline set here.
 * That deadline is 12:00 in Los Angeles, six hours before the start.
 */
const event = (some: Partial<EventInfo> = {}) =>
  ({
    title: 'Night game',
    eventType: PublicEvent,
    paymentType: EventPaymentType.CardOnly,
    product: { price: 1000, fee: 120, cash: 0, isPlusFee: true },
    ownerId: 1,
    group: { id: 7 },
    options: {
      ...options,
      hasRegistrationDeadLine: true,
      rsvpDeadLine: '2030-07-06T19:00:00',
      hasNotifyMembers: false,
    },
    ...{ host, schedule, filters },
    ...some,
  }) as EventInfo;

/**
 * A new game that can be created as it stands. It begins at the default time, 18:00 a week after
 * `now`, and the spaces around its title show whether a draft trims it.
 */
const filled = (some: Partial<EventForm> = {}): EventForm => ({
  ...formOfNewEvent(Game, now()),
  ...{ title: ' Rovers ', locationDetails: 'Gate 2', location, host },
  ...some,
});
const context = { eventType: Game, groupId: 7, ownerId: 1, feeId: 4 };
const formOfEdit = (edited: EventInfo) => ({ ...formOfEvent(edited, now()), ...audienceOfEvent(edited) });

// Without this the zone of one test would carry over into the next.
afterEach(() => vi.unstubAllEnvs());

// The number is what `getTimezoneOffset` gives in July: the minutes to add to local time to reach
// UTC. Los Angeles is then seven hours behind, hence 420.
test.each([
  ['America/Los_Angeles', 420],
  ['UTC', 0],
  ['Asia/Kolkata', -330],
  ['Pacific/Auckland', -720],
])('18:00 stays 18:00 on a device in %s', (zone, offset) => {
  vi.stubEnv('TZ', zone);
  // Makes sure that the zone has really changed; otherwise all four cases could pass in a single
  // zone.
  expect(at(18).getTimezoneOffset()).toBe(offset);
  // Despite its `Z` this is the clock time at the event's place, so it must not shift with the
  // device.
  expect(draftOfNewEvent(filled(), context).schedule.onStart).toBe('2030-07-06T18:00:00.000Z');

  const form = formOfEdit(event());
  // Stored as 01:00 UTC on 7 July, which is 18:00 on 6 July in Los Angeles.
  expect(timeText(form.start)).toBe('Sat, 6 Jul 6:00 PM');
  expect(draftOfEdit({ ...form, title: 'Other' }, event(), 4)).toMatchObject({
    schedule: { onStart: '2030-07-06T18:00:00.000Z', onEnd: '2030-07-06T19:30:00.000Z' },
    options: { rsvpDeadLine: '2030-07-06T12:00:00.000Z' },
  });
});

test('an edit leaves a time that the device’s own clocks skip', () => {
  vi.stubEnv('TZ', 'America/Los_Angeles');
  // 9:30 UTC is 2:30 in Phoenix, which has no summer time. In Los Angeles the clocks jump from
  // 2:00 to 3:00 that night, so a `Date` on this device can't show 2:30.
  const atNight = {
    ...schedule,
    onStart: '2030-03-10T09:30:00',
    onEnd: '2030-03-10T11:00:00',
    timeZone: 'America/Phoenix',
  };
  const edited = event({ schedule: atNight });
  const save = (changes: Partial<EventForm>) => draftOfEdit({ ...formOfEdit(edited), ...changes }, edited, 4).schedule;
  // With just the title changed, both times must come from what is stored, not from the form's
  // `Date`.
  expect(save({ title: 'Other' })).toMatchObject({
    onStart: '2030-03-10T02:30:00.000Z',
    onEnd: '2030-03-10T04:00:00.000Z',
  });
  // A start that was really changed is taken from the form.
  expect(save({ start: at(18) }).onStart).toBe('2030-07-06T18:00:00.000Z');
});

// The event lasts from 18:00 to 19:30, and its length of 90 minutes is kept. A deadline at 17:00,
// an hour before the start, counts as not picked and follows to 20:00. One at 16:00 stays for a
// start at 21:00, but gives way to 11:00 for a start at 12:00. In a known event the same 16:00
// moves to 20:00.
describe('a start that moves', () => {
  test.each([
    ['new', at(17), at(21), at(22, 30), at(20)],
    ['new', at(16), at(21), at(22, 30), at(16)],
    ['new', at(16), at(12), at(13, 30), at(11)],
    ['known', at(16), at(21), at(22, 30), at(20)],
  ])(
    'of a %s event with the deadline %s takes along the end, and the deadline unless that was picked and fits',
    (kind, before, start, end, deadline) => {
      const times = { start: at(18), end: at(19, 30), isEndShown: true, deadline: before };
      expect(moveStart(times, start, kind === 'new')).toEqual({ start, end, deadline });
    },
  );

  test('keeps the length where the device’s clocks change meanwhile', () => {
    vi.stubEnv('TZ', 'America/Los_Angeles');
    // 32 hours by the clock. From 2 to 3 November 33 hours really pass, because the clocks go back
    // that night, yet the end must still read 17:00.
    const cup = { start: at(9), end: new Date(2030, 6, 7, 17), isEndShown: true, deadline: at(8) };
    expect(moveStart(cup, new Date(2030, 10, 2, 9), true).end).toEqual(new Date(2030, 10, 3, 17));
  });
});

describe('a new event', () => {
  // The start at 9:30 fails because `now` is 15 seconds later. The description of 19 letters and a
  // space has 20 characters, but only 19 after trimming.
  test.each<[EEventType, Partial<EventForm>, boolean]>([
    [Game, {}, true],
    [Game, { title: '  ' }, false],
    [Game, { location: undefined }, false],
    [Game, { locationDetails: '' }, false],
    [Game, { host: undefined }, false],
    [Game, { start: new Date(2030, 5, 29, 9, 30) }, false],
    [PublicEvent, { description: `${'x'.repeat(19)} ` }, false],
    [PublicEvent, { description: 'x'.repeat(20) }, true],
  ])('%s with %j can be created: %s', (eventType, some, can) => {
    expect(canBeCreated(filled(some), eventType, now())).toBe(can);
  });

  // An end that is not shown is ignored, so 23:00 becomes 20:00, two hours after the start. With
  // no deadline switched on, a game closes at its start and a public event at its end; the last
  // case uses the default deadline, an hour before the start.
  test.each<[EEventType, Partial<EventForm>, string, string]>([
    [Game, { end: at(23) }, '20:00', '18:00'],
    [PublicEvent, { end: at(23) }, '20:00', '20:00'],
    [PublicEvent, { end: at(23), isEndShown: true }, '23:00', '23:00'],
    [PublicEvent, { hasRegistrationDeadLine: true }, '20:00', '17:00'],
  ])('%s with %j ends at %s and closes at %s', (eventType, some, end, deadline) => {
    const { schedule, options } = draftOfNewEvent(filled(some), { ...context, eventType });
    expect([schedule.onEnd, options.rsvpDeadLine]).toEqual([end, deadline].map((time) => `2030-07-06T${time}:00.000Z`));
  });

  test('a copy keeps its length, but neither dates nor fee', () => {
    const copy = formOfNewEvent(PublicEvent, now(), event());
    // The deadline is an hour before the new start instead of the copied 12:00, and members are
    // notified although the copied event has that off.
    expect(copy).toMatchObject({
      start: at(18),
      end: at(19, 30),
      isEndShown: true,
      deadline: at(17),
      hasNotifyMembers: true,
    });
    // The copied event costs 1000 by card. The copy starts free and has no product, since
    // `isFeeSet` is false.
    expect(draftOfNewEvent(copy, context)).toMatchObject({
      paymentType: 'Free',
      product: undefined,
      options: { guests: 2 },
    });
    const copyEndingAt = (onEnd: string) => formOfNewEvent(Game, now(), event({ schedule: { ...schedule, onEnd } }));
    // 45 minutes long, so 18:00 leads to 18:45. An end equal to the start, as in the next case,
    // counts as no end.
    expect(copyEndingAt('2030-07-07T01:45:00')).toMatchObject({ end: at(18, 45), isEndShown: true });
    expect(copyEndingAt(schedule.onStart).isEndShown).toBe(false);
  });

  test('a copied cup keeps its 32 hours by the clock, also where the clocks change before its end', () => {
    vi.stubEnv('TZ', 'America/Los_Angeles');
    const endOfCopy = (today: Date, onStart: string, onEnd: string) =>
      formOfNewEvent(Game, today, event({ schedule: { ...schedule, onStart, onEnd } })).end;
    const autumn = new Date(2030, 9, 26);
    // The original runs from 9:00 to 17:00 on the next day. The copy starts on 2 November at
    // 18:00, and 32 hours by the clock lead to 2:00 on the 4th, across the night of the change.
    expect(endOfCopy(autumn, '2030-07-06T16:00:00', '2030-07-08T00:00:00')).toEqual(new Date(2030, 10, 4, 2));
    // Here the original spans the change: 33 hours pass between the stored times, but the clock
    // shows 32, and those are what the copy takes.
    expect(endOfCopy(now(), '2030-11-02T16:00:00', '2030-11-04T01:00:00')).toEqual(new Date(2030, 6, 8, 2));
  });

  test('takes its audience from the copied event, else from the group', () => {
    const groupFilters = {
      genderGroup: EGenderComposition.Female,
      skillLevel: ESkillLevel.None,
      amenities: [EAmenity.Music],
    };
    const group = { filters: groupFilters } as GroupInfo;
    expect(audienceOfNewEvent(group, event())).toEqual(filters);
    // A skill level of `None` is passed over in favour of `Any`. The group's amenities are used
    // only when an event is copied, so here the list stays empty.
    expect(audienceOfNewEvent(group)).toMatchObject({ genderGroup: 'Women', skillLevel: 'Any', amenities: [] });
    expect(audienceOfNewEvent(null)).toMatchObject({ ageGroup: 'AllAges', genderGroup: 'Coed', skillLevel: 'Any' });
  });

  test('names its sport beside the filters, and youth groups for youth only', () => {
    const draft = withAudience(draftOfNewEvent(filled(), context), filters);
    expect(draft).toMatchObject({
      title: 'Rovers',
      sportId: 3,
      filters: { youthGroups: [U10, U12], amenities: ['Balls', 'Parking'] },
    });
    expect(draft.filters).not.toHaveProperty('sportId');
    expect(filtersOf({ ...filters, ageGroup: EEventAgeGroup.Adult })?.youthGroups).toEqual([]);
  });

  test('keeps an amenity that only a later release lists', () => {
    // The cast is needed because "Sauna" is not in the enum. Listed amenities come first, in the
    // order of the list, and unknown ones follow.
    const amenities = ['Sauna', EAmenity.Music, EAmenity.Balls] as EAmenity[];
    expect(filtersOf({ ...filters, amenities })?.amenities).toEqual(['Balls', 'Music', 'Sauna']);
  });
});

describe('an edit', () => {
  test('keeps owner and product, and names the sport among the filters', () => {
    const draft = draftOfEdit(formOfEdit(event()), event(), 4);
    expect(draft).toMatchObject({ ownerId: 1, hostId: 2, groupId: 7, filters: { sportId: 3 } });
    // The form's fee was not set again, so the stored product goes back whole, including its
    // `fee`, which the form doesn't hold.
    expect(draft.product).toEqual(event().product);
    expect(draft).not.toHaveProperty('sportId');
    expect(draft.options).not.toHaveProperty('isRecurring');
  });

  // The columns are the user's changes, those of the other admin, and the result. In the second
  // case both have changed the time, and the user's end at 21:00 stays with the start it was
  // chosen for: joined to 22:00 the event would end before it starts. In the third, 17:00 is after
  // the new start at 9:00, so the deadline moves to 8:00.
  test.each<[string, Partial<EventForm>, Partial<EventForm>, Partial<EventForm>]>([
    [
      'keeps the new time of another admin',
      { title: 'Derby' },
      { start: at(9), end: at(10) },
      { start: at(9), end: at(10) },
    ],
    [
      'never takes start and end from two people',
      { end: at(21) },
      { start: at(22), end: at(23) },
      { start: at(18), end: at(21) },
    ],
    [
      'closes before the new start',
      { deadline: at(17) },
      { start: at(9), end: at(10) },
      { start: at(9), deadline: at(8) },
    ],
  ])('%s', (_what, own, others, merged) => {
    const found = formOfEdit(event());
    expect(mergeEdit(found, { ...found, ...own }, { ...found, ...others })).toMatchObject(merged);
  });

  test('does not keep an end that was removed', () => {
    // The stored end at 19:30 is still in the form, but hidden; the draft gets two hours after the
    // start instead.
    const form = { ...formOfEdit(event()), isEndShown: false };
    expect(draftOfEdit(form, event(), 4).schedule.onEnd).toBe('2030-07-06T20:00:00.000Z');
  });

  test('does without product and filters', () => {
    const game = event({ eventType: Game, product: undefined, filters: undefined });
    const form = formOfEdit(game);
    expect(form.feeSettings).toMatchObject({ fee: 0, cash: 0, isApplicationFeeAddedToFee: false });
    expect(draftOfEdit(form, game, 4)).toMatchObject({ product: undefined, filters: undefined });
    expect(canBeSaved(form, Game)).toBe(true);
    // As a public event the same form lacks the kind, so `filtersOf` gives undefined.
    expect(canBeSaved(form, PublicEvent)).toBe(false);
    expect(canBeSaved({ ...form, title: ' ' }, Game)).toBe(false);
  });

  test('names the ages in short', () => {
    expect([filters, { ...filters, youthGroups: [] }].map(shortAgeText)).toEqual(['Youth (U10,U12)', '-']);
  });
});

describe('the optional settings', () => {
  test('limit and guests of an event that has neither start with the lowest choice', () => {
    // A 0 has to be replaced as if it were missing, which is why `optionsOf` uses `||` for these
    // two numbers and not `??`.
    const open = event({ options: { ...options, participantLimit: 0, allowGuests: false, guests: 0 } });
    const lowest = { participantLimit: 6, guests: 1 };
    expect([formOfEvent(open, now()), formOfNewEvent(Game, now(), open)]).toMatchObject([lowest, lowest]);
  });

  const refused = (words: RegExp) => ({ refusal: expect.stringMatching(words) });
  const limitedTo = (participantLimit: number) => filled({ hasParticipantLimit: true, participantLimit });

  test('a deadline needs an hour before the start', () => {
    // The latest deadline for 18:00 is 17:00, which has passed at 17:01 but not at 16:59.
    // Switching it off is never refused.
    expect(switchDeadline(true, at(18), at(17, 1))).toEqual(refused(/at least an hour/));
    expect(switchDeadline(true, at(18), at(16, 59))).toEqual({ hasRegistrationDeadLine: true, deadline: at(17) });
    expect(switchDeadline(false, at(18), at(17, 1))).toEqual({ hasRegistrationDeadLine: false });
  });

  // It is 16:00 in all cases, and a missing `found` stands for a new event. A past deadline is
  // accepted only in an edit whose event already had one switched on, and then only if it is
  // unchanged or simply follows the start: 15:45 is exactly an hour before 16:45, so nobody picked
  // it.
  test.each<[string, Partial<EventForm>, Partial<EventForm> | undefined, boolean]>([
    ['an open event', { deadline: at(17) }, undefined, false],
    ['a deadline that the start has pulled into the past', { deadline: at(15) }, undefined, true],
    ['no deadline', { deadline: at(15), hasRegistrationDeadLine: false }, undefined, false],
    ['an old deadline that an edit leaves alone', { deadline: at(15) }, { deadline: at(15) }, false],
    ['one that an edit has picked in the past', { deadline: at(15) }, { deadline: at(17) }, true],
    [
      'one that has followed a start, put off on its own evening',
      { start: at(16, 45), deadline: at(15, 45) },
      { start: at(16, 15), deadline: at(15, 15) },
      false,
    ],
    [
      'one that an edit has switched on',
      { deadline: at(15) },
      { deadline: at(15), hasRegistrationDeadLine: false },
      true,
    ],
  ])('nobody creates or saves an event that is closed at once: %s', (_what, entered, found, isRefused) => {
    const form = (some: Partial<EventForm>) => filled({ hasRegistrationDeadLine: true, ...some });
    const message = closedMessage(form(entered), at(16), found && form(found));
    expect(message !== undefined).toBe(isRefused);
  });

  test('the waitlist follows the limit in a new event only', () => {
    expect(switchLimit(true, true, limitedTo(6))).toMatchObject({ hasParticipantLimit: true, isFifoEnabled: true });
    expect(switchLimit(true, false, limitedTo(6))).not.toHaveProperty('isFifoEnabled');
  });

  // The limit is raised to the number of people going, but never lowered to it.
  test.each([
    [6, 8, 8],
    [12, 8, 12],
  ])('a limit of %i, switched on when %i are going, is %i', (before, going, limit) => {
    expect(switchLimit(true, false, limitedTo(before), going).participantLimit).toBe(limit);
    expect(switchLimit(false, false, limitedTo(before), going)).toEqual({ hasParticipantLimit: false });
  });

  test('the limit has room for those who are going, and for one of them with all guests', () => {
    const range = (choices: number[]) => [choices[0], choices.at(-1)];
    // Guests count as heads: three people with two guests make 5, below the minimum of 6. In the
    // next line two people with four guests each make 10, so the 45 choices end at 54.
    expect(range(limitChoices(headCountOf([{ guests: 0 }, { guests: 2 }, { guests: 0 }])))).toEqual([6, 50]);
    expect(range(limitChoices(headCountOf([{ guests: 4 }, { guests: 4 }])))).toEqual([10, 54]);
    // One place is kept for the participant, so a limit of 3 leaves two guests; with 20 the
    // maximum of five applies.
    expect([guestChoices(limitedTo(3)), guestChoices(limitedTo(20))].map(range)).toEqual([
      [1, 2],
      [1, 5],
    ]);
    // Five guests and the one who brings them fill exactly six places.
    expect(pickLimit(6, filled({ allowGuests: true, guests: 5 }))).toEqual({ participantLimit: 6 });
    expect(pickLimit(6, filled({ allowGuests: true, guests: 6 }))).toEqual(refused(/lower than the guest count/));
    expect(switchGuests(true, limitedTo(1), true)).toEqual(refused(/only allowing 1 participant/));
    // Only a new event refuses guests at a limit of 1.
    expect(switchGuests(true, limitedTo(1), false)).toEqual({ allowGuests: true });
  });
});

// One of the two capabilities is enough, but without a status, or with a restricted one, even an
// active capability doesn't count.
test.each([
  ['active', false, EAccountStatus.Enabled, true],
  ['inactive', true, EAccountStatus.Completed, true],
  ['inactive', false, EAccountStatus.Completed, false],
  ['active', false, EAccountStatus.Restricted, false],
  ['active', false, null, false],
])(
  'card payments %s, older payments %s, status %s: takes cards is %s',
  (card_payments, legacy_payments, status, can) => {
    expect(canTakeCards({ capabilities: { card_payments, legacy_payments } }, status)).toBe(can);
  },
);
