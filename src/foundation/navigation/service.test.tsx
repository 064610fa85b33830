// @vitest-environment happy-dom
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  NavigationContainer,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, cleanup, render } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { crossTabRouter, navigationRef, setTabRoutes } from './router';
import * as service from './service';

// The routes of this test are not the app's: here any name will do.
type Open = (name: string, params?: object) => void;
/**
 * The casts only widen the types, because the service accepts no names but those declared in
 * `Routes`. The functions themselves are the real ones.
 */
const navigate = service.navigate as Open;
const push = service.push as Open;
const jumpTo = service.jumpTo as (tab: string, name: string, params?: object) => void;
const navigateWhenAvailable = service.navigateWhenAvailable as Open;
const reset = service.reset as (index: number, names: string[]) => void;

/**
 * `Finder` is both a tab and the screen in it, while `HomeTab` and `GroupsTab` name tabs alone.
 * `Editor` is registered in the root stack too, so the router has to choose where it opens.
 */
const TABS = { HomeTab: ['Home'], Finder: ['Finder'], GroupsTab: ['List', 'Group', 'Members', 'Editor'] };
const router = crossTabRouter as never;
const Root = createNativeStackNavigator<ParamListBase>();
const Tab = createBottomTabNavigator<ParamListBase>();
const Stack = createNativeStackNavigator<ParamListBase>();
const Nothing = () => null;

/**
 * Makes a component, so it is called once per stack at module level. Calling it during a render
 * would give a new component type each time, and React would mount the stack afresh and lose its
 * state.
 */
const stackOf = (names: string[]) => () => (
  <Stack.Navigator UNSTABLE_router={router}>
    {names.map((name) => (
      <Stack.Screen component={Nothing} key={name} name={name} />
    ))}
  </Stack.Navigator>
);
const Auth = stackOf(['Welcome', 'Login', 'Page']);
const tabs = Object.entries(TABS).map(([name, names]) => ({ name, component: stackOf(names) }));
/**
 * Bottom tabs are lazy by default: a tab's stack mounts when the tab is first shown. Until then
 * `GroupsTab` has no mounted state, which is the case that `openInTab` has to handle.
 */
const Main = () => (
  <Tab.Navigator UNSTABLE_router={router}>
    {tabs.map((tab) => (
      <Tab.Screen key={tab.name} {...tab} />
    ))}
  </Tab.Navigator>
);

let signIn: (isIn: boolean) => void;
/**
 * Signing in or out swaps the whole set of root routes. The setter is handed out through `signIn`,
 * so a test can do this only after rendering.
 */
function App() {
  const [isIn, setIn] = useState(false);
  signIn = setIn;
  return (
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator UNSTABLE_router={router}>
        {isIn ? (
          <Root.Group navigationKey="in">
            <Root.Screen component={Main} name="Main" />
            <Root.Screen component={Nothing} name="Page" />
            <Root.Screen component={Nothing} name="Editor" />
          </Root.Group>
        ) : (
          <Root.Group navigationKey="out">
            <Root.Screen component={Auth} name="Auth" />
          </Root.Group>
        )}
      </Root.Navigator>
    </NavigationContainer>
  );
}

/** The screens from the root to the one on show: "Main > GroupsTab > List, Group{"id":1}". */
function onShow(
  state: NavigationState | PartialState<NavigationState> | undefined = navigationRef.getRootState(),
): string {
  // A partial state may lack its type and index; it is then listed like a stack, with its first
  // route taken as the top. No state at all gives an empty text.
  const { type, index = 0, routes = [] } = state ?? {};
  const top = routes[index];
  // A tab navigator holds all its tabs at once, so only the current one is named. In a stack the
  // routes below the top matter too, as they are the way back.
  const names = (type === 'tab' ? [top] : routes).map((route) => {
    // Takes out the parameters that steer nested navigation, so that only those meant for the
    // screen are printed.
    const { screen, params, initial, pop, merge, ...own } = { ...(route?.params as Record<string, unknown>) };
    return `${route?.name}${Object.keys(own).length ? JSON.stringify(own) : ''}`;
  });
  return names.join(', ') + (top?.state ? ` > ${onShow(top.state)}` : '');
}
/**
 * `act` applies the pending renders and effects first, so the text describes the settled state.
 */
const after = (move: () => void) => {
  act(move);
  return onShow();
};

beforeEach(() => {
  setTabRoutes(TABS);
  // While developing the library warns of names that nobody knows, and of a tab and a screen that share one.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  // Unmounting also makes the shared `navigationRef` not ready again, so no test starts with the
  // container of the one before.
  cleanup();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('does nothing until the container has mounted, and tells when it has', async () => {
  navigate('Page');
  service.goBack();
  // Asked for before the render, so the promise has to wait for the `ready` event. The two calls
  // above are dropped, not kept for later: the app still starts on Welcome.
  const ready = service.whenNavigable();
  render(<App />);
  await ready;
  expect(onShow()).toBe('Auth > Welcome');
});

it('returns to an open screen, merges parameters and reaches into tabs that were never opened', () => {
  render(<App />);
  act(() => signIn(true));
  expect(after(() => navigate('Page'))).toBe('Main, Page');
  // Two calls at once, as flows make them.
  expect(
    after(() => {
      // `GroupsTab` has no stack yet, so the first call starts one with List beneath Group. The
      // second must build on that stack instead of starting another.
      navigate('Group', { id: 1 });
      navigate('Members', { id: 1 });
    }),
  ).toBe('Main > GroupsTab > List, Group{"id":1}, Members{"id":1}');
  // Group is at position 1 of three, so the stack is cut there: Members closes, and `{ tab: 2 }`
  // joins the old `{ id: 1 }`.
  expect(after(() => navigate('Group', { tab: 2 }))).toBe('Main > GroupsTab > List, Group{"id":1,"tab":2}');
  // As a double press does.
  expect(
    after(() => {
      // The first push opens a second Group, though one is open already. The next finds that new
      // screen on top, with the same name and parameters within 500 ms, and is ignored.
      push('Group', { id: 5 });
      push('Group', { id: 5 });
    }),
  ).toBe('Main > GroupsTab > List, Group{"id":1,"tab":2}, Group{"id":5}');
  // Only two screens lie above List. Popping four stops at the first screen of the stack.
  expect(after(() => service.pop(4))).toBe('Main > GroupsTab > List');
  // A tab's own name brings it forward as it is, also from a screen above the tabs.
  act(() => navigate('Group', { id: 2 }));
  act(() => navigate('HomeTab'));
  act(() => navigate('Page'));
  expect(after(() => navigate('GroupsTab'))).toBe('Main > GroupsTab > List, Group{"id":2}');
});

it('opens a screen of a tab above the tabs, but returns to one that is open in the tab below', () => {
  render(<App />);
  act(() => signIn(true));
  // `HomeTab` is in front and has no Editor open, so the root's own Editor is used.
  expect(after(() => navigate('Editor', { id: 1 }))).toBe('Main, Editor{"id":1}');
  act(() => navigate('List'));
  // `GroupsTab` is now in front, and its stack knows Editor itself, so it takes the action before
  // the root does.
  act(() => navigate('Editor', { id: 2 }));
  expect(after(() => navigate('Page'))).toBe('Main, Page');
  // The root knows Editor too, but the tab below has it open. Page closes, and without new
  // parameters the id stays 2.
  expect(after(() => navigate('Editor'))).toBe('Main > GroupsTab > List, Editor{"id":2}');
});

it('brings a tab forward, then opens the screen that bears its name', () => {
  render(<App />);
  act(() => signIn(true));
  vi.useFakeTimers();
  // The pause of `TAB_SETTLES_MS` has not passed yet, so only the tab has changed.
  expect(after(() => jumpTo('Finder', 'Finder', { activeTab: 'groups' }))).toBe('Main > Finder > Finder');
  // The focused stack knows a screen named Finder and takes the call, so the parameters reach the
  // screen and not the tab.
  expect(after(() => vi.advanceTimersByTime(300))).toBe('Main > Finder > Finder{"activeTab":"groups"}');
});

it('replaces the stack that knows the routes', () => {
  render(<App />);
  expect(after(() => reset(0, ['Login', 'Page']))).toBe('Auth > Login, Page');
  // No navigator knows Group while the user is signed out, so the call changes nothing.
  expect(after(() => navigate('Group', { id: 1 }))).toBe('Auth > Login, Page');
  expect(after(() => signIn(true))).toBe('Main > HomeTab > Home');
});

it('opens a route for a user who is signing in as soon as the signed-in app is there', () => {
  vi.useFakeTimers();
  render(<App />);
  // The signed-out stack has a Page of its own. Navigating at once would open that one, so the
  // call has to wait for `Main`.
  expect(after(() => navigateWhenAvailable('Page', { id: 1 }))).toBe('Auth > Welcome');
  expect(after(() => signIn(true))).toBe('Main, Page{"id":1}');
  expect(after(() => navigateWhenAvailable('Group', { id: 2 }))).toBe('Main > GroupsTab > List, Group{"id":2}');

  act(() => signIn(false));
  act(() => navigateWhenAvailable('Page'));
  // The timeout of five seconds removes the listener, so the later sign-in opens nothing but the
  // first tab.
  act(() => vi.advanceTimersByTime(5000));
  expect(after(() => signIn(true))).toBe('Main > HomeTab > Home');
});
