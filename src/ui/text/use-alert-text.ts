import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { sayAloud } from '@/platform/say-aloud';
import { system } from '@/platform/system';

/**
 * Has phones say a text as it appears, unless its screen lies under another one. For browsers, the view around the text has the
 * role "alert", which phones ignore.
 */
export function useAlertText(text = ''): void {
  const navigation = useContext(NavigationContext);
  const say = useEffectEvent(() => {
    if (text && system !== 'other' && navigation?.isFocused() !== false) sayAloud(text);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text is said too
  useEffect(() => say(), [text]);
}
