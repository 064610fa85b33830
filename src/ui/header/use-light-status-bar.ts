/*
 * Switches the iOS status bar content to light when a screen gains focus and back to dark when it
 * loses focus or unmounts. The last value set is shared by all screens using the hook, so a
 * repeated request stops before the platform call.
 */
import { useEffect } from 'react';
import { setStatusBarContent } from '@/platform/status-bar';
import { system } from '@/platform/system';

interface ScreenProps {
  navigation: { addListener: (event: 'focus' | 'blur', listener: () => void) => () => void };
  route?: unknown;
}

let last: 'light' | 'dark' = 'dark';

const turn = (content: 'light' | 'dark') => () => {
  if (system !== 'ios' || last === content) return;
  last = content;
  setStatusBarContent(content);
};

const setStatusBarLight = turn('light');
const setStatusBarDark = turn('dark');

/** Light status bar content while the screen has focus, for screens with a dark top. iOS only. */
export function useLightStatusBar({ navigation }: ScreenProps) {
  useEffect(() => {
    if (system !== 'ios') return;
    const stops = [
      navigation.addListener('focus', setStatusBarLight),
      navigation.addListener('blur', setStatusBarDark),
    ];
    // Unmounting restores dark itself, so the result does not depend on a blur event.
    return () => {
      for (const stop of stops) stop();
      setStatusBarDark();
    };
  }, [navigation]);
  return { setStatusBarDark, setStatusBarLight };
}
