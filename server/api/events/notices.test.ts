/*
 * Checks the wording and the recipients of notices about answers, the waitlist, changes and
 * cancellations. Each test starts from a fresh world with one free group event, "Cup", which the
 * requests address as event 999. Tests act through the API as the organiser or the parent, adjust
 * the stored event directly where they need another setting, and then read `world.notifications`.
 * Several empty that list after their preparations, so that only the notices of the step under
 * test are left.
 */
import { addEvent } from '@server/testing/add-event';
import { askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import type { StoredEvent } from '@server/world/events';
import { EASTSIDE } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER, PARENT } from '@server/world/people';
import type { World } from '@server/world/world';
import { beforeEach, describe, expect, test } from 'vitest';
import { EEventType, EventPaymentType } from '@/foundation/enums';

let world: World;
let event: StoredEvent;

// The world must be fetched again after the reset, and the event added to that new world; the
// helpers below read both variables when they are called.
beforeEach(async () => {
  await testServer.reset();
  world = await testServer.world();
  event = addEvent(world, {
    title: 'Cup',
    groupId: EASTSIDE,
    hostId: ORGANISER,
    eventType: EEventType.GroupEvent,
    paymentType: EventPaymentType.Free,
    product: undefined,
  });
  // Tuesday evening in Los Angeles, and Wednesday in UTC
  Object.assign(event.schedule, { onStart: '2040-01-04T02:00:00', onEnd: '2040-01-04T03:00:00' });
});

/**
 * Takes the newest notice to a user, or undefined if there is none.
 */
const lastNotice = (to: number) => world.notifications.findLast(({ userId }) => userId === to);
const going = { rsvpStatus: 'Going', guests: 0 };
/**
 * User ids, not member ids: they are compared with the `userId` of notices.
 */
const [GRACE, KWAME] = [13, 24];

/** One of Dana's family, or Dana herself */
const memberOf = (firstName: string) =>
  world.members.find((one) => one.userId === PARENT && one.firstName === firstName)?.id ?? 0;
const answerFor = (firstName: string) =>
  askAs('parent', `POST 5.5/members/${memberOf(firstName)}/events/999/rsvps`, going);

// The same events are told in two ways: a parent who answers for herself is addressed as "you",
// while for a child the notice gives the child's name. The last two columns are the forms for "has
// put … on the list" and for "… going to".
describe.each([
  ['a parent in person', 'Dana', '{Dana Whitfield}', 'you', 'you are'],
  ['a child', 'Theo', '{Theo Whitfield}', '{Theo Whitfield}', '{Theo Whitfield} is'],
])('the notices about %s', (_who, firstName, name, who, whoIs) => {
  // Set before each test and not in the table, because the members can be looked up only once the
  // world exists.
  let memberId: number;
  const setAsAdmin = (rsvpStatus: string) =>
    askAs('organiser', `POST 5.5/groups/${EASTSIDE}/events/999/rsvps`, { ...going, rsvpStatus, memberId });
  // The notice must carry the member as well as the event, so that it opens the event for the
  // right one of the family.
  const toParent = (message: string) => ({ message, metaData: { eventId: 999, memberId } });

  beforeEach(() => {
    memberId = memberOf(firstName);
  });

  test('tell the host who is going', async () => {
    await answerFor(firstName);
    expect(lastNotice(ORGANISER)?.message).toBe(`${name} is going to {Cup} on Tue, 3 Jan.`);
  });

  test('tell the host who waits, and the parent who has moved up', async () => {
    // The organiser takes the only place, so the family member lands on the waitlist. When the
    // organiser declines, the place passes on by itself because `isFifoEnabled` is on.
    Object.assign(event.options, { hasParticipantLimit: true, participantLimit: 1, isFifoEnabled: true });
    const answers = `POST 5.5/members/${memberIdOf(EASTSIDE, ORGANISER)}/events/999/rsvps`;
    await askAs('organiser', answers, going);
    await answerFor(firstName);
    expect(lastNotice(ORGANISER)?.message).toBe(`${name} is on the waitlist of {Cup} on Tue, 3 Jan.`);
    await askAs('organiser', answers, { ...going, rsvpStatus: 'NotGoing' });
    expect(lastNotice(PARENT)).toMatchObject(
      toParent(`A place has become free: ${whoIs} going to {Cup} on Tue, 3 Jan.`),
    );
  });

  test('tell the parent whom an admin has put on the list', async () => {
    await setAsAdmin('Going');
    expect(lastNotice(PARENT)).toMatchObject(
      toParent(`{Maya Torres} has put ${who} on the list for {Cup} on Tue, 3 Jan.`),
    );
  });

  test('tell the parent who is invited', async () => {
    // In a private event, an admin who sets an answer to "Waiting" invites the member, so the text
    // differs from that of a waitlist.
    event.eventType = EEventType.PrivateEvent;
    await setAsAdmin('Waiting');
    expect(lastNotice(PARENT)).toMatchObject(toParent(`{Maya Torres} invited ${who} to {Cup} on Tue, 3 Jan.`));
  });
});

describe('with a place for two, which Maya takes with a guest', () => {
  const answerAsMaya = (rsvpStatus: string, guests: number) =>
    askAs('organiser', `POST 5.5/users/${ORGANISER}/events/999/rsvps`, { rsvpStatus, guests });

  beforeEach(async () => {
    // Maya and her guest make two, which fills the event; whoever answers next has to wait.
    Object.assign(event.options, { hasParticipantLimit: true, participantLimit: 2, allowGuests: true, guests: 1 });
    await answerAsMaya('Going', 1);
  });

  test('the host hears that her own child has moved up', async () => {
    // Dana is now both the host and Theo's parent. Maya leaves her guest at home, one place
    // becomes free and Theo gets it. Dana's last notice must be the one about her child.
    Object.assign(event, { hostId: PARENT, options: { ...event.options, isFifoEnabled: true } });
    await answerFor('Theo');
    await answerAsMaya('Going', 0);
    expect(lastNotice(PARENT)?.message).toBe(
      'A place has become free: {Theo Whitfield} is going to {Cup} on Tue, 3 Jan.',
    );
  });

  test('the host hears of each place that becomes free when "First In, First Out" is off', async () => {
    // Nobody moves up by themselves now. Theo waits; Maya's guest leaves and frees one place,
    // which Ada takes by answering; then Maya leaves and frees another. Grace therefore gets two
    // notices of a free place, with Ada's answer between them.
    Object.assign(event, { hostId: GRACE, options: { ...event.options, isFifoEnabled: false } });
    await answerFor('Theo');
    world.notifications = [];
    await answerAsMaya('Going', 0);
    await answerFor('Ada');
    await answerAsMaya('NotGoing', 0);
    const free = '{Cup} on Tue, 3 Jan has a free place. Choose who moves up from the waitlist.';
    expect(world.notifications.map(({ userId, message }) => [userId, message])).toEqual([
      [GRACE, free],
      [GRACE, '{Ada Whitfield} is going to {Cup} on Tue, 3 Jan.'],
      [GRACE, free],
    ]);
  });
});

describe('with Theo going, Kwame not going and Grace without an answer', () => {
  /** Sent as the clock at the event's place shows them */
  const on = (day: string) => ({ onStart: `${day}T18:00:00Z`, onEnd: `${day}T19:00:00Z` });

  // Sends the whole event, as an edit must. 18:00 on 3 January in Los Angeles is the stored 02:00
  // UTC on 4 January, so without changes the start stays the same, and a new place alone is not
  // announced as a new time.
  const edit = (changes: object) =>
    askAs('organiser', 'PUT 5.6/events/999', {
      ...event,
      schedule: { ...event.schedule, ...on('2040-01-03'), ...changes },
      options: { ...event.options, rsvpDeadLine: on('2040-01-03').onStart },
    });
  const cancel = () =>
    askAs('organiser', 'DELETE 5.6/events/999', {
      isCanceled: true,
      groupId: EASTSIDE,
      memberId: memberIdOf(EASTSIDE, ORGANISER),
    });
  const moveToPark = () => edit({ location: { ...event.schedule.location, placeName: 'Elysian Park' } });

  // Dropping the notices about these answers leaves only those that the change itself causes.
  beforeEach(async () => {
    await answerFor('Theo');
    const kwame = { ...going, rsvpStatus: 'NotGoing', memberId: memberIdOf(EASTSIDE, KWAME) };
    await askAs('organiser', `POST 5.5/groups/${EASTSIDE}/events/999/rsvps`, kwame);
    world.notifications = [];
  });

  // The parent stands first in each list because she is the one who hears without "Notify
  // members". Kwame has declined: he is told of a new time or place, but not of a cancellation,
  // which leaves out those who are not coming.
  test.each([
    ['a new day', () => edit(on('2040-01-04')), 'has a new time. It is now on Wed, 4 Jan.', [PARENT, GRACE, KWAME]],
    ['a new place', moveToPark, 'has a new place.', [PARENT, GRACE, KWAME]],
    ['the cancellation', cancel, 'is cancelled.', [PARENT, GRACE]],
  ])('Theo’s parent hears of %s, and others with "Notify members"', async (_what, act, news, all) => {
    // Each round must start from the unchanged event. Otherwise the second cancellation would find
    // the event cancelled already and send nothing. The copy is cloned again in the loop so that
    // writing to `event.options` cannot alter `original`.
    const original = structuredClone(event);
    for (const hasNotifyMembers of [true, false]) {
      Object.assign(event, structuredClone(original));
      event.options.hasNotifyMembers = hasNotifyMembers;
      await act();
      // `splice(0)` empties the list for the next round while handing over its notices. Other
      // members of the group may be told too, so only the three people of this test are kept.
      const heard = world.notifications.splice(0).filter(({ userId }) => [PARENT, GRACE, KWAME].includes(userId));
      const told = hasNotifyMembers ? all : all.slice(0, 1);
      const message = `{Cup} on Tue, 3 Jan ${news}`;
      // The length rules out duplicates and extra notices, and the check below ignores the order
      // in which people are told.
      expect(heard).toHaveLength(told.length);
      expect(heard).toEqual(expect.arrayContaining(told.map((userId) => expect.objectContaining({ userId, message }))));
    }
  });
});
