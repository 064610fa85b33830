import { AccessibilityInfo } from 'react-native';

/** Has the screen reader say a text that nothing on the screen says, as soon as it has ended what it is saying. */
export function sayAloud(text: string): void {
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true, priority: 'high' });
}
