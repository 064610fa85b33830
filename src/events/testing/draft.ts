/*
 * Supplies complete event drafts for tests, so that a test names only what matters to it. `draft`
 * lays its changes over the defaults one top-level field at a time: a changed `schedule` or
 * `filters` replaces the whole object and must be complete. `limitedTo` makes options to pass in
 * that way.
 */
import { placeOfVenue } from '@server/places/gazetteer';
import { KICKERS } from '@server/world/groups';
import { ORGANISER } from '@server/world/people';
import {
  EEvent,
  EEventAgeGroup,
  EEventType,
  EGenderComposition,
  ESkillLevel,
  EventPaymentType,
} from '@/foundation/enums';
import type { EventDraft, EventOptions } from '../records';

/**
 * The deadline and the limit have values although their flags are off, so a test can switch on a
 * flag alone. The deadline is the very start of the default event.
 */
export const options: EventOptions = {
  hasRegistrationDeadLine: false,
  rsvpDeadLine: '2030-07-06T18:00:00.000Z',
  hasParticipantLimit: false,
  participantLimit: 6,
  isFifoEnabled: true,
  allowGuests: true,
  guests: 2,
  hasNotifyMembers: true,
};

/**
 * Makes a copy, because `options` is shared by the drafts that do not replace it.
 */
export const limitedTo = (participantLimit: number) => ({ ...options, hasParticipantLimit: true, participantLimit });

/** A public event of a group that the sample organiser runs. */
export const draft = (changes: Partial<EventDraft> = {}): EventDraft => ({
  eventType: EEventType.PublicEvent,
  paymentType: EventPaymentType.Free,
  ownerId: ORGANISER,
  title: 'Night game',
  description: 'Under the lights, with music.',
  groupId: KICKERS,
  hostId: ORGANISER,
  schedule: {
    onStart: '2030-07-06T18:00:00.000Z',
    onEnd: '2030-07-06T20:00:00.000Z',
    location: placeOfVenue('Elysian Park'),
    locationDetails: 'Gate 2',
  },
  options,
  filters: {
    publicEventType: EEvent.Pickup,
    ageGroup: EEventAgeGroup.Adult,
    youthGroups: [],
    genderGroup: EGenderComposition.Co,
    skillLevel: ESkillLevel.Any,
    amenities: [],
  },
  sportId: 1,
  ...changes,
});
