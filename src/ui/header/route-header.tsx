import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import type { HeaderOptions } from '@/foundation/navigation/screens';
import { HeaderBackButton } from './HeaderBackButton';
import { HeaderSaveButton, type HeaderSaveButtonProps } from './HeaderSaveButton';

interface Header extends NativeStackNavigationOptions {
  title: string;
  /** The button's text; the screen drives it by the route's parameters `save` and `disabled`. */
  button: string;
  /** Drawn in place of the text. */
  icon?: ReactNode;
}

/** A route's header with a button at its right. */
export const headerWith =
  ({ button, icon, ...options }: Header) =>
  ({ route }: Pick<HeaderSaveButtonProps, 'route'>): HeaderOptions => ({
    ...options,
    headerRight: () => <HeaderSaveButton icon={icon} route={route} text={button} />,
  });

/** The cross that closes a page in place of the arrow. */
export const closeCross: NativeStackNavigationOptions = { headerLeft: () => <HeaderBackButton type="cross" /> };

/** A page with a header of its own that comes up from the bottom. */
export const slideUp: HeaderOptions = { headerShown: false, animation: 'slide_from_bottom' };
