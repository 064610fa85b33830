import type { View } from 'react-native';

// Where the keyboard's focus stands. Phones move it by themselves.

/** Gives the focus to the first control in the view. */
export function focusFirstIn(_view: View | null): void {}

/** Gives the focus to a screen that has come to the front, until the answer is called. */
export const giveFocusToScreen =
  (_screen: View | null): (() => void) =>
  () => {};

/** Hands the focus to the screen in front when nothing holds it any more, as after a modal has gone. */
export function recoverFocus(): void {}
