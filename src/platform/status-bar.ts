import { StatusBar } from 'react-native';
import { system } from './system';

/** Sets the colour of the status bar's text and icons, on iOS only. */
export function setStatusBarContent(content: 'light' | 'dark'): void {
  if (system === 'ios') StatusBar.setBarStyle(`${content}-content`, true);
}
