import { actionType } from '@/foundation/store/actions';
import type { BoardInfo } from './records';

/** `setCurrent` also opens the board that was found. */
export const GET_USER_BOARD_REQUEST = actionType<{ setCurrent?: boolean }>('GET_USER_BOARD_REQUEST');
/** The boards that the signed-in user has joined. */
export const GET_USER_BOARD_SUCCESS = actionType<{ board: BoardInfo[] }>('GET_USER_BOARD_SUCCESS');
export const DEHYDRATE_BOARD_STORE = actionType('DEHYDRATE_BOARD_STORE');
