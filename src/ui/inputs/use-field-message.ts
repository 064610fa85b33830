import { useEffect, useId } from 'react';
import { AccessibilityInfo } from 'react-native';
import { system } from '@/platform/system';

/**
 * Ties a field's control to the line below it, so that a screen reader tells the error with the field.
 * `messageId` goes to the `Field`, `described` is spread over the control.
 */
export function useFieldMessage(errorMessage?: string, accessibilityHint?: string) {
  const messageId = useId();

  // Android and browsers announce the error through a live region; iOS has none.
  useEffect(() => {
    if (errorMessage && system === 'ios') AccessibilityInfo.announceForAccessibility(errorMessage);
  }, [errorMessage]);

  const described =
    system === 'other'
      ? { 'aria-describedby': messageId, 'aria-invalid': errorMessage ? true : undefined }
      : { accessibilityHint: errorMessage || accessibilityHint };
  return { messageId, described };
}
