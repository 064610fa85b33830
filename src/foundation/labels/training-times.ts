import { preferredDays, preferredTimes } from '@/foundation/options/training-times';
import { lookup } from './lookup';

// Apart from the other labels, because a flow needs them: it is loaded at the start, and so would be all options.

export const getPreferredDay = lookup(preferredDays, null);
export const getPreferredTime = lookup(preferredTimes, null);
