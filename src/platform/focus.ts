import type { View } from 'react-native';

// Keyboard focus management. These do nothing on phones, where the system moves the focus.

/** Gives the focus to the first control in the view. */
export function focusFirstIn(_view: View | null): void {}

/** Focuses a screen that has come to the front. Call the returned function when it leaves. */
export const giveFocusToScreen =
  (_screen: View | null): (() => void) =>
  () => {};

/** Hands the focus to the screen in front when nothing holds it any more, as after a modal has gone. */
export function recoverFocus(): void {}

/** Keeps keys and screen readers from what lies below a cover. Call the returned function when it goes: the focus comes back. */
export const coverBelow =
  (_cover: View | null): (() => void) =>
  () => {};
