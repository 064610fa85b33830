import { DEHYDRATE_COMMON_STORE } from '@/foundation/common/actions';
import { cancelAwaitedRequests } from '@/foundation/flows/ask';
import { everyOne } from '@/foundation/flows/waiting';

export const endAwaitedAtSignOut = () => everyOne(DEHYDRATE_COMMON_STORE, cancelAwaitedRequests);
