import type { EventInfo, SportInfo } from '@/events/records';
import { action, actionType, requestType } from '@/foundation/store/actions';
import type { GroupInfo } from '@/groups/records';
import type {
  NewProfileInfo,
  ProfileInfo,
  ProfileUpdateInfo,
  ProfileWriteInfo,
  TopicInfo,
  UserLocationInfo,
} from './records';

/** A new profile as a screen gives it; the flow that sends it adds the device's push token. */
export type NewProfile = Omit<NewProfileInfo, 'token'>;

export interface NameAndLocation {
  firstName: string;
  lastName: string;
  location: UserLocationInfo;
}

// The profile
export const GET_PROFILE_REQUEST = actionType('GET_PROFILE_REQUEST');
/** The app-wide signal that the signed-in user's profile is ready. */
export const GET_PROFILE_SUCCESS = actionType<{ payload: { profile: ProfileInfo } }>('GET_PROFILE_SUCCESS');
export const GET_PROFILE_FAILURE = actionType('GET_PROFILE_FAILURE');
export const POST_PROFILE_REQUEST = actionType<{ payload: { profile: NewProfile } }>('POST_PROFILE_REQUEST');
export const CANCEL_POST_PROFILE_REQUEST = actionType('CANCEL_POST_PROFILE_REQUEST');
export const PUT_PROFILE_REQUEST = actionType<{ payload: { profile: ProfileWriteInfo } }>('PUT_PROFILE_REQUEST');
export const PUT_PROFILE_SUCCESS = actionType<{ payload: { profile: ProfileInfo } }>('PUT_PROFILE_SUCCESS');
export const PUT_PROFILE_FAILURE = actionType('PUT_PROFILE_FAILURE');
/** `seamless` saves without a spinner and without leaving the screen. */
export const PUT_USERS_PROFILE_REQUEST = requestType<{
  payload: ProfileUpdateInfo;
  seamless?: boolean;
}>('PUT_USERS_PROFILE_REQUEST');
/** Saves the home city, as the last step of a sign-up. */
export const PUT_USERS_LOCATION_REQUEST = actionType<{ payload: UserLocationInfo }>('PUT_USERS_LOCATION_REQUEST');
export const PUT_USERS_NAME_LOCATION_REQUEST = actionType<{ payload: NameAndLocation }>(
  'PUT_USERS_NAME_LOCATION_REQUEST',
);
export const PUT_USERS_LOCATION_TO_STATE = actionType<{ payload: ProfileInfo }>('PUT_USERS_LOCATION_TO_STATE');
export const STORE_TEMPORARY_PROFILE = actionType<{ profile: ProfileInfo }>('STORE_TEMPORARY_PROFILE');
export const DELETE_PROFILE = actionType('DELETE_PROFILE');
export const DELETE_PLAYER_INFORMATION = actionType('DELETE_PLAYER_INFORMATION');
/** The groups of the signed-in user. */
export const GET_PLAYER_GROUPS_SUCCESS = actionType<{ groups: GroupInfo[] }>('GET_PLAYER_GROUPS_SUCCESS');
export const DEHYDRATE_USER_STORE = actionType('DEHYDRATE_USER_STORE');

/** @unused */
export const dispatchGetProfileRequest = () => action(GET_PROFILE_REQUEST);
export const dispatchPostProfileRequest = (profile: NewProfile) =>
  action(POST_PROFILE_REQUEST, { payload: { profile } });
/** @unused */
export const dispatchCancelPostProfileRequest = () => action(CANCEL_POST_PROFILE_REQUEST);
/** @unused `putUsersProfileAction` saves the profile. */
export const dispatchPutProfileRequest = (profile: ProfileWriteInfo) =>
  action(PUT_PROFILE_REQUEST, { payload: { profile } });
export const putUsersProfileAction = (payload: ProfileUpdateInfo, seamless?: boolean) =>
  action(PUT_USERS_PROFILE_REQUEST, { payload, seamless });
export const putUsersLocationAction = (payload: UserLocationInfo) => action(PUT_USERS_LOCATION_REQUEST, { payload });
/** @unused */
export const putUsersNameLocationAction = (payload: NameAndLocation) =>
  action(PUT_USERS_NAME_LOCATION_REQUEST, { payload });
/** @unused */
export const putUserLivesInAction = (payload: ProfileInfo) => action(PUT_USERS_LOCATION_TO_STATE, { payload });
/** @unused */
export const removeProfile = () => action(DELETE_PROFILE);
/** @unused */
export const removePlayerInformation = () => action(DELETE_PLAYER_INFORMATION);

// What is new since the last visit
export const GET_USER_UNREAD_MARK = actionType<{ userId: number }>('GET_USER_UNREAD_MARK');
export const GET_USER_UNREAD_EVENTS_REQUEST = actionType<{ userId: number }>('@user/unread-events/request');
export const GET_USER_UNREAD_EVENTS_SUCCESS = actionType<{ exists: boolean }>('@user/unread-events/success');
export const GET_USER_UNREAD_POSTS_REQUEST = actionType<{ userId: number }>('@user/unread-posts/request');
export const GET_USER_UNREAD_POSTS_SUCCESS = actionType<{ exists: boolean }>('@user/unread-posts/success');
export const GET_USER_UNREAD_TRAINING_REQUEST = actionType<{ userId: number }>('@user/unread-training/request');
export const GET_USER_UNREAD_TRAINING_SUCCESS = actionType<{ exists: boolean }>('@user/unread-training/success');

/** Registers this phone for push messages. */
export const REGISTER_DEVICE_REQUEST = actionType('@device/register/request');

// The user's sports, topics and events
export const GET_USER_SPORTS_REQUEST = actionType('@user/sports/get/request');
export const GET_USER_SPORTS_SUCCESS = actionType<{ sports: SportInfo[] }>('@user/sports/get/success');
export const GET_USER_SPORTS_FAILURE = actionType('@user/sports/get/failure');
export const GET_USER_TOPICS_REQUEST = actionType('@user/topics/get/request');
export const GET_USER_TOPICS_SUCCESS = actionType<{ topics: TopicInfo[] }>('@user/topics/get/success');
export const GET_USER_TOPICS_FAILURE = actionType('@user/topics/get/failure');
/** Takes ids. */
export const PUT_USER_SPORTS_REQUEST = actionType<{ sports: number[] }>('@user/sports/put/request');
export const PUT_USER_SPORTS_SUCCESS = actionType('@user/sports/put/success');
/** Takes ids. */
export const PUT_USER_TOPICS_REQUEST = actionType<{ topics: number[] }>('@user/topics/put/request');
export const PUT_USER_TOPICS_SUCCESS = actionType('@user/topics/put/success');
const GET_USER_EVENTS_REQUEST = actionType('GET_USER_EVENTS_REQUEST');
export const GET_USER_EVENTS_SUCCESS = actionType<{ events: EventInfo[] }>('GET_USER_EVENTS_SUCCESS');
export const DEHYDRATE_USER_ENTITY_STORE = actionType('DEHYDRATE_USER_ENTITY_STORE');

export const putUserSportsAction = (sports: number[]) => action(PUT_USER_SPORTS_REQUEST, { sports });
export const putUserTopicsAction = (topics: number[]) => action(PUT_USER_TOPICS_REQUEST, { topics });
/** @unused Does nothing: screens read events from `EventService`. */
export const getUserEventsAction = () => action(GET_USER_EVENTS_REQUEST);
