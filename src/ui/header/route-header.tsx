import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { HeaderBackButton } from './HeaderBackButton';
import { HeaderSaveButton, type HeaderSaveButtonProps } from './HeaderSaveButton';

interface Header extends NativeStackNavigationOptions {
  /** Its text; the screen drives it by the route's parameters `save` and `disabled`. */
  button: string;
  /** Drawn in place of the text. */
  icon?: ReactNode;
}

/** A route's header with a button at its right. Without a title it shows the route's name. */
export const headerWith =
  ({ button, icon, ...options }: Header) =>
  ({ route }: Pick<HeaderSaveButtonProps, 'route'>): NativeStackNavigationOptions => ({
    ...options,
    headerRight: () => <HeaderSaveButton icon={icon} route={route} text={button} />,
  });

/** The cross that closes a page in place of the arrow. */
export const closeCross: NativeStackNavigationOptions = { headerLeft: () => <HeaderBackButton type="cross" /> };

/** A page with a header of its own that comes up from the bottom. */
export const slideUp: NativeStackNavigationOptions = { headerShown: false, animation: 'slide_from_bottom' };
