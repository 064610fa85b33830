/*
 * Builds the names under which values are kept on the phone. `STAGE` is fixed when the settings
 * load, so the keys stay the same for the whole run. Changing the text of a key cuts the app off
 * from what is already stored under the old one.
 */
import { STAGE } from '@/foundation/settings';

/** The keys carry the stage, so that builds of different stages on one phone never see each other's values. */

export const ACCESS_TOKEN = `ACCESS_TOKEN@QUORVEL-${STAGE}`;
export const AUTH_TOKEN = `AUTH_TOKEN@QUORVEL-${STAGE}`;
export const REFRESH_TOKEN = `REFRESH_TOKEN@QUORVEL-${STAGE}`;
export const TOKEN_TYPE = `TOKEN_TYPE@QUORVEL-${STAGE}`;
export const EXPIRED_AT = `EXPIRED_AT@QUORVEL-${STAGE}`;
export const API_PUSH_NOTIFICATION = `API_PUSH@QUORVEL-${STAGE}`;
export const REDIRECT_ROUTE = `REDIRECT_ROUTE@QUORVEL-${STAGE}`;
/**
 * Holds the time at which the redirect route was stored; `getRedirectroute` judges the route's age
 * by it.
 */
export const REDIRECT_ROUTE_AT = `REDIRECT_ROUTE_AT@QUORVEL-${STAGE}`;
export const LOCATION_PERMISSION = `LOCATION@QUORVEL-${STAGE}`;
export const NET_INFO = `NET_INFO@QUORVEL-${STAGE}`;
export const PLACE_SEARCH_KEY = `PLACE_SEARCH_KEY@QUORVEL-${STAGE}`;

/**
 * The value is the state and the time in one text, such as "background-1700".
 */
export const NEXTSTATE = `NEXTSTATE-${STAGE}`;
export const SURVEY_STATUS = `SURVEY_STATUS-${STAGE}`;
export const MY_GROUPS_SORT_TYPE = `MY_GROUPS_SORT_TYPE-${STAGE}`;
export const DELETED_EVENT_ID = `DELETED_EVENT_ID-${STAGE}`;
export const NOTIFICATION_TYPES = `NOTIFICATION_TYPES-${STAGE}`;
export const LOCATION_SELECTED = `LOCATION_SELECTED-${STAGE}`;
/**
 * The first "stage" is a step of the sign-up, the one at the end is that of the build.
 */
export const SIGNUP_STAGE = `SIGNUP_STAGE-${STAGE}`;
export const REVIEW_DATE = `REVIEW_DATE-${STAGE}`;
export const CREATE_COACH = `CREATE_COACH-${STAGE}`;
export const CREATE_TIP = `CREATE_TIP-${STAGE}`;
export const USER_EVENT_LAST_CHECK = `USER_EVENT_LAST_CHECK-${STAGE}`;
export const USER_POSTS_LAST_CHECK = `USER_POSTS_LAST_CHECK-${STAGE}`;
export const USER_TRAINING_LAST_CHECK = `USER_TRAINING_LAST_CHECK-${STAGE}`;
export const UNSENT_COMMENTS = `UNSENT_COMMENTS-${STAGE}`;
export const OPEN_PAYMENTS = `OPEN_PAYMENTS-${STAGE}`;
export const USER_EXPANDED_SHOWN = `USER_EXPANDED_SHOWN-${STAGE}`;
export const PUSH_ASKED = `PUSH_ASKED-${STAGE}`;

// One value for each user: "-" and the user's id follow.
export const CHAT_PERMISSION = `CHAT@QUORVEL-${STAGE}`;
export const DEVICE_TOKEN = `DEVICE_TOKEN-${STAGE}`;
/**
 * Holds the time of the registration, despite its name: `push-device.ts` adds the 30 days when it
 * checks.
 */
export const DEVICE_TOKEN_EXPIRED_AT = `DEVICE_TOKEN_EXPIRED_AT-${STAGE}`;
/**
 * For user 7 in production the full key is "ASKED_GROUPS-production-7".
 */
export const ASKED_GROUPS = `ASKED_GROUPS-${STAGE}`;
export const HAS_USER_SEEN_GROUP_SELECT = `HAS_USER_SEEN_GROUP_SELECT-${STAGE}`;
export const LAST_VISITED_GROUP_ID = `LAST_VISITED_GROUP_ID-${STAGE}`;
export const UNSENT_CHAT = `UNSENT_CHAT-${STAGE}`;

// Shared by all stages.
export const PERSISTENCE_KEY = 'PERSISTENCE_KEY';
export const DEVICE_KEY = 'device@quorvel';
