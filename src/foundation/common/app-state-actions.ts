import { action, actionType } from '@/foundation/store/actions';

export const GET_SPORTS_REQUEST = actionType('@sports/get/request');
export const GET_SPORTS_SUCCESS = actionType('@sports/get/success');
export const GET_SPORTS_FAILURE = actionType('@sports/get/failure');
export const SET_FETCHING_USER = actionType<{ fetching: boolean }>('@user/set/set');
/** The tabs show only while a profile is loaded and the user is ready: false keeps a new user in the sign-up screens. */
export const SET_USER_READY = actionType<{ ready: boolean }>('@user/set/ready');
/** When true, the navigator replaces the splash screen. */
export const SET_APP_READY = actionType<{ ready: boolean }>('@app/ready/set');

/** @unused */
export const getSportsAction = () => action(GET_SPORTS_REQUEST);
/** @unused */
export const setFetchingUserAction = (fetching: boolean) => action(SET_FETCHING_USER, { fetching });
