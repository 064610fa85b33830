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

/** Light system signs over a screen with a dark head, as long as it has the focus. Only iOS follows. */
export function useLightStatusBar({ navigation }: ScreenProps) {
  useEffect(() => {
    if (system !== 'ios') return;
    const stops = [
      navigation.addListener('focus', setStatusBarLight),
      navigation.addListener('blur', setStatusBarDark),
    ];
    return () => {
      for (const stop of stops) stop();
      setStatusBarDark();
    };
  }, [navigation]);
  return { setStatusBarDark, setStatusBarLight };
}
