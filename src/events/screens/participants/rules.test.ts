/*
 * Pins down the rules behind the participant list without drawing a screen: tabs and their counts,
 * row flags, offered actions, guest limits, payment lines, sorting and page parameters. Small
 * builders make partial events, answers and members, which the tables feed straight into the
 * functions. The casts mean that a builder holds just the fields needed here, so a rule that
 * starts to read another field needs it added there.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { EEventType, EOrderStatus, ERole, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import type { EventInfo, RsvpInfo } from '../../records';
import { answerTimeOf, newestFirst, paymentLineOf, playerParamsOf } from './participant';
import { actionsFor, mostGuestsFor } from './row-actions';
import { rowFlagsOf, tabsOf } from './tabs';

const { Going, NotGoing, Waiting } = ERSVPStatus;
const { PublicEvent, PrivateEvent, Game } = EEventType;
const { Free, CashOnly, CardOnly } = EventPaymentType;
const ME = 1;

/**
 * Without a limit, `participantLimit` is still 20 and only the flag is off, so a rule that ignored
 * the flag would show up in the tables.
 */
const eventOf = (eventType: EEventType, limit?: number) =>
  ({
    eventType,
    options: { hasParticipantLimit: limit !== undefined, participantLimit: limit ?? 20, guests: 5 },
  }) as EventInfo;

/**
 * `more` is spread last and so wins over the defaults, including `user`. The default user 2 is
 * somebody other than `ME`.
 */
const answer = (rsvpStatus: ERSVPStatus, more: Partial<RsvpInfo> = {}, userId = 2) =>
  ({ rsvpStatus, guests: 0, orderStatus: 'None', userId, user: { id: userId }, ...more }) as RsvpInfo;

const member = (...roles: ERole[]) => ({ id: 7, firstName: 'Ada', lastName: 'Moreno', roles });

test.each([
  ['an event that loads', null, ['Not replied (9)']],
  ['a public event', eventOf(PublicEvent), []],
  ['a public event with a limit', eventOf(PublicEvent, 10), ['Waitlist (1)']],
  ['a public event with a limit of 0', eventOf(PublicEvent, 0), []],
  ['a game with a limit', eventOf(Game, 10), ['Waitlist (1)', 'Not replied (9)']],
  ['a private event', eventOf(PrivateEvent), ['Not replied (1)', 'Invited (4)']],
])('the tabs of %s', (_, event, further) => {
  // Going counts heads, 1 + (1 + 2) = 4, while the other tabs count answers: the one who waits
  // with a guest is 1, and Invited has all 4. The 9 is the separate number of members without an
  // answer, which a private event ignores.
  const answers = [answer(Going), answer(Going, { guests: 2 }), answer(NotGoing), answer(Waiting, { guests: 1 })];
  expect(tabsOf(event, answers, 9).map(({ label }) => label)).toEqual(['Going (4)', 'Not Going (1)', ...further]);
  // While the answers are unknown the same tabs stand in the same order, but "Going (4)" is plain
  // "Going".
  const uncounted = ['Going', 'Not Going', ...further.map((label) => label.replace(/ \(.*/, ''))];
  expect(tabsOf(event).map(({ label }) => label)).toEqual(uncounted);
});

test.each([
  ['an admin of a cash event', true, CashOnly, { price: 0, cash: 500 }, true],
  ['an admin of a free event', true, Free, undefined, false],
  ['an admin of a free event with a left-over price', true, Free, { price: 800, cash: 0 }, false],
  ['a player', false, CardOnly, { price: 800, cash: 0 }, false],
])('who has paid is shown or not to %s', (_, isAdmin, paymentType, product, showPaymentStatus) => {
  expect(rowFlagsOf('going', { paymentType, product } as EventInfo, isAdmin)).toEqual({ showPaymentStatus });
});

/**
 * Both events have the same limit, so a missing "waitlist" on the private one is due to its type
 * alone.
 */
const limited = eventOf(Game, 10);
const invitation = eventOf(PrivateEvent, 10);

test.each([
  ['a player, on another', false, 'going', limited, answer(Going), 'view message'],
  ['a player, on themselves', false, 'going', limited, answer(Going, {}, ME), 'view'],
  ['a player, on a member without an account', false, 'going', limited, answer(Going, {}, 0), 'view'],
  ['an admin, on who goes', true, 'going', limited, answer(Going), 'view notGoing waitlist remove guests message'],
  ['an admin, on a private guest', true, 'going', invitation, answer(Going), 'view notGoing remove guests message'],
  ['an admin, on who declined', true, 'not-going', limited, answer(NotGoing), 'view going remove message'],
  ['an admin, on an open invitation', true, 'no-reply', invitation, answer(Waiting), 'view notGoing going message'],
  ['an admin, on a silent member', true, 'no-reply', limited, member(), 'view notGoing going'],
] as const)('the sheet of %s', (_, isAdmin, tab, event, row, actions) => {
  // Joining the actions to one string checks their order as well as their presence.
  expect(actionsFor(row, { tab, event, isAdmin, userId: ME }).join(' ')).toBe(actions);
});

test.each([
  [20, 3],
  [undefined, 5],
  [0, 5],
])('with a limit of %s and 18 going, an answer with one guest may have %i', (limit, most) => {
  // With a limit of 20 it is 20 - 18 + 1 = 3. Without a limit, or with 0, the 5 guests from the
  // event's options apply.
  expect(mostGuestsFor({ guests: 1 }, eventOf(Game, limit), 18)).toBe(most);
});

const paid = { orderStatus: EOrderStatus.Succeeded };
/**
 * Owes nothing for the own place, so a payment in the lines below is worded as one for the guests.
 */
const exempt = { member: member(ERole.Membership) };

test.each([
  [answer(Going, paid), true, 'Paid'],
  [answer(Going, { ...paid, guests: 1 }), true, 'Paid・ 1 Guest'],
  [answer(Going, { guests: 2 }), true, 'Paying cash・ 2 Guests'],
  [answer(Going, { orderStatus: EOrderStatus.Refunded }), true, 'Refunded'],
  [answer(Going, exempt), true, ''],
  [answer(Going, { unpaidPlaces: 0, guests: 1 }), true, '1 Guest'],
  [answer(Going, { member: member(ERole.Admin), guests: 1 }), true, '1 Guest'],
  [answer(Going, { ...paid, guests: 2, unpaidPlaces: 1 }), true, 'Paid・ 2 Guests・ 1 paying cash'],
  [answer(Going, { ...exempt, ...paid, guests: 2 }), true, 'Paid for 2 guests'],
  [answer(Going, { ...exempt, ...paid, guests: 3, unpaidPlaces: 1 }), true, 'Paid for 2 guests・ 1 paying cash'],
  [answer(Going, { ...exempt, orderStatus: EOrderStatus.Refunded, guests: 2 }), true, 'Refunded for 2 guests'],
  [answer(Going, { ...paid, guests: 2 }), false, '2 Guests'],
  [answer(Waiting, { ...paid, guests: 2 }), true, ''],
])('the line under a name, case %#', (rsvp, showsPayment, line) => {
  // The parts are joined without a separator, so the "・" has to come from the parts themselves. An
  // empty line means that neither part says anything.
  const { payment = '', guests = '' } = paymentLineOf(rsvp, showsPayment);
  expect(payment + guests).toBe(line);
});

test.each([
  [EOrderStatus.Succeeded, 'Paid'],
  [EOrderStatus.Pending, 'Not paid'],
  ['None', 'Not paid'],
  [EOrderStatus.Refunded, 'Refunded'],
] as const)('where only cards are taken, the order status %s never means cash', (orderStatus, payment) => {
  // The third argument turns "Paying cash", which an unpaid order gives in the table above, into
  // "Not paid".
  expect(paymentLineOf(answer(Going, { orderStatus }), true, true).payment).toBe(payment);
});

test('an answer is sorted and shown by its last change, else by its creation', () => {
  // The expected texts depend on the time zone: 02:00 UTC is 6 PM of the day before in Los Angeles
  // in January.
  vi.stubEnv('TZ', 'America/Los_Angeles');
  onTestFinished(() => void vi.unstubAllEnvs());
  const changed = { onCreated: '2026-01-01T02:00:00', onUpdated: '2026-01-06T02:00:00' };
  // The year 1 means that the answer was never changed. Taken as a real date, it would sort this
  // newest answer last.
  const untouched = { onCreated: '2026-01-08T02:00:00', onUpdated: '0001-01-01T00:00:00' };
  expect([changed, untouched].sort(newestFirst).map(answerTimeOf)).toEqual(['7 Jan 6:00 PM', '5 Jan 6:00 PM']);
});

const user = (id: number, firstName: string) => ({ id, firstName, lastName: 'Moreno' });

test.each([
  ['without an account', user(0, ''), { memberId: 7, groupId: 3 }],
  ['who is the child of a user', user(2, 'Rafael'), { memberId: 7, groupId: 3, userId: 2 }],
  ['who is a user', user(2, 'Ada'), { userId: 2 }],
])('the page of a member %s', (_, account, params) => {
  // The account has the member's last name too, so the first name tells a child from the user:
  // "Rafael" is not "Ada", and the page then needs the member and group ids as well.
  expect(playerParamsOf(answer(Going, { member: member(), user: account }, account.id), 3)).toEqual(params);
});
