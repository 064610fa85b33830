import { badInput } from '@server/core/refusal';
import { optionalPhotoBody } from '@server/pictures/body';
import { placeBody } from '@server/places/body';
import { fromWallClock, ZONE } from '@server/world/clock';
import type { StoredEvent } from '@server/world/events';
import { feeOf } from '@server/world/payments';
import { SPORTS } from '@server/world/sports';
import * as z from 'zod';
import {
  EAmenity,
  EEvent,
  EEventAgeGroup,
  EEventType,
  EGenderComposition,
  EPaymentProductType,
  ESkillLevel,
  EventPaymentType,
  EYouthGroup,
} from '@/foundation/enums';
import { zonesOf } from '@/foundation/places/local-time';

const MINUTE_MS = 60_000;
const WEEK_MS = 7 * 24 * 60 * MINUTE_MS;

/** Times come as the clock at the event's place shows them; their "Z" doesn't mean UTC. */
const clockTime = z.iso.datetime().transform((text) => Math.floor(Date.parse(text) / MINUTE_MS) * MINUTE_MS);

const cents = z.int().min(0);

export const eventDraft = z.object({
  eventType: z.enum(EEventType),
  paymentType: z.enum(EventPaymentType),
  title: z.string().trim().min(1).max(60),
  photo: optionalPhotoBody,
  description: z.string().max(3000).default(''),
  groupId: z.int(),
  hostId: z.int(),
  schedule: z
    .object({
      onStart: clockTime,
      onEnd: clockTime,
      location: placeBody.extend({ placeName: z.string().optional() }),
      locationDetails: z.string().max(50).default(''),
    })
    .refine(({ onStart, onEnd }) => onEnd >= onStart, 'The event ends before it begins.'),
  product: z
    .object({ price: cents, cash: cents, isPlusFee: z.boolean() })
    .nullish()
    .transform((product) => product ?? undefined),
  options: z.object({
    hasRegistrationDeadLine: z.boolean(),
    rsvpDeadLine: clockTime,
    hasParticipantLimit: z.boolean(),
    participantLimit: z.int().min(0),
    isFifoEnabled: z.boolean(),
    allowGuests: z.boolean(),
    guests: z.int().min(0),
    isRecurring: z.boolean().default(false),
    hasNotifyMembers: z.boolean(),
  }),
  filters: z
    .object({
      publicEventType: z.enum(EEvent),
      ageGroup: z.enum(EEventAgeGroup),
      youthGroups: z.array(z.enum(EYouthGroup)).default([]),
      genderGroup: z.enum(EGenderComposition),
      skillLevel: z.enum(ESkillLevel),
      amenities: z.array(z.enum(EAmenity)).default([]),
      sportId: z.int().optional(),
    })
    .optional(),
  sportId: z.int().optional(),
});

export type EventDraftBody = z.infer<typeof eventDraft>;

function filtersOf({ eventType, filters, sportId }: EventDraftBody): StoredEvent['filters'] {
  if (eventType !== EEventType.PublicEvent) return undefined;
  // An update sends the sport inside `filters`, a new event at the top level.
  const { sportId: changedSport = sportId, ...audience } = filters ?? {};
  const sport = SPORTS.find(({ id }) => id === changedSport);
  if (!filters || !sport) throw badInput('A public event needs a sport and says for whom it is.');
  return { ...(audience as Omit<typeof filters, 'sportId'>), sport };
}

type Edited = Omit<StoredEvent, 'id' | 'ownerId' | 'isCanceled' | 'onCreated' | 'seenBy' | 'score'>;

/** The stored fields for a draft. `weeksLater` shifts its times, for the repeats of a recurring event. */
export function eventFrom(draft: EventDraftBody, weeksLater = 0): Edited {
  const { sportId, schedule, product, options, ...own } = draft;
  const { isRecurring, ...storedOptions } = options;
  const [timeZone = ZONE] = zonesOf(schedule.location);
  const moment = (shown: number) => fromWallClock(shown + weeksLater * WEEK_MS, timeZone);
  return {
    ...own,
    // Named even when there is none, so that an update removes the old one.
    photo: draft.photo,
    schedule: { ...schedule, onStart: moment(schedule.onStart), onEnd: moment(schedule.onEnd), timeZone },
    options: { ...storedOptions, rsvpDeadLine: moment(options.rsvpDeadLine) },
    filters: filtersOf(draft),
    product: product && { ...product, fee: feeOf(EPaymentProductType.Event, { ...product, quantity: 1 }) },
  };
}
