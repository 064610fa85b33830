import { AccessibilityInfo } from 'react-native';
import { system } from '@/platform/system';

/**
 * Has VoiceOver say a text at once. Its priority keeps what happens next, such as a closing sheet or the next typed letter,
 * from cutting it off. Android and browsers say by themselves what changes in an `aria-live` view; iOS has none.
 */
export function announce(text: string): void {
  if (system === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(text, { priority: 'high' });
}
