import { noteFailure } from '@/foundation/reporting/faults';

/** For work that may fail, such as reading a stored value: a failure is noted and gives the fallback. */
export const orElse = async <Value, Fallback>(work: Promise<Value>, fallback: Fallback): Promise<Value | Fallback> => {
  try {
    return await work;
  } catch (error) {
    noteFailure(error);
    return fallback;
  }
};

export const quietly = <Value>(work: Promise<Value>): Promise<Value | undefined> => orElse(work, undefined);
