import type { RootState } from '@/foundation/store/state';

/** The recommended events near the user's home. */
export const nearbyEventsOf = ({ event }: RootState) => event.items;

/** The state of the last request for them. */
export function nearbyPhaseOf({ event }: RootState): 'loading' | 'ready' | 'failed' {
  if (event.loadingEvents) return 'loading';
  return event.eventsFailed ? 'failed' : 'ready';
}
