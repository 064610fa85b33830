import type { ParamListBase, RouteProp } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
  type NativeStackNavigationProp,
} from '@react-navigation/native-stack';
import { reachingRouter } from '@/foundation/navigation/router';
import type { Screen, ScreenOptions, StackName } from '@/foundation/navigation/screens';
import type { Feature } from '@/foundation/store/feature';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { features } from '../features';
import { LazyScreen } from './LazyScreen';
import { unbuiltScreens } from './unbuilt-screens';

interface ScreenContext {
  navigation: NativeStackNavigationProp<ParamListBase>;
  route: RouteProp<ParamListBase>;
}

const builtScreens = features.flatMap((feature: Feature) => feature.screens ?? []);

/** The screens of a stack: those that the features register, and a page that says so for each that is still to come. */
export function screensOf(stack: StackName): Screen[] {
  const built = builtScreens.filter((screen) => screen.stacks[stack]);
  const names = new Set(built.map(({ name }) => name));
  return [...built, ...unbuiltScreens.filter((screen) => screen.stacks[stack] && !names.has(screen.name))];
}

/** A phone keeps a header's controls off its edges. In a browser these options do, which the library has but does not declare. */
const browserMargins = {
  headerLeftContainerStyle: { marginStart: 16 },
  headerRightContainerStyle: { marginEnd: 16 },
} as NativeStackNavigationOptions;

/** What every stack gives its screens: the app's own back control, and headers that look alike on every system. */
export const stackDefaults = ({ navigation }: ScreenContext): NativeStackNavigationOptions => ({
  headerLeft: () => <HeaderBackButton navigation={navigation} />,
  headerBackVisible: false,
  headerTitleAlign: 'center',
  headerShadowVisible: false,
  ...browserMargins,
});

const optionsOf = (options: ScreenOptions | undefined) =>
  typeof options === 'function'
    ? ({ route }: ScreenContext) => options({ route, params: route.params ?? {} })
    : options;

export const Stack = createNativeStackNavigator<ParamListBase>();

/** The registrations of a stack's screens, to be placed into a navigator. */
export const registrations = (stack: StackName) =>
  screensOf(stack).map(({ name, load, stacks, initialParams }) => {
    const registration = { initialParams, name, options: optionsOf(stacks[stack]) };
    return typeof load === 'function' ? (
      <Stack.Screen {...registration} key={name}>
        {(screen) => <LazyScreen {...screen} load={load} />}
      </Stack.Screen>
    ) : (
      <Stack.Screen {...registration} component={load.default} key={name} />
    );
  });

interface StackScreensProps {
  stack: StackName;
  first: Screen['name'];
  titleStyle?: NativeStackNavigationOptions['headerTitleStyle'];
}

/** A whole stack of its own. */
export function StackScreens({ stack, first, titleStyle }: StackScreensProps) {
  return (
    <Stack.Navigator
      initialRouteName={first}
      screenOptions={(context) => ({ ...stackDefaults(context), headerTitleStyle: titleStyle })}
      UNSTABLE_router={reachingRouter as never}
    >
      {registrations(stack)}
    </Stack.Navigator>
  );
}
