import { noteFailure } from '@/foundation/reporting/faults';

/** For stored values that the app can do without: a failure gives the fallback in their place. */
export const orElse = async <Value, Fallback>(work: Promise<Value>, fallback: Fallback): Promise<Value | Fallback> => {
  try {
    return await work;
  } catch (error) {
    noteFailure(error);
    return fallback;
  }
};

export const quietly = <Value>(work: Promise<Value>): Promise<Value | undefined> => orElse(work, undefined);
