import { action, actionType, requestType } from '@/foundation/store/actions';
import type { EventDraft, EventInfo, RsvpInfo } from './records';

export type CancelType = 'cancel' | 'delete';

export const CREATE_EVENT_REQUEST = requestType<{ event: EventDraft; memberId?: number }>('CREATE_EVENT_REQUEST');
/** `event` is missing if the new event could not be fetched after it was created. */
export const CREATE_EVENT_SUCCESS = actionType<{ event?: EventInfo }>('CREATE_EVENT_SUCCESS');
export const CREATE_EVENT_FAILURE = actionType('CREATE_EVENT_FAILURE');
export const UPDATE_EVENT_REQUEST = requestType<{
  eventId: number;
  event: EventDraft;
  going: number;
  originalInfo: EventInfo;
}>('UPDATE_EVENT_REQUEST');
/** Without `event`, it clears the store's current event. */
export const UPDATE_EVENT_SUCCESS = actionType<{ event?: EventInfo; current?: null }>('UPDATE_EVENT_SUCCESS');
export const UPDATE_EVENT_FAILURE = actionType('UPDATE_EVENT_FAILURE');
/** Also used for deleting, which has no request action of its own. */
export const CANCEL_EVENT_REQUEST = requestType<{
  eventId: number;
  cancelType: CancelType;
  groupId: number;
  memberId: number;
}>('CANCEL_EVENT_REQUEST');
export const CANCEL_EVENT_SUCCESS = actionType('CANCEL_EVENT_SUCCESS');
export const CANCEL_EVENT_FAILURE = actionType('CANCEL_EVENT_FAILURE');
export const DELETE_EVENT_SUCCESS = actionType('DELETE_EVENT_SUCCESS');
export const DELETE_EVENT_FAILURE = actionType('DELETE_EVENT_FAILURE');

/** The recommended events near the user's home. */
export const GET_EVENTS_REQUEST = actionType('GET_EVENTS_REQUEST');
export const GET_EVENTS_SUCCESS = actionType<{ events: EventInfo[] }>('GET_EVENTS_SUCCESS');
export const GET_EVENTS_FAILURE = actionType('GET_EVENTS_FAILURE');
export const GET_MY_EVENTS_REQUEST = actionType('GET_MY_EVENTS_REQUEST');
export const GET_MY_RSVPS_REQUEST = actionType('GET_MY_RSVPS_REQUEST');
export const GET_MY_RSVPS_SUCCESS = actionType<{ rsvps: RsvpInfo[] }>('GET_MY_RSVPS_SUCCESS');
export const GET_MY_RSVPS_FAILURE = actionType('GET_MY_RSVPS_FAILURE');
const GET_EVENT_INFO_REQUEST = actionType<{ eventId: number }>('GET_EVENT_INFO_REQUEST');

export const DEHYDRATE_EVENT_STORE = actionType('DEHYDRATE_EVENT_STORE');

/** `memberId` is the creating admin, who is invited to a private event automatically. */
export const dispatchCreateEvent = (event: EventDraft, memberId?: number) =>
  action(CREATE_EVENT_REQUEST, { event, memberId });
/** `going` is the number of participants, guests included. `originalInfo` is the event before the edit. */
export const dispatchUpdateEvent = (eventId: number, event: EventDraft, going: number, originalInfo: EventInfo) =>
  action(UPDATE_EVENT_REQUEST, { eventId, event, going, originalInfo });
export const dispatchGetEvents = () => action(GET_EVENTS_REQUEST);
/** @unused Does nothing: screens read events from `EventService`. */
export const dispatchGetMyEvents = () => action(GET_MY_EVENTS_REQUEST);
/** @unused Does nothing: screens read an event from `EventService`. */
export const dispatchGetEventInfo = (eventId: number) => action(GET_EVENT_INFO_REQUEST, { eventId });
/** @unused */
export const removeCurrentEvent = () => action(UPDATE_EVENT_SUCCESS, { current: null });
/** `memberId` is the admin who performs the action. */
export const dispatchCancelEvent = (eventId: number, cancelType: CancelType, groupId: number, memberId: number) =>
  action(CANCEL_EVENT_REQUEST, { eventId, cancelType, groupId, memberId });
