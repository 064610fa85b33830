import { useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';
import { system } from '@/platform/system';

/**
 * Has VoiceOver say a text when it changes. Android and browsers do so on their own for what stands in an `aria-live`
 * view; iOS has none.
 */
export function useLiveText(text = ''): void {
  const said = useRef(text);
  useEffect(() => {
    if (text && text !== said.current && system === 'ios') AccessibilityInfo.announceForAccessibility(text);
    said.current = text;
  }, [text]);
}
