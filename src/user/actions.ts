import { actionType } from '@/foundation/store/actions';
import type { ProfileInfo } from './records';

/** The app-wide signal that the signed-in user's profile is ready. */
export const GET_PROFILE_SUCCESS = actionType<{ payload: { profile: ProfileInfo } }>('GET_PROFILE_SUCCESS');
export const DEHYDRATE_USER_STORE = actionType('DEHYDRATE_USER_STORE');

/** Asks what is new since the last visit. */
export const GET_USER_UNREAD_MARK = actionType<{ userId: number }>('GET_USER_UNREAD_MARK');
/** Registers this phone for push messages. */
export const REGISTER_DEVICE_REQUEST = actionType('@device/register/request');
export const DEHYDRATE_USER_ENTITY_STORE = actionType('DEHYDRATE_USER_ENTITY_STORE');
