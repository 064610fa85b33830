import type { ParamListBase, RouteProp } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
  type NativeStackNavigationProp,
} from '@react-navigation/native-stack';
import type { ReactElement } from 'react';
import { ColorSet } from '@/foundation/colors';
import { crossTabRouter } from '@/foundation/navigation/router';
import type { Screen, ScreenLoad, StackName } from '@/foundation/navigation/screens';
import type { Feature } from '@/foundation/store/feature';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { features } from '../features';
import { LazyScreen } from './LazyScreen';
import { ScreenFrame } from './ScreenFrame';

interface ScreenContext {
  navigation: NativeStackNavigationProp<ParamListBase>;
  route: RouteProp<ParamListBase>;
}

const screens = features.flatMap((feature: Feature) => feature.screens ?? []);

export const screensOf = (stack: StackName): Screen[] => screens.filter((screen) => screen.stacks[stack]);

/**
 * Native headers keep their buttons clear of the edges and the title. In a browser these options do that; the library
 * supports them but leaves them out of its types.
 */
const browserHeader = {
  headerLeftContainerStyle: { marginStart: 16, minWidth: 32 },
  headerTitleContainerStyle: { flexShrink: 1, marginHorizontal: 4 },
  headerRightContainerStyle: { marginEnd: 16, minWidth: 'max-content' },
} as NativeStackNavigationOptions;

const TitleSize = 16;
const TitleColor = ColorSet.gray2;
const TItleWeight = '500';

/** What every stack gives its screens: the app's own back control, and headers that look alike on every system. */
export const stackDefaults = ({ navigation }: ScreenContext): NativeStackNavigationOptions => ({
  headerLeft: () => (navigation.canGoBack() ? <HeaderBackButton navigation={navigation} /> : null),
  headerBackVisible: false,
  headerTitleAlign: 'center',
  headerTitleStyle: { fontSize: TitleSize, fontWeight: TItleWeight, color: TitleColor },
  headerShadowVisible: false,
  // iOS 26 would draw a glass capsule around each button, wider than its icon.
  headerLeftBackgroundVisible: false,
  headerRightBackgroundVisible: false,
  ...browserHeader,
});

/** For a route with an empty title, until its screen sets one: the library would render an empty heading. */
const untitled: NativeStackNavigationOptions = { headerTitle: () => null };

const optionsOf = ({ stacks }: Screen, stack: StackName) => {
  const options = stacks[stack];
  return ({ route }: Pick<ScreenContext, 'route'>): NativeStackNavigationOptions => {
    const own = typeof options === 'function' ? options({ route, params: route.params ?? {} }) : options;
    return own?.title === '' ? { ...untitled, ...own } : { ...own };
  };
};

/** Whether a stack shows the route as a modal. */
export function isModalIn(stack: StackName, route: RouteProp<ParamListBase>): boolean {
  const screen = screensOf(stack).find(({ name }) => name === route.name);
  return screen !== undefined && optionsOf(screen, stack)({ route }).presentation === 'modal';
}

/** Whether the screen is not the first of its stack and hides the stack's header. */
const hasOwnBackButton = (screen: Screen, stack: StackName, { navigation, route }: ScreenContext) =>
  optionsOf(screen, stack)({ route }).headerShown === false && navigation.getState().routes[0]?.key !== route.key;

const WITHOUT_TABS: StackName[] = ['auth', 'shared', 'settings'];

const frameIn =
  (stack: StackName) =>
  ({ route, children }: Pick<ScreenContext, 'route'> & { children: ReactElement }) => (
    <ScreenFrame name={route.name} isInTab={!WITHOUT_TABS.includes(stack)} isModal={isModalIn(stack, route)}>
      {children}
    </ScreenFrame>
  );

export const Stack = createNativeStackNavigator<ParamListBase>();

/** The registrations of a stack's screens, to be placed into a navigator. */
export const registrations = (stack: StackName) =>
  screensOf(stack).map((screen) => {
    const { name, initialParams } = screen;
    // The navigator knows no route's parameters: `Screen` has matched each screen with its own.
    const load = screen.load as ScreenLoad;
    const registration = {
      initialParams: initialParams?.[stack],
      layout: frameIn(stack),
      name,
      options: optionsOf(screen, stack),
    };
    return typeof load === 'function' ? (
      <Stack.Screen {...registration} key={name}>
        {(context) => (
          <LazyScreen {...context} load={load} needsBackButton={hasOwnBackButton(screen, stack, context)} />
        )}
      </Stack.Screen>
    ) : (
      <Stack.Screen {...registration} component={load.default} key={name} />
    );
  });

interface StackScreensProps {
  stack: StackName;
  first: Screen['name'];
}

/** A nested stack navigator with all the screens of `stack`. */
export function StackScreens({ stack, first }: StackScreensProps) {
  return (
    <Stack.Navigator initialRouteName={first} screenOptions={stackDefaults} UNSTABLE_router={crossTabRouter as never}>
      {registrations(stack)}
    </Stack.Navigator>
  );
}
