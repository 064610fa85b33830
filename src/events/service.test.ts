import { placeOfCity } from '@server/places/gazetteer';
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { COACH, ORGANISER, PARENT, PLAYER } from '@server/world/people';
import { sport } from '@server/world/sports';
import { beforeEach, expect, test } from 'vitest';
import { EEvent, EEventAgeGroup, EEventType, EPaymentStatus, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import { isoTimeToLocalTime, localTimeToTimeObj } from '@/foundation/time/zones';
import { GroupService } from '@/groups/service';
import type { EventDraft, EventQuery } from './records';
import { EventService } from './service';
import { draft, limitedTo, options } from './testing/draft';

const { Going, NotGoing, Waiting } = ERSVPStatus;

const NAMES = { [ORGANISER]: 'organiser', [PLAYER]: 'player', [PARENT]: 'parent', [COACH]: 'coach' };

beforeEach(() => testServer.reset());

const as = (userId: keyof typeof NAMES) => signInAs(NAMES[userId]);

async function create(changes?: Partial<EventDraft>) {
  await as(ORGANISER);
  return EventService.createEvent(draft(changes));
}

const answerAs = async (userId: keyof typeof NAMES, eventId: number, guests = 0, sourceId?: string) => {
  await as(userId);
  const id = await EventService.createRsvpByUser(userId, eventId, Going, guests, sourceId);
  return EventService.getRsvpDetails(eventId, id);
};

test('a time is that of the clock at the place, and saving what was read leaves it', async () => {
  const schedule = { ...draft().schedule, location: placeOfCity('New York') };
  const id = await create({ schedule });
  const { schedule: read } = await EventService.getEventById(id);
  expect(read).toMatchObject({ onStart: '2030-07-06T22:00:00', timeZone: 'America/New_York' });

  const edited = (time: string) => localTimeToTimeObj(isoTimeToLocalTime(time, read.timeZone)).toISOString();
  const again = { ...schedule, onStart: edited(read.onStart), onEnd: edited(read.onEnd) };
  await EventService.updateEvent(id, draft({ schedule: again }));
  expect((await EventService.getEventById(id)).schedule).toEqual(read);
});

test('a repeated event keeps its time of the day over the change of the clocks', async () => {
  const schedule = { ...draft().schedule, onStart: '2030-03-05T18:00:00.000Z', onEnd: '2030-03-05T20:00:00.000Z' };
  await create({ schedule, options: { ...options, isRecurring: true } });
  const { items } = await EventService.getEventsByGroupId(KICKERS);
  expect(items.filter(({ title }) => title === 'Night game').map((event) => event.schedule.onStart)).toEqual([
    '2030-03-06T02:00:00',
    '2030-03-13T01:00:00',
    '2030-03-20T01:00:00',
    '2030-03-27T01:00:00',
    '2030-04-03T01:00:00',
  ]);
  const { notifications } = await testServer.world();
  expect(notifications.filter(({ message }) => message?.includes('Night game'))).toHaveLength(13);
});

test('who has waited longest gets the place that becomes free', async () => {
  const id = await create({ options: limitedTo(2) });
  await EventService.createRsvpByAdmin(KICKERS, id, memberIdOf(KICKERS, 5));
  const first = await answerAs(PLAYER, id);
  expect((await answerAs(PARENT, id)).rsvpStatus).toBe(Waiting);
  const last = await answerAs(COACH, id);

  await as(ORGANISER);
  expect(await refusal(EventService.createRsvpByAdmin(KICKERS, id, memberIdOf(KICKERS, 6)))).toBe(400);
  expect(await EventService.updateRsvpByAdmin(KICKERS, id, last.id, 0, Going)).toBe(Waiting);
  // The freed place is not for the one who was just taken off the list.
  expect(await EventService.updateRsvpByAdmin(KICKERS, id, first.id, 0, Waiting)).toBe(Waiting);
  const status = async () =>
    Object.fromEntries(
      (await EventService.getRsvpsForEvent(id)).items.map(({ userId, rsvpStatus }) => [userId, rsvpStatus]),
    );
  expect(await status()).toEqual({ 5: Going, [PLAYER]: Waiting, [PARENT]: Going, [COACH]: Waiting });

  await EventService.updateEvent(id, draft({ options: limitedTo(3) }));
  expect(await status()).toMatchObject({ [PLAYER]: Waiting, [COACH]: Going });
  expect((await EventService.getEventById(id)).summary).toMatchObject({ going: 3, waiting: 1 });
});

const GOOD = 'card_2_4242';
const DECLINED = 'card_2_0341';
const fee = { price: 1000, feeId: 1, isPlusFee: true, cash: 900 };

test('a card pays for everybody who comes, and never twice for the same place', async () => {
  const id = await create({ paymentType: EventPaymentType.CardOnly, product: fee });
  const paid = async () =>
    (await testServer.world()).payments
      .filter(({ sale, status }) => sale.productId === id && status === EPaymentStatus.Paid)
      .map(({ amount }) => amount);

  const declined = await answerAs(PLAYER, id, 0, DECLINED);
  expect(declined).toMatchObject({
    rsvpStatus: 'None',
    order: { status: 'Failed', payment: { message: 'Your card was declined.' } },
  });
  expect(await EventService.getRsvp(id, PLAYER)).toMatchObject([{ status: 'None' }]);
  expect(await refusal(answerAs(PLAYER, id))).toBe(400);

  const answer = await answerAs(PLAYER, id, 1, GOOD);
  expect(answer).toMatchObject({ rsvpStatus: Going, guests: 1, orderStatus: 'Succeeded' });
  const change = (rsvpStatus: ERSVPStatus, guests: number, sourceId?: string) =>
    EventService.changeRsvpByMember(memberIdOf(KICKERS, PLAYER), id, answer.id, {
      rsvpStatus,
      guests,
      sourceId,
      groupId: KICKERS,
    });
  await change(NotGoing, 1);
  expect(await refusal(change(Going, 2, DECLINED))).toBe(402);
  expect(await EventService.getRsvp(id, PLAYER)).toMatchObject([{ status: NotGoing }]);
  await change(Going, 2, GOOD);
  // The price with the fee on top, for two and then for one more.
  expect(await paid()).toEqual([2220, 1110]);
});

test.each([
  ['an admin pays nothing', EventPaymentType.CardOnly, ORGANISER, 'None'],
  ['cash is paid at the field, whatever card is named', EventPaymentType.CashOnly, PLAYER, 'None'],
  ['who names no card pays in cash where it is taken', EventPaymentType.CardAndCash, PLAYER, 'None'],
] as const)('%s', async (_case, paymentType, userId, orderStatus) => {
  const id = await create({ paymentType, product: fee });
  const sourceId = paymentType === EventPaymentType.CashOnly ? GOOD : undefined;
  expect(await answerAs(userId, id, 0, sourceId)).toMatchObject({ rsvpStatus: Going, orderStatus });
  expect((await testServer.world()).payments.filter(({ sale }) => sale.productId === id)).toEqual([]);
});

test.each([
  ['cancelled', { isCanceled: true }],
  ['over', { schedule: { onStart: '2020-01-01T10:00:00', onEnd: '2020-01-01T11:00:00' } }],
  ['past its deadline', { options: { hasRegistrationDeadLine: true, rsvpDeadLine: '2020-01-01T10:00:00' } }],
])('an event that is %s takes no answers, but its admins can still put them right', async (_case, changes) => {
  const id = await create();
  const event = (await testServer.world()).events.find((known) => known.id === id);
  for (const [name, change] of Object.entries(changes))
    Object.assign(event ?? {}, {
      [name]: typeof change === 'object' ? { ...event?.[name as 'options'], ...change } : change,
    });
  expect(await refusal(answerAs(PLAYER, id))).toBe(400);
  await as(ORGANISER);
  expect(await EventService.createRsvpByAdmin(KICKERS, id, memberIdOf(KICKERS, PLAYER))).toEqual(expect.any(Number));
});

test('an answer from outside becomes the member’s when its user joins', async () => {
  const id = await create();
  const answer = await answerAs(PARENT, id);
  expect(answer.member).toBeUndefined();
  const memberId = (await GroupService.joinGroup(PARENT, KICKERS))?.id ?? 0;
  const { items: schedule } = await EventService.getEventsByMemberId(KICKERS, memberId, true, 1, false, undefined, 50);
  expect(schedule.find((event) => event.id === id)).toMatchObject({ rsvpStatus: Going });
  // The page that has just joined doesn't know the member yet.
  expect(await EventService.createRsvpByUser(PARENT, id, Going, 1)).toBe(answer.id);
  expect(await EventService.getRsvp(id, PARENT)).toMatchObject([{ id: answer.id, memberId, status: Going }]);
  expect((await EventService.getEventById(id)).summary.going).toBe(2);
});

test('nobody acts for others', async () => {
  const id = await create();
  const { id: answer } = await answerAs(PLAYER, id);
  await EventService.postEventComment(id, 'See you there.');
  const [comment] = (await EventService.getEventComments(id)).items;
  const admin = memberIdOf(KICKERS, ORGANISER);
  const score = { groupId: KICKERS, memberId: admin, isOverTime: false, competitors: [] };
  const own = { guests: 0, rsvpStatus: NotGoing, groupId: KICKERS };
  const member = memberIdOf(KICKERS, PLAYER);

  await as(PARENT);
  const attempts = {
    create: EventService.createEvent(draft()),
    update: EventService.updateEvent(id, draft()),
    cancel: EventService.cancelEvent(id, KICKERS, admin),
    remind: EventService.sendReminder(id),
    see: EventService.postSeenBy(id, KICKERS, member),
    score: EventService.updateCompetition(id, score),
    answerForUser: EventService.createRsvpByUser(PLAYER, id, NotGoing, 0),
    answerForMember: EventService.createRsvpByMember(member, id, KICKERS, NotGoing, 0),
    change: EventService.changeRsvpByUser(PARENT, id, answer, own),
    decide: EventService.updateRsvpByAdmin(KICKERS, id, answer, 0, NotGoing),
    remove: EventService.deleteRsvp(KICKERS, id, answer),
    readOrder: EventService.getRsvpDetails(id, answer),
    deleteComment: EventService.deleteEventComment(id, comment?.id ?? 0),
    like: EventService.favoriteEventComment(PLAYER, id, comment?.id ?? 0),
    lists: EventService.getEventsByMemberId(KICKERS, member),
  };
  // All at once: they are under way together, and a refusal that nobody waits for yet would count as unhandled.
  await Promise.all(
    Object.entries(attempts).map(async ([name, attempt]) => expect(await refusal(attempt), name).toBe(403)),
  );
});

test('an answer without a body means that there are no events, and no themes', async () => {
  await as(PLAYER);
  testServer.answer(/\/users\/\d+\/events|\/photos\/theme/, '', 2);
  expect((await EventService.getEventsByUserId(PLAYER, false)).items).toEqual([]);
  expect(await EventService.getThemes()).toEqual([]);
});

test('a private event is for those who are invited', async () => {
  const id = await create({ eventType: EEventType.PrivateEvent });
  const titles = async () => (await EventService.getEventsByUserId(PLAYER, false)).items.map(({ title }) => title);
  expect(await refusal(answerAs(PLAYER, id))).toBe(403);
  expect(await titles()).not.toContain('Night game');

  await as(ORGANISER);
  const invite = () => EventService.createRsvpByAdmin(KICKERS, id, memberIdOf(KICKERS, PLAYER), Waiting);
  const invitation = await invite();
  await as(PLAYER);
  expect(await titles()).toContain('Night game');
  await answerAs(PLAYER, id);
  await as(ORGANISER);
  expect(await invite()).toBe(invitation);
  const { summary, rsvpCount } = await EventService.getEventById(id);
  expect({ summary, rsvpCount }).toEqual({ summary: { going: 1, notGoing: 0, waiting: 0, none: 0 }, rsvpCount: 1 });
});

test('the fee stands as long as somebody is coming, and so does the event', async () => {
  const id = await create({ paymentType: EventPaymentType.CashOnly, product: fee });
  const dearer = draft({ paymentType: EventPaymentType.CashOnly, product: { ...fee, cash: 2000 } });
  const { id: answer } = await answerAs(PARENT, id);
  await as(ORGANISER);
  expect(await refusal(EventService.updateEvent(id, dearer))).toBe(400);
  expect(await refusal(EventService.deleteEvent(id, KICKERS, memberIdOf(KICKERS, ORGANISER)))).toBe(400);

  await EventService.deleteRsvp(KICKERS, id, answer);
  await EventService.updateEvent(id, dearer);
  expect((await EventService.getEventById(id)).product).toMatchObject({ cash: 2000 });
  await EventService.deleteEvent(id, KICKERS, memberIdOf(KICKERS, ORGANISER));
  expect(await refusal(EventService.getEventById(id))).toBe(404);
});

test.each<[EventQuery, string[]]>([
  [{ distance: 5, eventTypes: [EEvent.Pickup] }, ['After-work pickup', 'Futsal, winner stays on']],
  [{ distance: 5, sports: [sport('running').id] }, ['Sunrise trail run']],
  [{ distance: 25, eventTypes: [EEvent.Camp], ageGroups: [EEventAgeGroup.Youth] }, ['Little Kicks camp']],
  [{ distance: 25, eventTypes: [EEvent.Camp], ageGroups: [EEventAgeGroup.Adult] }, []],
  [{ distance: 25, eventTypes: [EEvent.Camp], isUpcomming: false }, []],
])('events near Burbank are found by %o', async (query, expected) => {
  await as(PLAYER);
  const { latitude, longitude } = placeOfCity('Burbank');
  const { items } = await EventService.getEvents({ isUpcomming: true, latitude, longitude, ...query });
  expect([...new Set(items.map(({ title }) => title))].sort()).toEqual(expected);
});

test('a game has a score, and other events have none', async () => {
  await as(ORGANISER);
  const game = await create({ eventType: EEventType.Game, title: 'Rose City' });
  const read = await EventService.getCompetition(game);
  expect(read?.competitors.map(({ name }) => name)).toEqual(['Silver Lake Sunday Kickers', 'Rose City']);
  const competitors = read?.competitors.map(({ id }, index) => ({ id, score: index + 1 })) ?? [];
  const memberId = memberIdOf(KICKERS, ORGANISER);
  await EventService.updateCompetition(game, { groupId: KICKERS, memberId, isOverTime: true, competitors });
  expect(await EventService.getCompetition(game)).toMatchObject({ isOverTime: true, competitors });
  expect(await EventService.getCompetition(await create())).toBeNull();
});

test('comments come page by page, the newest first, with the reader’s own likes', async () => {
  const id = await create();
  for (const message of ['one', 'two', 'three']) await EventService.postEventComment(id, message);
  const [newest] = (await EventService.getEventComments(id, ORGANISER, 2)).items;
  await as(PLAYER);
  await EventService.favoriteEventComment(PLAYER, id, newest?.id ?? 0);
  const page = await EventService.getEventComments(id, PLAYER, 2);
  expect(page).toMatchObject({
    items: [{ message: 'three', isLike: true, likesCount: 1, user: { name: 'Maya Torres' } }, { message: 'two' }],
    metaData: { totalItemCount: 3, hasNextPage: true },
  });
  await EventService.unFavoriteEventComment(PLAYER, id, newest?.id ?? 0);
  await as(ORGANISER);
  expect(await EventService.deleteEventComment(id, newest?.id ?? 0)).toBeTruthy();
  expect((await EventService.getEventComments(id)).items).toMatchObject([{ message: 'two' }, { message: 'one' }]);
});
