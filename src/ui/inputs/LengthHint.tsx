import type { ColorKey } from '@/foundation/colors';
import { TextCaption } from '@/ui/text/texts';

export interface LengthHintProps {
  minLength?: number;
  maxLength?: number;
  minTextColor?: ColorKey;
  /** Shows the minimum length, if there is one, and a character counter. */
  measured?: boolean;
}

type WithLength = LengthHintProps & { length: number };

/** Shows the minimum length, and turns green once it is reached. */
export function LengthHint({ length, minLength, minTextColor }: WithLength) {
  if (minLength === undefined) return null;
  return (
    <TextCaption color={minTextColor ?? (length >= minLength ? 'secondary9' : 'gray4')} size={1}>
      {`Minimum ${minLength} characters`}
    </TextCaption>
  );
}

export function LengthCounter({ length, maxLength }: WithLength) {
  return (
    <TextCaption size={1} testID="test-measured-length">
      {`${length}/${maxLength ?? ''}`}
    </TextCaption>
  );
}
