import type { RouteName, RouteParams, Routes } from '@/foundation/navigation/routes';
import { keyValueStore } from '@/platform/key-value-store';
import { REDIRECT_ROUTE } from './keys';

/** The route to open after a sign-in, or after a card was added: its name, "-", and its parameters as JSON. */
export const setRedirectRoute = (text: string) => keyValueStore.set(REDIRECT_ROUTE, text);
export const getRedirectroute = () => keyValueStore.get(REDIRECT_ROUTE);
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
