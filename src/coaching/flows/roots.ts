import { flowRoot } from '@/foundation/flows/root';

export const coachingSaga = flowRoot();
