import { StatusBar } from 'react-native';
import { system } from './system';

/** Colours what the system writes into its status bar; only iOS follows it. */
export function setStatusBarContent(content: 'light' | 'dark'): void {
  if (system === 'ios') StatusBar.setBarStyle(`${content}-content`, true);
}
