import { actionType } from '@/foundation/store/actions';

/** Start-up found the tokens of a signed-in user. */
export const TOKEN_FOUND_SUCCESS = actionType('TOKEN_FOUND_SUCCESS');
/** The one reset whose value is not its name. */
export const DEHYDRATE_AUTH_STORE = actionType('DEHYDRATE_STORE');
