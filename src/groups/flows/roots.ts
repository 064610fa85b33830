import { flowRoot } from '@/foundation/flows/root';

export const groupSaga = flowRoot();
export const groupsSaga = flowRoot();
