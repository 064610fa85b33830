/*
 * Pins down the answering rules as plain functions, with no page and no server: which variant the
 * bar shows, how many guests fit, what request is sent, whom a user may answer for, and when
 * changed terms must be shown first. Most tests are tables whose rows name only what differs from
 * a default; `eventOf` and `choiceOf` fill in the rest. The users and attendees are built from one
 * another by spreading, so a change to a base object reaches the rows that use its descendants.
 */
import { describe, expect, test } from 'vitest';
import { EEventType, EMemberStatus, type ERole, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import type { MemberInfo } from '@/members/records';
import type { CardInfo } from '@/payments/records';
import type { EventInfo, OwnRsvpInfo } from '../../../records';
import { mostGuests } from '../event-state';
import { type AnswerRequest, lacksPayment, newTermsFor, type RsvpChoice, requestFor } from './answer-request';
import { type Attendee, type EventUser, familyOf, firstToAnswer, invitedAmong } from './attendees';
import { type BarVariant, barVariantOf } from './bar-variant';

const { Going, NotGoing, Waiting, Invited } = ERSVPStatus;
const { PublicEvent, GroupEvent, PrivateEvent } = EEventType;
const { Free, None, CashOnly, CardOnly, CardAndCash } = EventPaymentType;

/**
 * The bar is computed against the real clock, so these dates lie far to either side of it.
 */
const PAST = '2020-01-01T18:00:00';
const FUTURE = '2090-01-01T18:00:00';

/**
 * A flat description of an event, which `eventOf` spreads over the nested schedule, product,
 * summary and options. A deadline or limit counts as set as soon as it is given, so `limit: 0`
 * still switches the limit on, and a row below needs exactly that.
 */
interface Outline extends Partial<Pick<EventInfo, 'eventType' | 'paymentType' | 'isCanceled'>> {
  onStart?: string;
  onEnd?: string;
  deadline?: string;
  limit?: number;
  going?: number;
  price?: number;
  cash?: number;
  guests?: number;
}

/**
 * The defaults make an open event with room: public, in the future, 10 going, 1000 by card or 500
 * in cash. `onEnd` follows `onStart`, so a row with only a past start describes an event that is
 * over, and one that is still running must give its end too.
 */
function eventOf({
  onStart = FUTURE,
  onEnd = onStart,
  deadline,
  limit,
  going = 10,
  price = 1000,
  cash = 500,
  guests = 0,
  ...rest
}: Outline) {
  // `rest` comes after the two defaults, so an outline's event type or payment type replaces them.
  // The cast is needed because only part of an event's fields are filled in.
  return {
    eventType: PublicEvent,
    paymentType: CardAndCash,
    ...rest,
    schedule: { onStart, onEnd },
    product: { price, cash },
    summary: { going },
    options: {
      hasRegistrationDeadLine: deadline !== undefined,
      rsvpDeadLine: deadline ?? '0001-01-01T00:00:00',
      hasParticipantLimit: limit !== undefined,
      participantLimit: limit,
      allowGuests: guests > 0,
      guests,
    },
  } as EventInfo;
}

/**
 * Full only together with the default of 10 going. A row that changes `going` or that default
 * would no longer test a full event.
 */
const FULL = { limit: 10 };
/**
 * User and member ids differ, so a request that mixes them up fails a test.
 */
const [USER, MEMBER, SIBLING] = [2, 102, 150];
/**
 * With id 0 there is no member to answer as, which makes `requestFor` send `as: 'user'` unless an
 * existing answer names a member.
 */
const asUser: Attendee = { id: 0, firstName: 'Dana', fullName: 'Dana', isUser: true, hasMembership: false };
const asMember = { ...asUser, id: MEMBER };
/**
 * The base of the other users. All the membership flags are false, `isNotMember` too, so this user
 * is neither in the group nor known to be free to join it.
 */
const banned: EventUser = {
  id: USER,
  isMember: false,
  isCandidate: false,
  isNotMember: false,
  isAdmin: false,
  hasFailed: false,
  isInvited: true,
  family: [asUser],
  unusedPlaces: 0,
};
const stranger = { ...banned, isNotMember: true };
const candidate = { ...banned, isCandidate: true };
/**
 * The family is replaced as well, because `choiceOf` takes the first of the family as the
 * attendee. With the inherited `asUser` the requests would go out without a member.
 */
const member: EventUser = { ...banned, isMember: true, family: [asMember] };
const admin = { ...member, isAdmin: true };
/**
 * An attendee, not a user like those above: the exemption belongs to one person. Their guest still
 * costs something, as a row of the card table shows.
 */
const exempt = { ...asMember, hasMembership: true };

// Many rows let two conditions hold at once and so fix which one wins: an event that is canceled
// and has also started must give "canceled". An undefined answer means that the user has none.
test.each<[string, Outline, EventUser, ERSVPStatus | undefined, BarVariant]>([
  ['canceled comes before started', { isCanceled: true, onStart: PAST }, member, Going, 'canceled'],
  ['started comes before closed', { onStart: PAST, deadline: PAST }, member, Going, 'past'],
  ['an event that runs is not past', { onStart: PAST, onEnd: FUTURE }, member, undefined, 'begun'],
  ['closed comes before joining', { deadline: PAST, eventType: GroupEvent }, stranger, undefined, 'closed'],
  ['a deadline that is still to come', { deadline: FUTURE }, member, undefined, 'unanswered'],
  ['a candidate waits', { eventType: GroupEvent }, { ...candidate, isNotMember: true }, undefined, 'pending'],
  ['a stranger joins first, whatever was answered', { eventType: GroupEvent }, stranger, NotGoing, 'join'],
  ['who has left the group keeps a place', { eventType: GroupEvent }, stranger, Going, 'going'],
  [
    '... and can take it again once paid',
    { eventType: GroupEvent },
    { ...stranger, unusedPlaces: 1 },
    NotGoing,
    'notGoing',
  ],
  ['who is banned gets nothing', { eventType: GroupEvent }, banned, undefined, 'empty'],
  ['a stranger may answer a public event', {}, stranger, undefined, 'unanswered'],
  ['who may be a member pays no price before that is known', {}, { ...banned, hasFailed: true }, undefined, 'empty'],
  ['... but can give a place back', {}, { ...banned, hasFailed: true }, Going, 'going'],
  ['going comes before full', FULL, member, Going, 'going'],
  ['not going comes before full', FULL, member, NotGoing, 'notGoing'],
  ['on the waitlist', FULL, member, Waiting, 'waiting'],
  ['waiting is an invitation to a private event', { eventType: PrivateEvent }, member, Waiting, 'unanswered'],
  ['invited to a full event', FULL, member, Invited, 'full'],
  ['who is not invited', { eventType: PrivateEvent }, { ...member, isInvited: false }, undefined, 'uninvited'],
  ['a private event has no waitlist', { ...FULL, eventType: PrivateEvent }, member, Waiting, 'noPlace'],
  ['a limit of 0 is none', { limit: 0 }, member, undefined, 'unanswered'],
])('the bar: %s', (_, outline, user, answer, variant) => {
  expect(barVariantOf(eventOf(outline), user, answer, new Date())).toBe(variant);
});

// The limit also has to hold the person who answers. With a limit of 20 and 18 going, two places
// are free, one is for the attendee, and so one guest fits although three are allowed. At 21 going
// the result must stop at 0 and not turn negative.
test.each<[Outline, number]>([
  [{ guests: 2 }, 2],
  [{ guests: 2, limit: 0 }, 2],
  [{ guests: 3, limit: 20, going: 18 }, 1],
  [{ guests: 3, limit: 20, going: 19 }, 0],
  [{ guests: 3, limit: 20, going: 21 }, 0],
])('to %j an answer may bring %i guests', (outline, most) => {
  expect(mostGuests(eventOf(outline))).toBe(most);
});

describe('what is sent', () => {
  const CARD = 'card_1';
  // A member who goes alone and pays by card, unless the row says otherwise. The attendee follows
  // the user given in `changes`, and `changes` is spread last, so a row can also name another
  // attendee and keep the user.
  const choiceOf = (outline: Outline, changes: Partial<RsvpChoice>): RsvpChoice => ({
    event: eventOf(outline),
    user: member,
    attendee: (changes.user ?? member).family[0],
    status: Going,
    guests: 0,
    payment: { type: 'card', card: { id: CARD } as CardInfo },
    ...changes,
  });
  // A null `memberId` is an answer given in person, without a member. The id of 7 is what a
  // request must carry as `rsvpId` when it changes this answer.
  const answer = (memberId: number | null, status: ERSVPStatus): OwnRsvpInfo => ({
    id: 7,
    memberId,
    userId: USER,
    guests: 0,
    status,
  });

  // The boolean serves two checks: whether the card is sent, and whether a missing card is
  // noticed. The last two rows show the count: one unused place covers the attendee alone, but
  // with a guest there are two people, and one is still to be paid for.
  test.each<[string, Outline, Partial<RsvpChoice>, boolean]>([
    ['a card event', { paymentType: CardOnly }, {}, true],
    ['an event that takes card and cash', {}, {}, true],
    ['the guest of somebody exempt', {}, { attendee: exempt, guests: 1 }, true],
    ['a free event with a left-over price', { paymentType: Free }, {}, false],
    ['an event without a payment type', { paymentType: None }, {}, false],
    ['a cash event with a left-over price', { paymentType: CashOnly }, {}, false],
    ['a card price of 0', { paymentType: CardOnly, price: 0 }, {}, false],
    ['the waitlist', FULL, {}, false],
    ['not going', {}, { status: NotGoing }, false],
    ['an admin with guests', {}, { user: admin, guests: 2 }, false],
    ['somebody exempt', {}, { attendee: exempt }, false],
    ['who has paid before', {}, { user: { ...member, unusedPlaces: 1 } }, false],
    ['a guest more than was paid for', {}, { user: { ...member, unusedPlaces: 1 }, guests: 1 }, true],
  ])('the card for %s', (_, outline, changes, isCharged) => {
    const choice = choiceOf(outline, changes);
    // A new answer and a changed one must charge alike. The existing answer is Waiting because for
    // one that is Going `requestFor` returns undefined, and there would be no request to look at.
    for (const before of [[], [answer(MEMBER, Waiting)]])
      expect(requestFor(choice, before)).toHaveProperty('sourceId', isCharged ? CARD : undefined);
    // Asking for a card and charging it must agree, or a user could be held up for a card that
    // nobody charges, or send an answer that lacks one.
    expect(lacksPayment({ ...choice, payment: { type: undefined } })).toBe(isCharged);
  });

  test('a user who pays in cash sends no card, and is not asked for one', () => {
    // The event does have a card fee here, so it is the chosen method alone that keeps the card
    // out.
    const choice = choiceOf({}, { payment: { type: 'cash' } });
    expect(requestFor(choice, [])).toHaveProperty('sourceId', undefined);
    expect(lacksPayment(choice)).toBe(false);
  });

  // Not the user, so an answer without a member never counts as the sibling's. That is why the
  // parent's going in person doesn't block an answer for the child.
  const sibling = { ...asUser, id: SIBLING, isUser: false };
  const parentOfMember: EventUser = { ...member, family: [asUser, sibling] };
  const forSibling: EventUser = { ...member, family: [sibling, asMember] };
  // Each row lists only the fields it is about. An explicit `rsvpId: undefined` checks that a new
  // answer is given and none replaced. An existing answer decides who is named: one with a null
  // member is changed as a user even by an admin, and one from a former membership keeps that
  // member's id although the attendee's id is 0.
  test.each<[string, Outline, EventUser, OwnRsvpInfo[], Partial<AnswerRequest>]>([
    ['a stranger', {}, stranger, [], { as: 'user', rsvpId: undefined }],
    ['a candidate', {}, candidate, [], { as: 'user' }],
    ['a member', {}, member, [], { as: 'member', memberId: MEMBER, rsvpId: undefined }],
    ['a member on a full event', FULL, member, [], { as: 'member', rsvpStatus: Going }],
    ['an admin', {}, admin, [], { as: 'admin', memberId: MEMBER, rsvpStatus: Going }],
    ['an admin on a full event', FULL, admin, [], { as: 'admin', rsvpStatus: Waiting }],
    ["an admin's change on a full event", FULL, admin, [answer(MEMBER, NotGoing)], { rsvpId: 7, rsvpStatus: Waiting }],
    ["a member's change", {}, member, [answer(MEMBER, NotGoing)], { as: 'member', rsvpId: 7 }],
    ['a change of an answer from before joining', {}, admin, [answer(null, NotGoing)], { as: 'user', rsvpId: 7 }],
    ['a member whose sibling is going', {}, member, [answer(SIBLING, Going)], { memberId: MEMBER, rsvpId: undefined }],
    [
      'a child of who is going in person',
      {},
      forSibling,
      [answer(null, Going)],
      { memberId: SIBLING, rsvpId: undefined },
    ],
    ['a parent whose child alone is in the group', {}, parentOfMember, [answer(SIBLING, Going)], { as: 'user' }],
    ['somebody who has left the group', {}, stranger, [answer(MEMBER, NotGoing)], { memberId: MEMBER, rsvpId: 7 }],
  ])('the call for %s', (_, outline, user, answers, request) => {
    expect(requestFor(choiceOf(outline, { user }), answers)).toMatchObject(request);
  });

  // The null case passes through the fallback in `ownAnswerOf`: no answer has the member's id, but
  // the attendee is the user, so the answer given in person counts.
  test.each([MEMBER, null])('nothing for a user who is already going (member %s)', (memberId) => {
    expect(requestFor(choiceOf({}, {}), [answer(memberId, Going)])).toBeUndefined();
  });
});

describe('for whom a parent answers', () => {
  const dana = { id: USER, firstName: 'Dana', lastName: 'Whitfield', photo: null };
  // Everybody made here has Dana's user id, so the first name is what tells her own member from
  // her children's.
  const person = (id: number, firstName: string, status = EMemberStatus.Enabled) =>
    ({
      id,
      userId: USER,
      firstName,
      fullName: firstName,
      status,
      roles: [] as ERole[],
      memberUser: { userId: USER, firstName: 'Dana' },
    }) as MemberInfo;
  // `own` and `requested` share an id and differ in status, as two stages of one membership. Only
  // the enabled one makes her an attendee.
  const [own, requested, theo, ada] = [
    person(1, 'Dana'),
    person(1, 'Dana', EMemberStatus.Requested),
    person(2, 'Theo'),
    person(3, 'Ada'),
  ];

  // Without a child the answer is Dana's in person. The child's record is included because
  // `familyOf` builds an attendee from it when the child is no longer among the members.
  const answerOf = (child?: MemberInfo, status = Going) =>
    ({ id: 7, status, memberId: child?.id ?? null, member: child }) as OwnRsvpInfo;

  // The order of the ids matters too: current members, then those who have left, then the user as
  // 0. In the last row the answer without a member lets Dana in at a group event, and as Theo is
  // not her, the result is 2, 0.
  test.each<[string, EEventType, MemberInfo[], OwnRsvpInfo[], number[]]>([
    ['who is a member too', PublicEvent, [own, theo], [], [1, 2]],
    ['whose children alone are members: also in person, as anybody may', PublicEvent, [theo, ada], [], [2, 3, 0]],
    ['whose children alone are members: only them', GroupEvent, [theo, ada], [answerOf(theo)], [2, 3]],
    ['whose own request is pending', GroupEvent, [requested, theo], [], [2]],
    ['who is no member', PublicEvent, [], [], [0]],
    ['one of whose children has left, and keeps a place', GroupEvent, [ada], [answerOf(theo)], [3, 2]],
    ['whose only child has left, and keeps a place', GroupEvent, [], [answerOf(theo)], [2]],
    ['who has left without the children, and keeps a place', GroupEvent, [theo], [answerOf()], [2, 0]],
  ])('%s (%s)', (_, eventType, members, answers, ids) => {
    expect(familyOf({ eventType }, members, dana, answers).map(({ id }) => id)).toEqual(ids);
  });

  // Without a given member the family's answers decide, not its order: Ada, who waits, comes
  // before Theo, who has declined. A status of None counts as no answer, so after a refused card
  // the page begins with the first attendee.
  test.each<[string, MemberInfo[], OwnRsvpInfo[], number]>([
    ['nobody has answered', [own, theo], [], 1],
    ['a child goes', [own, theo], [answerOf(theo)], 2],
    ['the child who goes has left the group', [own, ada], [answerOf(theo)], 2],
    ['a child waits, and another has declined', [theo, ada], [answerOf(theo, NotGoing), answerOf(ada, Waiting)], 3],
    ['a card was refused', [own, theo], [answerOf(theo, ERSVPStatus.None)], 1],
    ['the user goes in person, who is no member', [theo], [answerOf(theo, NotGoing), answerOf()], 0],
  ])('the page begins with whom its row speaks of: %s', (_, members, answers, id) => {
    const event = { eventType: PublicEvent };
    expect(firstToAnswer(event, familyOf(event, members, dana, answers), answers, undefined).id).toBe(id);
  });

  // The requested member wins only if they are among those who count. At the private event Dana
  // has no answer while Theo has one, so the page opens for Theo although it was asked for her.
  test.each<[string, EEventType, OwnRsvpInfo[], MemberInfo, number]>([
    ['whatever the others have answered', GroupEvent, [answerOf(theo)], own, 1],
    ['unless that one is not there', GroupEvent, [answerOf(theo)], ada, 2],
    ['but who is invited comes first', PrivateEvent, [answerOf(theo, Waiting)], own, 2],
    ['and an organiser may bring anybody', PrivateEvent, [], theo, 2],
  ])('the page begins with the member that it is opened for, %s (%s)', (_, eventType, answers, member, id) => {
    const attendees = familyOf({ eventType }, [own, theo], dana, answers);
    expect(firstToAnswer({ eventType }, attendees, answers, member.id).id).toBe(id);
  });

  // The default host is somebody else, so an invitation is needed unless the row makes the user
  // admin or host. With no answers at all nobody can be singled out, and the whole family is
  // offered.
  test.each<[string, EEventType, { isAdmin?: boolean; hostId?: number }, OwnRsvpInfo[], number[]]>([
    ['the invited', PrivateEvent, {}, [answerOf(theo, Waiting)], [2]],
    ['everybody while no invitation is known', PrivateEvent, {}, [], [1, 2]],
    ['all of an admin', PrivateEvent, { isAdmin: true }, [answerOf(theo, Waiting)], [1, 2]],
    ['all of the host', PrivateEvent, { hostId: USER }, [answerOf(theo, Waiting)], [1, 2]],
    ['all, where nobody needs an invitation', GroupEvent, {}, [answerOf(theo, Waiting)], [1, 2]],
  ])('offered are %s (%s)', (_, eventType, { isAdmin = false, hostId = 9 }, answers, ids) => {
    const event = { eventType, host: { id: hostId, firstName: '', lastName: '' } };
    const family = familyOf(event, [own, theo], dana, answers);
    expect(invitedAmong(event, { isAdmin, id: USER, family }, answers).map(({ id }) => id)).toEqual(ids);
  });
});

describe('what has changed since the user looked', () => {
  const card = { type: 'card', card: { id: 'card_1' } as CardInfo } as const;
  const [price, place, guests] = ['The price has changed.', 'A place has become free.', /room for all your guests/];
  // The columns are the event as the user saw it, the event now, changes to the choice, and the
  // expected terms; undefined lets the choice be sent as it is. A price going from 1000 to 8000
  // needs only the new total. Two rows set cash to 1000, equal to the card price, so that the
  // change of method alone gives the reason. With a limit of 12 and 10 going, only one of two
  // guests still fits.
  test.each<[string, Outline, Outline, Partial<RsvpChoice>, ['total' | 'sheet', string | RegExp] | undefined]>([
    ['nothing', {}, {}, {}, undefined],
    ['the price', {}, { price: 8000 }, {}, ['total', price]],
    ['the price, for somebody exempt', {}, { price: 8000 }, { attendee: exempt }, undefined],
    ['only that cash, which is not used, is no longer taken', {}, { paymentType: CardOnly }, {}, undefined],
    [
      'that cash is no longer taken',
      { cash: 1000 },
      { paymentType: CardOnly },
      { payment: { type: 'cash' } },
      ['sheet', /cards only/],
    ],
    ['that the card is no longer taken', {}, { paymentType: CashOnly, cash: 1000 }, {}, ['sheet', /cash only/]],
    ['a free event costs something', { paymentType: Free }, { paymentType: CashOnly }, {}, ['sheet', price]],
    ['the price has gone', {}, { paymentType: Free }, {}, undefined],
    ['a place has become free', FULL, { limit: 11 }, {}, ['sheet', place]],
    ['a free place has become free', { ...FULL, paymentType: Free }, { limit: 11, paymentType: Free }, {}, undefined],
    ['the last place has gone', {}, FULL, {}, undefined],
    ['there is no room for both guests', { guests: 2 }, { guests: 2, limit: 12 }, { guests: 2 }, ['sheet', guests]],
  ])('%s', (_, before, now, changes, terms) => {
    const choice = {
      event: eventOf(before),
      user: member,
      attendee: asMember,
      status: Going,
      guests: 0,
      payment: card,
      ...changes,
    };
    // Both choices are the same but for the event. The empty object stands in for an undefined
    // result, so `shows` can be compared in either case.
    const { shows, why } = newTermsFor(choice as RsvpChoice, { ...choice, event: eventOf(now) } as RsvpChoice) ?? {};
    expect(shows).toBe(terms?.[0]);
    // Without expected terms there is no reason either, and matching undefined against a text
    // would fail.
    if (terms) expect(why).toMatch(terms[1]);
  });
});
