import { flowRoot } from '@/foundation/flows/root';
import { init, initFlow } from '@/startup/init';

export const authSaga = flowRoot(init, initFlow);
export const signInSaga = flowRoot();
