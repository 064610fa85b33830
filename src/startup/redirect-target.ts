import type { RouteName, Routes } from '@/foundation/navigation/routes';
import { noteFailure } from '@/foundation/reporting/faults';
import { clearRedirectRoute, getRedirectroute, parseRedirectRoute } from '@/foundation/storage/redirect-route';

export interface Target {
  name: RouteName;
  params?: Routes[RouteName];
}

/** Reads and clears the route that was stored to be opened after sign-in. A malformed value leads to the tabs. */
export async function takeRedirectTarget(): Promise<Target | null> {
  try {
    const text = await getRedirectroute();
    if (!text) return null;
    await clearRedirectRoute();
    return parseRedirectRoute(text) ?? { name: 'Main' };
  } catch (error) {
    noteFailure(error);
    return { name: 'Main' };
  }
}
