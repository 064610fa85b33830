import { flowRoot } from '@/foundation/flows/root';

export const userSaga = flowRoot();
export const usersSaga = flowRoot();
