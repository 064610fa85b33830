import { flowRoot } from '@/foundation/flows/root';

export const chatSaga = flowRoot();
