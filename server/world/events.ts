import { drawnPhoto } from '@server/pictures/photo';
import { placeOfVenue } from '@server/places/gazetteer';
import type { EventFilters, EventInfo, OwnRsvpInfo, RsvpInfo, SportInfo } from '@/events/records';
import {
  EEvent,
  EEventAgeGroup,
  EEventType,
  EGenderComposition,
  EOrderStatus,
  EPhotoContainer,
  ERSVPStatus,
  ESkillLevel,
  EventPaymentType,
} from '@/foundation/enums';
import { ago, daysUntil, NO_TIME, onDay, ZONE } from './clock';
import { EVENT_OUTLINES, type EventOutline } from './event-outlines';
import { KICKERS } from './groups';
import { membersOf } from './members';
import { sport } from './sports';
import type { Parts, World } from './world';

/** Host, group and counts are looked up when an event is answered. */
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
}

/** Names and photos are looked up when an answer is read. */
export interface StoredRsvp
  extends Pick<
    RsvpInfo,
    'id' | 'eventId' | 'userId' | 'guests' | 'rsvpStatus' | 'orderStatus' | 'onCreated' | 'onUpdated'
  > {
  memberId: OwnRsvpInfo['memberId'];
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

function filtersOf(outline: EventOutline): EventFilters & { sport: SportInfo } {
  return {
    publicEventType: outline.kind ?? EEvent.Event,
    sport: outline.sport ?? sport('soccer'),
    ageGroup: outline.age ?? EEventAgeGroup.Adult,
    youthGroups: outline.youthGroups ?? [],
    genderGroup: outline.gender ?? EGenderComposition.Co,
    skillLevel: outline.skill ?? ESkillLevel.Any,
    amenities: outline.amenities ?? [],
  };
}

function eventOf(world: World, outline: EventOutline, week: number, id: number): StoredEvent {
  const { groupId, price = 0, limit = 0, guests = 0, type = EEventType.PublicEvent } = outline;
  const [weekday, hour, length] = outline.at;
  const day = daysUntil(weekday) + week * 7;
  const hostId = world.groups.find((group) => group.id === groupId)?.representativeId ?? 0;
  return {
    id,
    groupId,
    hostId,
    ownerId: hostId,
    title: outline.title,
    photo: drawnPhoto(EPhotoContainer.Event, ...outline.picture),
    description: outline.description,
    eventType: type,
    paymentType: price ? EventPaymentType.CardAndCash : EventPaymentType.Free,
    schedule: {
      onStart: onDay(day, hour),
      onEnd: onDay(day, hour + length),
      timeZone: ZONE,
      location: placeOfVenue(outline.venue),
      locationDetails: outline.field ?? '',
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
    ...(type === EEventType.PublicEvent && { filters: filtersOf(outline) }),
    ...(price > 0 && { product: { price, fee: Math.round(price * 0.05), cash: price - 100, isPlusFee: true } }),
    isCanceled: false,
    onCreated: ago({ days: 9 - week }),
    seenBy: [],
  };
}

const FIRST_EVENT_ID = 201;

const firstEvents = (world: World) =>
  EVENT_OUTLINES.flatMap((outline) => outline.weeks.map((week) => ({ outline, week }))).map(
    ({ outline, week }, index) => eventOf(world, outline, week, FIRST_EVENT_ID + index),
  );

/** Most members have answered, in the same mixture everywhere; an event never holds more people than it takes. */
function firstRsvps(world: World): StoredRsvp[] {
  return world.events.flatMap((event) => {
    const members = membersOf(world, event.groupId);
    let places = event.options.hasParticipantLimit ? event.options.participantLimit : members.length;
    return members.flatMap((member, index): StoredRsvp[] => {
      // The owner comes to everything; every fourth has not answered, every sixth cannot come.
      if (index > 0 && (index + event.id) % 4 === 0) return [];
      const comes = index === 0 || (index + event.id) % 6 !== 1;
      const rsvpStatus = !comes ? ERSVPStatus.NotGoing : places-- > 0 ? ERSVPStatus.Going : ERSVPStatus.Waiting;
      return [
        {
          id: event.id * 100 + index,
          eventId: event.id,
          memberId: member.id,
          userId: member.userId ?? 0,
          guests: 0,
          rsvpStatus,
          orderStatus: event.product && rsvpStatus === ERSVPStatus.Going ? EOrderStatus.Succeeded : 'None',
          onCreated: ago({ days: 3, hours: index }),
          onUpdated: NO_TIME,
        },
      ];
    });
  });
}

const COMMENTS: [number, string, number][] = [
  [8, 'I can bring the second set of pinnies.', 2],
  [11, 'Is there parking close to the field?', 0],
  [1, 'Yes, in the lot behind the gym. It fills up by 9:30.', 3],
  [22, 'First time for me, looking forward to it!', 5],
];

export const eventParts: Parts = {
  events: firstEvents,
  rsvps: firstRsvps,
  eventComments: (world) =>
    world.events
      .filter(({ groupId }) => groupId === KICKERS)
      .flatMap(({ id }) =>
        COMMENTS.map(([userId, message, likes], index) => ({
          id: id * 10 + index,
          eventId: id,
          userId,
          message,
          onCreated: ago({ days: 1, minutes: 200 - index * 40 }),
          likedBy: [2, 5, 10, 13, 14].slice(0, likes),
        })),
      ),
};
