import { Keyboard } from 'react-native';
import { system } from './system';

export interface KeyboardWatcher {
  onShow(height: number): void;
  onHide(): void;
}

/** Tells when the keyboard is about to cover the app or to leave it. Only iOS needs that: elsewhere the window shrinks. */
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

export const dismissKeyboard = (): void => Keyboard.dismiss();
