import type { ParamListBase, RouteProp } from '@react-navigation/native';
import type { NativeStackNavigationOptions, NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import type { RouteName, Routes, SomeParams } from './routes';

/** The stacks that screens live in. `shared` screens open above the tabs, from anywhere in the signed-in app. */
export type StackName = 'auth' | 'shared' | 'settings' | 'home' | 'explore' | 'myGroups' | 'notification' | 'chat';

/** The route parameters by which a screen drives the button in its header; `navigation.setParams` sets them. */
export interface HeaderSaveParams {
  save?: () => void;
  /** Only false enables the button. */
  disabled?: boolean;
  /** What the button has started is still running: it shows a spinner. */
  isBusy?: boolean;
}

/**
 * A header that shows needs a title, or the library would show the route's name. The empty title is for a page that has a
 * heading of its own, or sets its title itself.
 */
export type HeaderOptions = NativeStackNavigationOptions & ({ title: string } | { headerShown: false });

/** Options that follow the route's parameters. */
export type DynamicOptions<Name extends RouteName> = (context: {
  route: RouteProp<ParamListBase>;
  params: SomeParams<Name>;
}) => HeaderOptions;

/** A screen's header and transition in one stack. */
export type ScreenOptions<Name extends RouteName> = HeaderOptions | DynamicOptions<Name>;

/** What the screen behind a route is given. */
export interface ScreenProps<Name extends RouteName> {
  navigation: Omit<NativeStackNavigationProp<ParamListBase>, 'setParams'> & {
    setParams: (params: (SomeParams<Name> & HeaderSaveParams) | HeaderSaveParams) => void;
  };
  route: { key: string; params: Routes[Name] };
}

export interface ScreenModule<Props = { navigation: unknown; route: unknown }> {
  default: (props: Props) => ReactNode;
}

export type ScreenLoad<Module = ScreenModule> = Module | (() => Promise<Module>);

interface ScreenOf<Name extends RouteName> {
  name: Name;
  /**
   * Loads the screen's module when the route is first opened, so that the start stays fast however many screens there are.
   * Only what people see first is given as the module itself.
   */
  load: ScreenLoad<ScreenModule<ScreenProps<Name>>>;
  /** The stacks that register the route, each with the header that it gives the screen. */
  stacks: { [Stack in StackName]?: ScreenOptions<Name> };
  /** Default parameters per stack; those passed to `navigate` override them. */
  initialParams?: { [Stack in StackName]?: SomeParams<Name> };
}

/** An entry of a `routes.tsx`: its `name` decides which parameters its headers and its screen may read. */
export type Screen = { [Name in RouteName]: ScreenOf<Name> }[RouteName];
