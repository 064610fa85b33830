import { createNavigationContainerRef, type ParamListBase } from '@react-navigation/native';

type Route = { key?: string; name: string; params?: object; state?: State };
type State = {
  key?: string;
  index?: number;
  stale?: boolean;
  routeNames?: string[];
  routes: Route[];
  history?: { type: 'route'; key: string }[];
};
type Action = {
  type: string;
  payload?: { name: string; params?: { screen?: string }; pop?: boolean; merge?: boolean };
};
type Router = { getStateForAction: (state: State, action: Action, options: unknown) => State | null };

export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** The route of the tab navigator in the root stack. */
const MAIN = 'Main';

/** Every tab with the routes of its own stack, the first screen first. */
let tabRoutes: Record<string, string[]> = {};

/** Registers the routes of each tab. The root navigator calls it once, before it renders. */
export const setTabRoutes = (routes: Record<string, string[]>) => {
  tabRoutes = routes;
};

/** The tab that holds a route, or bears its name. */
const tabOf = (name: string) =>
  Object.keys(tabRoutes).find((tab) => tabRoutes[tab]?.includes(name)) ?? (name in tabRoutes ? name : undefined);
/** Whether a name from outside the code, such as a stored one, is a route that can be opened now. */
export const isKnownRoute = (name: string): boolean =>
  tabOf(name) !== undefined || Boolean(navigationRef.getRootState()?.routeNames.includes(name));
/** Whether a tab begins with this screen, which therefore has no way back. */
export const isFirstInTab = (name: string): boolean => Object.values(tabRoutes).some(([first]) => first === name);
const isTabItself = (name: string) => name in tabRoutes && !tabRoutes[name]?.includes(name);
let keyCount = 0;
const newKey = (name: string) => `${name}-${++keyCount}`;

/**
 * Whether a route opens inside its tab rather than in the root stack. Some routes are registered in both: these open above the
 * tabs, unless the current tab has the screen open already, in which case the app returns to it.
 */
function opensInsideTab({ routeNames, routes }: State, name: string, push: boolean): boolean {
  if (!routeNames?.includes(name)) return true;
  const isOpenIn = (stack?: State) => Boolean(stack?.routes.some((route) => route.name === name));
  if (push || isOpenIn({ routes })) return false;
  const tabs = (navigationRef.getRootState() as State).routes.find((route) => route.name === MAIN)?.state;
  return isOpenIn(tabs?.routes[tabs.index ?? 0]?.state);
}

/** The root state with `name` on top of its tab's stack; null while the tabs are not mounted. */
function openInTab(raw: State, name: string, params: object | undefined, push: boolean): State | null {
  const root = navigationRef.getRootState() as State;
  const at = root.routes.findLastIndex((route) => route.name === MAIN);
  const main = root.routes[at];
  const tabs = main?.state;
  const index = tabs?.routes.findIndex((route) => route.name === tabOf(name)) ?? -1;
  const tab = tabs?.routes[index];
  if (!main || !tabs || !tab || tabs.stale !== false) return null;
  // `getRootState` covers mounted navigators only. The state of a tab that was never mounted is in the raw state.
  const open = (tab.state ?? raw.routes[at]?.state?.routes[index]?.state)?.routes;
  const first = tabRoutes[tab.name]?.[0] ?? name;
  const stack = open ?? [{ name: first, key: newKey(first) }];
  const hit = push ? -1 : stack.findLastIndex((route) => route.name === name);
  const found = stack[hit];
  const routes = found
    ? [...stack.slice(0, hit), { ...found, params: { ...found.params, ...params } }]
    : [...stack, { name, key: newKey(name), params }];
  const opened = isTabItself(name)
    ? { ...tab, params: { ...tab.params, ...params } }
    : { ...tab, params: undefined, state: { ...tab.state, routes, index: routes.length - 1 } };
  const state: State = {
    ...tabs,
    index,
    history: [...(tabs.history ?? []).filter((entry) => entry.key !== tab.key), { type: 'route', key: tab.key ?? '' }],
    routes: tabs.routes.map((route) => (route === tab ? opened : route)),
  };
  return { ...root, index: at, routes: [...root.routes.slice(0, at), { ...main, params: undefined, state }] };
}

/**
 * Every navigator takes this as its `UNSTABLE_router`. With it, opening a route by its bare name returns to a screen that is
 * already open, merges the new parameters into its old ones, and reaches into the tabs, mounted or not. The library itself
 * would push a second screen and look at the current navigator alone.
 */
export const crossTabRouter = (original: Router): Router => ({
  getStateForAction(state, action, options) {
    const { type, payload } = action;
    if (!payload || (type !== 'NAVIGATE' && type !== 'PUSH')) return original.getStateForAction(state, action, options);
    const { name, params } = payload;
    const tab = tabOf(name);
    const isPush = type === 'PUSH';
    if (tab && state.routeNames?.includes(MAIN) && opensInsideTab(state, name, isPush)) {
      const nested = { screen: tab, params: isTabItself(name) ? params : { screen: name, params, initial: false } };
      return (
        openInTab(state, name, params, isPush) ??
        original.getStateForAction(
          state,
          { type: 'NAVIGATE', payload: { name: MAIN, params: nested, pop: true } },
          options,
        )
      );
    }
    if (isPush) return original.getStateForAction(state, action, options);
    const full = { ...payload, pop: payload.pop ?? true, merge: payload.merge ?? !params?.screen };
    return original.getStateForAction(state, { ...action, payload: full }, options);
  },
});
