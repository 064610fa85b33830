import type { Action } from './actions';
import type { RootState } from './state';

/** How the last read of something went, or that it is under way. */
export type ReadPhase = 'loading' | 'ready' | 'failed';

/**
 * Something of the back end that a slice holds, so that all screens share it. They draw it by `useStoredData`, and can so tell
 * "none" from "not known yet".
 */
export interface StoredData<Value> {
  /** Undefined until it is known. "None" is null or an empty list. */
  valueOf: (state: RootState) => Value | undefined;
  /** "loading" from the request itself on, until the read has ended. It may be undefined before the first one. */
  phaseOf: (state: RootState) => ReadPhase | undefined;
  /** What to dispatch for a read. */
  requests: Action[];
}
