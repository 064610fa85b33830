import { Keyboard } from 'react-native';
import { system } from './system';

export interface KeyboardWatcher {
  onShow(height: number): void;
  onHide(): void;
}

/** Reports that the keyboard is about to show or hide. iOS only; see `watchAndroidKeyboard` for Android. */
export function watchKeyboard({ onShow, onHide }: KeyboardWatcher): () => void {
  if (system !== 'ios') return () => {};
  const listeners = [
    Keyboard.addListener('keyboardWillShow', ({ endCoordinates }) => onShow(endCoordinates.height)),
    Keyboard.addListener('keyboardWillHide', onHide),
  ];
  return () => {
    for (const listener of listeners) listener.remove();
  };
}

/** How far Android's keyboard reaches above the navigation bar; 0 while it is hidden, and on the other systems. */
export const androidKeyboardHeight = (): number => (system === 'android' ? (Keyboard.metrics()?.height ?? 0) : 0);

export function watchAndroidKeyboard(onHeight: (height: number) => void): () => void {
  if (system !== 'android') return () => {};
  const listeners = [
    Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => onHeight(endCoordinates.height)),
    Keyboard.addListener('keyboardDidHide', () => onHeight(0)),
  ];
  return () => {
    for (const listener of listeners) listener.remove();
  };
}

export const dismissKeyboard = (): void => Keyboard.dismiss();
