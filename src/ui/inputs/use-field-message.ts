import { useId } from 'react';
import { system } from '@/platform/system';
import { useLiveText } from '@/ui/text/use-live-text';

/**
 * Ties a field's control to the line below it, so that a screen reader tells the error with the field.
 * `messageId` goes to the `Field`, `described` is spread over the control.
 */
export function useFieldMessage(errorMessage?: string, accessibilityHint?: string) {
  const messageId = useId();
  useLiveText(errorMessage);
  const described =
    system === 'other'
      ? { 'aria-describedby': messageId, 'aria-invalid': errorMessage ? true : undefined }
      : { accessibilityHint: errorMessage || accessibilityHint };
  return { messageId, described };
}
