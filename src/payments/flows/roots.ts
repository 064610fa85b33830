import { flowRoot } from '@/foundation/flows/root';

export const stripeSaga = flowRoot();
