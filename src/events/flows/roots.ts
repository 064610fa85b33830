import { flowRoot } from '@/foundation/flows/root';

export const eventSaga = flowRoot();
