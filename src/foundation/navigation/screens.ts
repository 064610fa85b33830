import type { ParamListBase, RouteProp } from '@react-navigation/native';
import type { NativeStackNavigationOptions, NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import type { RouteName, Routes } from './routes';

/** The stacks that screens live in. `shared` screens open above the tabs, from anywhere in the signed-in app. */
export type StackName = 'auth' | 'shared' | 'settings' | 'home' | 'explore' | 'myGroups' | 'notification' | 'chat';

export interface OptionsContext {
  route: RouteProp<ParamListBase>;
  // biome-ignore lint/suspicious/noExplicitAny: the parameters are those of the screen's own route
  params: any;
}

/** Options that follow the route's parameters. */
export type DynamicOptions = (context: OptionsContext) => NativeStackNavigationOptions;

/** A screen's header and transition in one stack. */
export type ScreenOptions = NativeStackNavigationOptions | DynamicOptions;

/** What the screen behind a route is given. */
export interface ScreenProps<Name extends RouteName> {
  navigation: NativeStackNavigationProp<ParamListBase>;
  route: { params: Routes[Name] };
}

export interface ScreenModule {
  // biome-ignore lint/suspicious/noExplicitAny: each screen reads its own route's parameters
  default: ComponentType<any>;
}

export interface Screen<Name extends RouteName = RouteName> {
  name: Name;
  /**
   * Loads the screen's module when the route is first opened, so that the start stays fast however many screens there are.
   * Only what people see first is given as the module itself. Without one the route shows that its page is still to be built.
   */
  load?: ScreenModule | (() => Promise<ScreenModule>);
  /** The stacks that register the route, each with the header that it gives the screen. */
  stacks: { [Stack in StackName]?: ScreenOptions };
  /** What a screen starts with in a stack; the parameters that it is opened with are laid over it. */
  initialParams?: { [Stack in StackName]?: Partial<Routes[Name]> };
}
