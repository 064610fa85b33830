import { EEventType, EventPaymentType } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { EventInfo, EventOptions, EventPlace, FeeSettings, HostChoice } from '../../../records';
import { type EventTimes, timesOfEvent, timesOfNewEvent } from './times';

export const LONGEST_TITLE = 60;
export const LONGEST_LOCATION_DETAILS = 50;
export const LONGEST_DESCRIPTION = 3000;
/** Only a public event needs a description. */
export const SHORTEST_DESCRIPTION = 20;

export type FormOptions = Required<Omit<EventOptions, 'rsvpDeadLine'>>;

/** What is entered for an event of any type. */
export interface EventForm extends EventTimes, FormOptions {
  photo?: PhotoInfo;
  title: string;
  /** Absent in a new event until somebody is chosen. */
  host?: HostChoice;
  location?: EventPlace;
  locationDetails: string;
  description: string;
  feeSettings: FeeSettings;
  /** Whether the fee screen has handed back the settings. */
  isFeeSet: boolean;
}

/** The props that every group of fields gets from its form. */
export interface FieldsOf<Values> {
  values: Values;
  change: (some: Partial<Values>) => void;
}

/** The same for fields that hold times. */
export interface TimedFieldsOf<Values> extends FieldsOf<Values> {
  /** By the clock of the event's place, like all times of the form. */
  now: Date;
}

const contentOf = (event?: EventInfo) => ({
  photo: event?.photo?.name ? event.photo : undefined,
  title: event?.title ?? '',
  location: event?.schedule.location,
  locationDetails: event?.schedule.locationDetails ?? '',
  description: event?.description ?? '',
});

/** An event without a limit, or without guests, may hold 0 there, which the form never offers. */
const optionsOf = (options: Partial<EventOptions> = {}): FormOptions => ({
  hasRegistrationDeadLine: options.hasRegistrationDeadLine ?? false,
  hasParticipantLimit: options.hasParticipantLimit ?? false,
  participantLimit: options.participantLimit || 6,
  isFifoEnabled: options.isFifoEnabled ?? false,
  allowGuests: options.allowGuests ?? false,
  guests: options.guests || 1,
  isRecurring: options.isRecurring ?? false,
  hasNotifyMembers: options.hasNotifyMembers ?? false,
});

/** A copy takes neither the host, the fee nor the dates. */
export const formOfNewEvent = (eventType: EEventType, now: Date, copied?: EventInfo): EventForm => ({
  ...contentOf(copied),
  ...timesOfNewEvent(now, copied),
  ...optionsOf(copied?.options),
  hasNotifyMembers: true,
  feeSettings: {
    paymentType: eventType === EEventType.PublicEvent ? EventPaymentType.Free : EventPaymentType.None,
    fee: 0,
    isApplicationFeeAddedToFee: false,
    isCashAccepted: true,
    cash: 0,
  },
  isFeeSet: false,
});

export const formOfEvent = (event: EventInfo, now: Date): EventForm => ({
  ...contentOf(event),
  ...timesOfEvent(event, now),
  ...optionsOf(event.options),
  host: event.host,
  feeSettings: {
    paymentType: event.paymentType,
    fee: event.product?.price ?? 0,
    isApplicationFeeAddedToFee: event.product?.isPlusFee ?? false,
    isCashAccepted: false,
    cash: event.product?.cash ?? 0,
    applicationFee: 0,
    applicationFeeRate: 0,
  },
  isFeeSet: false,
});

export const isTooShort = (description: string) => description.trim().length < SHORTEST_DESCRIPTION;

export const canBeCreated = (form: EventForm, eventType: EEventType, now: Date): boolean =>
  Boolean(form.title.trim() && form.location?.address && form.locationDetails && form.host) &&
  !(eventType === EEventType.PublicEvent && isTooShort(form.description)) &&
  form.start > now;
