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
import NotBuiltYet from './NotBuiltYet';

interface ScreenContext {
  navigation: NativeStackNavigationProp<ParamListBase>;
  route: RouteProp<ParamListBase>;
}

const screens = features.flatMap((feature: Feature) => feature.screens ?? []);

export const screensOf = (stack: StackName): Screen[] => screens.filter((screen) => screen.stacks[stack]);

/** A phone keeps a header's controls off its edges. In a browser these options do, which the library has but does not declare. */
const browserMargins = {
  headerLeftContainerStyle: { marginStart: 16 },
  headerRightContainerStyle: { marginEnd: 16 },
} as NativeStackNavigationOptions;

/** What every stack gives its screens: the app's own back control, and headers that look alike on every system. */
export const stackDefaults = ({ navigation }: ScreenContext): NativeStackNavigationOptions => ({
  headerLeft: () => (navigation.canGoBack() ? <HeaderBackButton navigation={navigation} /> : null),
  headerBackVisible: false,
  headerTitleAlign: 'center',
  headerShadowVisible: false,
  ...browserMargins,
});

const optionsOf = (options: ScreenOptions | undefined) =>
  typeof options === 'function'
    ? ({ route }: ScreenContext) => options({ route, params: route.params ?? {} })
    : options;

const notBuiltYet = { default: NotBuiltYet };

export const Stack = createNativeStackNavigator<ParamListBase>();

/** The registrations of a stack's screens, to be placed into a navigator. */
export const registrations = (stack: StackName) =>
  screensOf(stack).map(({ name, load = notBuiltYet, stacks, initialParams }) => {
    const registration = { initialParams: initialParams?.[stack], name, options: optionsOf(stacks[stack]) };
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
