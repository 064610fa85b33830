import type { Action } from './actions';
import type { RootState } from './state';

/** How the last read of something went; undefined before the first one. */
export type ReadPhase = 'loading' | 'ready' | 'failed' | undefined;

/**
 * Something of the back end that a slice holds, so that all screens share it. They draw it by `useStoredData`, and can so tell
 * "none" from "not known yet".
 */
export interface StoredData<Value> {
  /** Undefined until it is known. "None" is null or an empty list. */
  valueOf: (state: RootState) => Value | undefined;
  /** The reducer sets "loading" with the request itself, and another phase when the read has ended. */
  phaseOf: (state: RootState) => ReadPhase;
  /** What to dispatch for a read. */
  requests: Action[];
}
