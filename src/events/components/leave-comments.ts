import { isKnownRoute } from '@/foundation/navigation/router';
import { goBack, navigate } from '@/foundation/navigation/service';
import { quietly } from '@/foundation/storage/quietly';
import { clearRedirectRoute, getRedirectroute, parseRedirectRoute } from '@/foundation/storage/redirect-route';

/** Leaves the comments screen: opens the redirect route if a link stored one before sign-in, else goes back. */
export async function leaveComments() {
  const stored = await quietly(getRedirectroute());
  if (!stored) return goBack();
  await quietly(clearRedirectRoute());
  const route = parseRedirectRoute(stored);
  if (route && isKnownRoute(route.name)) navigate(route.name, route.params);
  else goBack();
}
