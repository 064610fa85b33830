import { isKnownRoute } from '@/foundation/navigation/router';
import { goBack, navigate } from '@/foundation/navigation/service';
import { clearRedirectRoute, getRedirectroute, parseRedirectRoute } from '@/foundation/storage/redirect-route';

/** Back from an event's comments: to what a link was about, for who had to sign in on the way, else one step. */
export async function leaveComments() {
  const stored = await getRedirectroute();
  if (!stored) return goBack();
  await clearRedirectRoute();
  const route = parseRedirectRoute(stored);
  if (route && isKnownRoute(route.name)) navigate(route.name, route.params);
  else goBack();
}
