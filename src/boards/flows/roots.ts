import { flowRoot } from '@/foundation/flows/root';

export const boardSaga = flowRoot();
