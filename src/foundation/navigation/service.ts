import { CommonActions, type NavigationState, StackActions } from '@react-navigation/native';
import { afterPause } from '@/foundation/time/pause';
import { holdsDraft, inTurn, isDraftOfOther } from './drafts';
import { navigationRef } from './router';
import type { RouteName, RouteParams } from './routes';

/**
 * The one way to open a route, for screens and flows alike. While the navigation container is not mounted, every call but
 * `whenNavigable` does nothing.
 */
const whenMounted = (act: () => void) => {
  if (navigationRef.isReady()) act();
};

/** Returns to the route's open screen, unless this screen holds a draft that other parameters would replace. */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) =>
  whenMounted(() =>
    inTurn(() => {
      if (isDraftOfOther(name, params)) navigationRef.dispatch(StackActions.push(name, params));
      else navigationRef.navigate(name as string, params as object | undefined);
    }),
  );

/** While a screen slides in, the button that opened it can still be pressed. */
const SCREEN_OPENS_MS = 500;
const topKey = () => navigationRef.getCurrentRoute()?.key;
let lastPush: { opened: string; key?: string; at: number } = { opened: '', at: 0 };

/** Opens a further screen of the route, also where one is open already. A double press opens only one. */
export const push = <Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) =>
  whenMounted(() => {
    const opened = JSON.stringify([name, params]);
    const below = topKey();
    const isOpening = Date.now() - lastPush.at < SCREEN_OPENS_MS && lastPush.key === below;
    if (isOpening && lastPush.opened === opened) return;
    navigationRef.dispatch(StackActions.push(name, params));
    // A draft may have stopped it.
    if (topKey() !== below) lastPush = { opened, key: topKey(), at: Date.now() };
  });

export const pop = (count: number) => whenMounted(() => navigationRef.dispatch(StackActions.pop(count)));

/** The stack on show that has something to close. */
function closableStack(state: NavigationState | undefined): NavigationState | undefined {
  if (!state) return undefined;
  const inner = closableStack(state.routes[state.index]?.state as NavigationState | undefined);
  return inner ?? (state.type === 'stack' && state.index > 0 ? state : undefined);
}

/** Back to the stack's first screen, or to a screen on the way that holds a draft. */
export const popToTop = () =>
  whenMounted(() => {
    const { routes = [], index = 0 } = closableStack(navigationRef.getRootState()) ?? {};
    const draft = routes.slice(0, index).findLastIndex(({ key }) => holdsDraft(key));
    navigationRef.dispatch(draft > 0 ? StackActions.pop(index - draft) : StackActions.popToTop());
  });

export const goBack = () =>
  whenMounted(() => {
    if (navigationRef.canGoBack()) navigationRef.goBack();
  });

const stackWith = (key: string, state: NavigationState | undefined): NavigationState | undefined =>
  state?.routes.some((route) => route.key === key)
    ? state
    : state?.routes.map((route) => stackWith(key, route.state as NavigationState | undefined)).find(Boolean);

/** For a flow that closes the screen on show later: `closeScreen` wants its key. */
export const screenOnShow = () => (navigationRef.isReady() ? topKey() : undefined);

/** Closes one screen, even if another has opened on top of it. For work that closes its screen only after a dialog. */
export const closeScreen = (key: string | undefined) =>
  whenMounted(() => {
    const stack = key && stackWith(key, navigationRef.getRootState());
    if (stack) navigationRef.dispatch({ ...StackActions.pop(), source: key, target: stack.key });
  });

/** Replaces the stack that knows these routes by them; the last one shows. The first argument is not read. */
export const reset = (_index: unknown, names: RouteName[]) =>
  whenMounted(() =>
    navigationRef.dispatch(
      CommonActions.reset({ index: names.length - 1, routes: names.map((name) => ({ name: name as string })) }),
    ),
  );

export const TAB_SETTLES_MS = 300;

/** Brings a tab forward, then opens a route inside it. */
export const jumpTo = <Name extends RouteName>(tab: RouteName, name: Name, ...params: RouteParams<Name>) => {
  whenMounted(() => navigationRef.navigate(tab as string));
  inTurn(() => afterPause(TAB_SETTLES_MS, () => navigate(name, ...params)));
};

/** Resolves when the navigation container has mounted: for what is opened at launch. */
export const whenNavigable = (): Promise<void> =>
  new Promise((resolve) => {
    if (navigationRef.isReady()) return resolve();
    const stop = navigationRef.addListener('ready', () => {
      stop();
      resolve();
    });
  });

const NAVIGATE_TIMEOUT_MS = 5000;

/**
 * Navigates once the signed-in routes are registered, which happens shortly after sign-in. Gives up after five seconds,
 * when the user has probably moved on.
 */
export const navigateWhenAvailable = <Name extends RouteName>(name: Name, ...params: RouteParams<Name>) => {
  const isAvailable = () => navigationRef.isReady() && navigationRef.getRootState()?.routeNames.includes('Main');
  if (isAvailable()) {
    navigate(name, ...params);
    return;
  }
  const stop = navigationRef.addListener('state', () => {
    if (!isAvailable()) return;
    settle();
    navigate(name, ...params);
  });
  const timer = setTimeout(stop, NAVIGATE_TIMEOUT_MS);
  const settle = () => {
    clearTimeout(timer);
    stop();
  };
};
