import { isKnownRoute } from '@/foundation/navigation/router';
import { goBack, navigate } from '@/foundation/navigation/service';
import { clearRedirectRoute, getRedirectroute, parseRedirectRoute } from '@/foundation/storage/redirect-route';

/** Leaves an event's comments: for the route that a link stored before the sign-in, or else for the screen below. */
export async function leaveComments() {
  const stored = await getRedirectroute();
  if (!stored) return goBack();
  await clearRedirectRoute();
  const route = parseRedirectRoute(stored);
  if (route && isKnownRoute(route.name)) navigate(route.name, route.params);
  else goBack();
}
