import type { RouteName, RouteParams, Routes } from '@/foundation/navigation/routes';
import { keyValueStore } from '@/platform/key-value-store';
import { REDIRECT_ROUTE, REDIRECT_ROUTE_AT } from './keys';

/** Long enough for a sign-up with its e-mails. A user who signs in later has forgotten what they once tapped. */
const KEPT_FOR_MS = 24 * 60 * 60 * 1000;

/** The route to open after a sign-in, or after a card was added: its name, "-", and its parameters as JSON. */
export async function setRedirectRoute(text: string): Promise<void> {
  await keyValueStore.set(REDIRECT_ROUTE_AT, String(Date.now()));
  await keyValueStore.set(REDIRECT_ROUTE, text);
}

export async function getRedirectroute(): Promise<string | null> {
  const storedAt = Number(await keyValueStore.get(REDIRECT_ROUTE_AT));
  return Date.now() - storedAt < KEPT_FOR_MS ? keyValueStore.get(REDIRECT_ROUTE) : null;
}

export const clearRedirectRoute = () => keyValueStore.remove(REDIRECT_ROUTE);

/** The text of a route for `setRedirectRoute`. */
export const redirectRouteText = <Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) =>
  `${name}-${JSON.stringify(params ?? {})}`;

/** The route of a stored text, ready for `navigate(route.name, route.params)`; null when the text is damaged. */
export function parseRedirectRoute(text: string): { name: RouteName; params: Routes[RouteName] } | null {
  // Split at the first "-" only: slugs, ids and dates in the parameters contain more.
  const [, name, json] = /^([^-]+)-(.*)$/s.exec(text) ?? [];
  if (!name || !json) return null;
  try {
    const params = JSON.parse(json);
    return params !== null && typeof params === 'object' ? { name: name as RouteName, params } : null;
  } catch {
    return null;
  }
}
