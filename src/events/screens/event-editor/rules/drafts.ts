/*
 * Turns the values of the form into an `EventDraft`, for a new event or an edit. `draftOf` builds
 * what both share; `draftOfNewEvent` adds recurrence, and `draftOfEdit` replaces times, product
 * and filters. The audience of a new event is added in a second step by `withAudience`, while an
 * edit has it in the same form.
 */
import { EEventType } from '@/foundation/enums';
import type { EventDraft, EventInfo } from '../../../records';
import { type AudienceForm, filtersOf } from './audience';
import type { EventForm } from './event-form';
import { endOf, toRequestTime, toRequestTimeOfEdit } from './times';

interface DraftContext {
  eventType: EEventType;
  groupId: number;
  ownerId: number;
  /** The id of the fee type for events. */
  feeId: number;
}

/**
 * `feeId` is taken out of the context because it belongs in the product, not at the top of the
 * draft. The product stays undefined until the fee screen has handed back settings, which lets an
 * edit fall back to the stored one.
 */
function draftOf(form: EventForm, { feeId, ...context }: DraftContext, deadline: Date): EventDraft {
  const { location, locationDetails, feeSettings, isFeeSet } = form;
  const { hasRegistrationDeadLine, hasParticipantLimit, participantLimit, isFifoEnabled } = form;
  const { allowGuests, guests, hasNotifyMembers } = form;
  const { paymentType, fee: price, isApplicationFeeAddedToFee: isPlusFee, cash } = feeSettings;
  // Both `canBeCreated` and `canBeSaved` are false without a place, so check them first.
  if (!location) throw new Error('An event needs a place.');
  return {
    ...context,
    paymentType,
    title: form.title.trim(),
    photo: form.photo,
    description: form.description.trim(),
    hostId: form.host?.id ?? context.ownerId,
    schedule: { onStart: toRequestTime(form.start), onEnd: toRequestTime(endOf(form)), location, locationDetails },
    product: isFeeSet ? { price, feeId, isPlusFee, cash } : undefined,
    options: {
      hasRegistrationDeadLine,
      rsvpDeadLine: toRequestTime(deadline),
      hasParticipantLimit,
      participantLimit,
      isFifoEnabled,
      allowGuests,
      guests,
      hasNotifyMembers,
    },
  };
}

/** Without a deadline people may answer a public event until it ends, any other until it starts. */
export function draftOfNewEvent(form: EventForm, context: DraftContext): EventDraft {
  // `endOf` ignores an end that is not shown: with a start at 18:00 and a hidden end at 23:00 it
  // gives 20:00.
  const lastMoment = context.eventType === EEventType.PublicEvent ? endOf(form) : form.start;
  const draft = draftOf(form, context, form.hasRegistrationDeadLine ? form.deadline : lastMoment);
  return { ...draft, options: { ...draft.options, isRecurring: form.isRecurring } };
}

/**
 * The sport's id goes beside the filters here, whereas `draftOfEdit` puts it inside them.
 */
export const withAudience = (draft: EventDraft, audience: AudienceForm): EventDraft => ({
  ...draft,
  filters: filtersOf(audience),
  sportId: audience.sport?.id,
});

/** An edit requires fewer fields than a new event, so that older events can still be changed. */
export const canBeSaved = (form: EventForm & AudienceForm, eventType: EEventType): boolean =>
  Boolean(form.title.trim() && form.location && (eventType !== EEventType.PublicEvent || filtersOf(form)));

/** The owner stays the same, even if another admin saves the edit. */
export function draftOfEdit(form: EventForm & AudienceForm, event: EventInfo, feeId: number): EventDraft {
  const { eventType, ownerId, group, product, schedule, options } = event;
  const draft = draftOf(form, { eventType, ownerId, groupId: group.id, feeId }, form.deadline);
  const filters = eventType === EEventType.PublicEvent ? filtersOf(form) : undefined;
  // The stored text and the zone go along so that an untouched time keeps its clock time, even one
  // that the device's own clocks skip.
  const sent = (time: Date, stored: string) => toRequestTimeOfEdit(time, stored, schedule.timeZone);
  return {
    ...draft,
    schedule: {
      ...draft.schedule,
      onStart: sent(form.start, schedule.onStart),
      onEnd: sent(endOf(form), schedule.onEnd),
    },
    options: { ...draft.options, rsvpDeadLine: sent(form.deadline, options.rsvpDeadLine) },
    product: draft.product ?? product,
    filters: filters && { ...filters, sportId: form.sport?.id },
  };
}
