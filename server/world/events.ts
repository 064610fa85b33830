import { lookupBy } from '@server/core/lookup';
import { drawnPhoto } from '@server/pictures/photo';
import { placeOfVenue } from '@server/places/gazetteer';
import type { EventFilters, EventInfo, OwnRsvpInfo, RsvpInfo, SportInfo } from '@/events/records';
import {
  EEvent,
  EEventAgeGroup,
  EEventType,
  EGenderComposition,
  EOrderStatus,
  EPaymentProductType,
  EPhotoContainer,
  ERole,
  ERSVPStatus,
  ESkillLevel,
  EventPaymentType,
} from '@/foundation/enums';
import { SAMPLE_SUBS } from './accounts';
import { ago, daysUntil, NO_TIME, now, onDay, ZONE } from './clock';
import { groupById, KICKERS } from './groups';
import { membersOf } from './members';
import { feeOf, notifyOfRefund, paymentsFor, refundPayment } from './payments';
import { SAMPLE_EVENTS, type SampleEvent } from './sample-events';
import { sport } from './sports';
import type { Seed, World } from './world';

/** Host, group and counts are added when an event is sent. */
export interface StoredEvent
  extends Omit<
    EventInfo,
    | 'type'
    | 'host'
    | 'group'
    | 'groupRouteName'
    | 'hasParticipantLimit'
    | 'summary'
    | 'rsvpsSummary'
    | 'rsvpStatus'
    | 'seenByCount'
    | 'rsvpCount'
  > {
  groupId: number;
  /** A user, not a member. */
  hostId: number;
  onCreated: string;
  /** Member ids. */
  seenBy: number[];
  /** Only for a game whose score was entered. */
  score?: { isOverTime: boolean; own: number; opponent: number };
}

/**
 * An answer to an event. The order in `world.rsvps` is the order of the waitlist. A record with the status "None" is no
 * answer: it only keeps the reason why a card was refused, or what was paid by a user whom an admin has removed.
 */
export interface StoredRsvp
  extends Pick<
    RsvpInfo,
    'id' | 'eventId' | 'userId' | 'guests' | 'rsvpStatus' | 'orderStatus' | 'onCreated' | 'onUpdated'
  > {
  memberId: OwnRsvpInfo['memberId'];
  /** The ids of the payments, one for each place that was paid by card. */
  paidBy?: number[];
  refusal?: string;
}

export interface StoredEventComment {
  id: number;
  eventId: number;
  userId: number;
  message: string;
  onCreated: string;
  /** User ids. */
  likedBy: number[];
}

declare module './world' {
  interface World {
    events: StoredEvent[];
    rsvps: StoredRsvp[];
    eventComments: StoredEventComment[];
  }
}

const ofEvent = lookupBy(({ eventId }: StoredRsvp) => eventId);

/** Also those without an answer, which only their owners see. */
export const recordsOf = (world: World, eventId: number): readonly StoredRsvp[] => ofEvent(world.rsvps, eventId);

export const answersTo = (world: World, eventId: number): StoredRsvp[] =>
  recordsOf(world, eventId).filter(({ rsvpStatus }) => rsvpStatus !== ERSVPStatus.None);

/** How many people an answer stands for. */
export const peopleOf = ({ guests }: Pick<StoredRsvp, 'guests'>): number => 1 + guests;

export const peopleGoing = (answers: StoredRsvp[]): number =>
  answers
    .filter(({ rsvpStatus }) => rsvpStatus === ERSVPStatus.Going)
    .reduce((people, answer) => people + peopleOf(answer), 0);

export const hasStarted = ({ schedule }: StoredEvent): boolean => schedule.onStart <= now();
export const isPast = ({ schedule }: StoredEvent, time = now()): boolean => schedule.onEnd < time;

/** Pays back what was paid for an event that is called off before its start, and tells each payer once. */
export function refundEvent(world: World, event: StoredEvent): void {
  if (hasStarted(event)) return;
  const refunded = paymentsFor(world, EPaymentProductType.Event, event.id).filter(({ id }) => refundPayment(world, id));
  for (const payment of new Map(refunded.map((one) => [one.userId, one])).values())
    notifyOfRefund(world, event.ownerId, payment);
}

/** Removes events with their answers and comments, and refunds those that have not started. */
export function removeEvents(world: World, events: StoredEvent[]): void {
  for (const event of events) refundEvent(world, event);
  const ids = new Set(events.map(({ id }) => id));
  world.events = world.events.filter(({ id }) => !ids.has(id));
  world.rsvps = world.rsvps.filter(({ eventId }) => !ids.has(eventId));
  world.eventComments = world.eventComments.filter(({ eventId }) => !ids.has(eventId));
}

function filtersOf(sample: SampleEvent): EventFilters & { sport: SportInfo } {
  return {
    publicEventType: sample.kind ?? EEvent.Event,
    sport: sample.sport ?? sport('soccer'),
    ageGroup: sample.age ?? EEventAgeGroup.Adult,
    youthGroups: sample.youthGroups ?? [],
    genderGroup: sample.gender ?? EGenderComposition.Co,
    skillLevel: sample.skill ?? ESkillLevel.Any,
    amenities: sample.amenities ?? [],
  };
}

const WEEK_MS = 7 * 24 * 3600_000;

/** Each date of a weekly event is answered on a different day, so that its payments don't look like a double charge. */
function daysSinceAnswers({ schedule }: StoredEvent): number {
  // As in `SampleEvent.weeks`.
  const week = Math.floor((Date.parse(schedule.onStart) - Date.parse(onDay(0, 0))) / WEEK_MS);
  return week < 0 ? 1 - 7 * week : 3 - week;
}

function sampleEvent(world: World, sample: SampleEvent, week: number, id: number): StoredEvent {
  const { groupId, price = 0, limit = 0, guests = 0, type = EEventType.PublicEvent } = sample;
  const [weekday, hour, length] = sample.at;
  const day = daysUntil(weekday) + week * 7;
  const hostId = groupById(world, groupId)?.representativeId ?? 0;
  return {
    id,
    groupId,
    hostId,
    ownerId: hostId,
    title: sample.title,
    photo: drawnPhoto(EPhotoContainer.Event, ...sample.picture),
    description: sample.description,
    eventType: type,
    paymentType: price ? EventPaymentType.CardAndCash : EventPaymentType.Free,
    schedule: {
      onStart: onDay(day, hour),
      onEnd: onDay(day, hour + length),
      timeZone: ZONE,
      location: placeOfVenue(sample.venue),
      locationDetails: sample.field ?? '',
    },
    options: {
      hasRegistrationDeadLine: false,
      rsvpDeadLine: NO_TIME,
      hasParticipantLimit: limit > 0,
      participantLimit: limit,
      isFifoEnabled: limit > 0,
      allowGuests: guests > 0,
      guests,
      hasNotifyMembers: true,
    },
    ...(type === EEventType.PublicEvent && { filters: filtersOf(sample) }),
    ...(price > 0 && {
      product: {
        price,
        fee: feeOf(EPaymentProductType.Event, { price, quantity: 1, isPlusFee: true }),
        cash: price - 100,
        isPlusFee: true,
      },
    }),
    ...(type === EEventType.Game && week < 0 && { score: { isOverTime: false, own: 3, opponent: 1 } }),
    isCanceled: false,
    onCreated: ago({ days: week < 0 ? 7 - 7 * week : 9 - week }),
    // Members who can sign in are counted once they open the event.
    seenBy: membersOf(world, sample.groupId).flatMap(({ id, userId }) => (SAMPLE_SUBS[userId ?? 0] ? [] : [id])),
  };
}

const FIRST_EVENT_ID = 199;
/** How many members are invited to a sample private event. */
const SAMPLE_INVITED = 3;

const isFree = (role: ERole) => role === ERole.Admin || role === ERole.Membership;

const sampleEvents = (world: World) =>
  SAMPLE_EVENTS.flatMap((sample) => sample.weeks.map((week) => ({ sample, week }))).map(({ sample, week }, index) =>
    sampleEvent(world, sample, week, FIRST_EVENT_ID + index),
  );

/** Most members have answered, in the same mixture everywhere; an event never holds more people than it takes. */
function sampleRsvps(world: World): StoredRsvp[] {
  return world.events.flatMap((event) => {
    const isPrivate = event.eventType === EEventType.PrivateEvent;
    const members = membersOf(world, event.groupId).slice(0, isPrivate ? SAMPLE_INVITED : undefined);
    let places = event.options.hasParticipantLimit ? event.options.participantLimit : members.length;
    return members.flatMap((member, index): StoredRsvp[] => {
      // The owner comes to everything; every fourth has not answered, every sixth cannot come.
      const mixture = index + event.id;
      let rsvpStatus = ERSVPStatus.Going;
      if (isPrivate && index > 0) rsvpStatus = ERSVPStatus.Waiting;
      else if (index > 0 && mixture % 4 === 0) return [];
      else if (index > 0 && mixture % 6 === 1) rsvpStatus = ERSVPStatus.NotGoing;
      else if (places-- <= 0) rsvpStatus = ERSVPStatus.Waiting;
      const pays = event.product && rsvpStatus === ERSVPStatus.Going && !member.roles.some(isFree);
      return [
        {
          id: event.id * 100 + index,
          eventId: event.id,
          memberId: member.id,
          userId: member.userId ?? 0,
          guests: 0,
          rsvpStatus,
          orderStatus: pays ? EOrderStatus.Succeeded : 'None',
          onCreated: ago({ days: daysSinceAnswers(event), hours: index }),
          onUpdated: NO_TIME,
        },
      ];
    });
  });
}

const COMMENTS: [number, string, number][] = [
  [8, 'I can bring the second set of pinnies.', 2],
  [11, 'Is there parking close to the field?', 0],
  [1, 'Yes, in the lot behind the gym. It fills up early.', 3],
  [22, 'Back after my knee injury, looking forward to it!', 5],
];

export const eventSeed: Seed = {
  events: sampleEvents,
  rsvps: sampleRsvps,
  eventComments: (world) =>
    world.events
      .filter(({ groupId }) => groupId === KICKERS)
      .flatMap((event) =>
        COMMENTS.map(([userId, message, likes], index) => ({
          id: event.id * 10 + index,
          eventId: event.id,
          userId,
          message,
          onCreated: ago({ days: daysSinceAnswers(event), minutes: 200 - index * 40 }),
          likedBy: [2, 5, 10, 13, 14].slice(0, likes),
        })),
      ),
};
