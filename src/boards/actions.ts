import { actionType } from '@/foundation/store/actions';

/** `setCurrent` also opens the board that was found. */
export const GET_USER_BOARD_REQUEST = actionType<{ setCurrent?: boolean }>('GET_USER_BOARD_REQUEST');
export const DEHYDRATE_BOARD_STORE = actionType('DEHYDRATE_BOARD_STORE');
