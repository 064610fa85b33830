// @vitest-environment happy-dom
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, cleanup, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { navigationRef, reachingRouter, setTabRoutes } from './router';
import * as service from './service';

// With routes of its own, not the app's.
const { navigate, push, reset, jumpTo, pop, goBack, whenNavigable } = service as unknown as {
  [Name in keyof typeof service]: (...given: unknown[]) => Promise<void>;
};

const TABS = { HomeTab: ['Home', 'Event'], Explore: ['Explore'], GroupsTab: ['GroupList', 'GroupHome', 'Members'] };
const router = reachingRouter as never;
const Nothing = () => null;

const Stack = createNativeStackNavigator<ParamListBase>();
const Tab = createBottomTabNavigator<ParamListBase>();

const screens = (names: string[]) => names.map((name) => <Stack.Screen component={Nothing} key={name} name={name} />);

const Tabs = () => (
  <Tab.Navigator UNSTABLE_router={router}>
    {Object.entries(TABS).map(([tab, names]) => (
      <Tab.Screen key={tab} name={tab}>
        {() => <Stack.Navigator UNSTABLE_router={router}>{screens(names)}</Stack.Navigator>}
      </Tab.Screen>
    ))}
  </Tab.Navigator>
);

function App() {
  return (
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator UNSTABLE_router={router}>
        <Stack.Screen component={Tabs} name="Main" />
        {screens(['Settings', 'Web'])}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

interface State {
  index?: number;
  routes: { name: string; params?: object; state?: State }[];
}

/** The open screens in one line: "*" marks those on top. */
const lineOf = ({ routes, index = routes.length - 1 }: State): string =>
  routes
    .map(({ name, params, state }, at) => {
      const parts = [at === index && '*', name, params && JSON.stringify(params), state && `[${lineOf(state)}]`];
      return parts.filter(Boolean).join('');
    })
    .join(' ');

function after(calls: () => unknown) {
  act(() => void calls());
  return lineOf(navigationRef.getRootState() as State);
}

beforeEach(async () => {
  setTabRoutes(TABS);
  // The library tells developers that a tab and its first screen may have one name, as they do here.
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const mounted = whenNavigable();
  navigate('Web');
  goBack();
  render(<App />);
  await mounted;
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('what is called before the navigator mounts opens nothing', () => {
  expect(after(() => undefined)).toBe('*Main[*HomeTab[*Home] Explore GroupsTab]');
});

test('a bare name reaches a route in a tab that was never open, also several in one breath', () => {
  const open = () => {
    navigate('Settings');
    navigate('GroupHome', { id: 1 });
    navigate('Members');
    navigate('Web');
  };
  expect(after(open)).toBe('Main[HomeTab[*Home] Explore *GroupsTab[GroupList GroupHome{"id":1} *Members]] *Web');
});

test('an open screen is returned to and keeps its other parameters; only a push opens a second one', () => {
  after(() => navigate('GroupHome', { id: 1 }));
  after(() => navigate('Members'));
  expect(after(() => navigate('GroupHome', { tab: 2 }))).toContain('[GroupList *GroupHome{"id":1,"tab":2}]');
  expect(after(() => push('GroupHome', { id: 5 }))).toContain('GroupHome{"id":1,"tab":2} *GroupHome{"id":5}]');
  expect(after(() => pop(2))).toContain('*GroupsTab[*GroupList]');
});

test('a tab comes forward before the route in it opens', () => {
  vi.useFakeTimers();
  expect(after(() => jumpTo('Explore', 'Explore', { activeTab: 'groups' }))).toContain('*Explore[*Explore]');
  expect(after(() => vi.advanceTimersByTime(300))).toContain('*Explore[*Explore{"activeTab":"groups"}]');
});

test('a reset leaves the named routes alone, the last on top', () => {
  after(() => navigate('Settings'));
  expect(after(() => reset(0, ['Main', 'Web']))).toBe('Main[*HomeTab[*Home] Explore GroupsTab] *Web');
});
