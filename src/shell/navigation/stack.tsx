import type { ParamListBase, RouteProp } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
  type NativeStackNavigationProp,
} from '@react-navigation/native-stack';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { reachingRouter } from '@/foundation/navigation/router';
import type { Screen, ScreenLoad, StackName } from '@/foundation/navigation/screens';
import type { Feature } from '@/foundation/store/feature';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import NotBuiltYet from '@/ui/page/NotBuiltYet';
import { features } from '../features';
import { LazyScreen } from './LazyScreen';

interface ScreenContext {
  navigation: NativeStackNavigationProp<ParamListBase>;
  route: RouteProp<ParamListBase>;
}

const screens = features.flatMap((feature: Feature) => feature.screens ?? []);

export const screensOf = (stack: StackName): Screen[] => screens.filter((screen) => screen.stacks[stack]);

/**
 * A phone keeps a header's controls off its edges and off its title. In a browser these options do, which the library has but
 * does not declare.
 */
const browserHeader = {
  headerLeftContainerStyle: { marginStart: 16, minWidth: 32 },
  headerTitleContainerStyle: { flexShrink: 1, marginHorizontal: 4 },
  headerRightContainerStyle: { marginEnd: 16, minWidth: 'max-content' },
} as NativeStackNavigationOptions;

/** What every stack gives its screens: the app's own back control, and headers that look alike on every system. */
export const stackDefaults = ({ navigation }: ScreenContext): NativeStackNavigationOptions => ({
  headerLeft: () => (navigation.canGoBack() ? <HeaderBackButton navigation={navigation} /> : null),
  headerBackVisible: false,
  headerTitleAlign: 'center',
  headerShadowVisible: false,
  ...browserHeader,
});

const optionsOf = ({ load, stacks }: Screen, stack: StackName) => {
  const options = stacks[stack];
  return ({ route }: ScreenContext) => {
    const given = typeof options === 'function' ? options({ route, params: route.params ?? {} }) : options;
    if (load) return { ...given };
    // A page that is still to come neither draws a header nor leaves by itself: the stack's way back serves it.
    const { headerLeft, ...header } = given ?? {};
    return { ...header, headerShown: true };
  };
};

const notBuiltYet = { default: NotBuiltYet };

/** Marks each screen with its route, for those who drive the app from outside. */
const marked = ({ route, children }: Pick<ScreenContext, 'route'> & { children: ReactElement }) => (
  <View style={styles.screen} testID={`screen-${route.name}`}>
    {children}
  </View>
);

export const Stack = createNativeStackNavigator<ParamListBase>();

/** The registrations of a stack's screens, to be placed into a navigator. */
export const registrations = (stack: StackName) =>
  screensOf(stack).map((screen) => {
    const { name, initialParams } = screen;
    // The navigator knows no route's parameters: `Screen` has matched each screen with its own.
    const load = (screen.load ?? notBuiltYet) as ScreenLoad;
    const registration = {
      initialParams: initialParams?.[stack],
      layout: marked,
      name,
      options: optionsOf(screen, stack),
    };
    return typeof load === 'function' ? (
      <Stack.Screen {...registration} key={name}>
        {(context) => <LazyScreen {...context} load={load} />}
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

const styles = StyleSheet.create({ screen: { flex: 1 } });
