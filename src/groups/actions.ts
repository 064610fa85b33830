import { actionType } from '@/foundation/store/actions';

export const GET_MY_GROUPS_REQUEST = actionType<{ userId: number }>('GET_MY_GROUPS_REQUEST');
export const DEHYDRATE_GROUP_STORE = actionType('DEHYDRATE_GROUP_STORE');
