import { actionType } from '@/foundation/store/actions';

export const GET_MY_EVENTS_REQUEST = actionType('GET_MY_EVENTS_REQUEST');
export const GET_MY_RSVPS_REQUEST = actionType('GET_MY_RSVPS_REQUEST');
export const DEHYDRATE_EVENT_STORE = actionType('DEHYDRATE_EVENT_STORE');
