/*
 * Draws a button filled with a palette colour that the caller picks by key, and swaps its label
 * for moving dots while pending.
 */
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { ButtonFrame, ButtonLabel, type FamilyButtonProps } from './ButtonFrame';
import { PendingDots } from './PendingDots';

export interface MainButtonProps extends FamilyButtonProps {
  color: ColorKey;
  disabled?: boolean;
  pending?: boolean;
}

/** @unused A full-width button in a colour of choice. */
export function MainButton({ color, disabled, pending, style, ...rest }: MainButtonProps) {
  const fill = ColorSet[color];
  // `rest` still holds `text`, so the frame receives it even while the dots replace the label.
  return (
    <ButtonFrame
      {...rest}
      busy={pending}
      disabled={disabled}
      fill={fill}
      pressedFill={fill}
      style={[{ width: '100%' }, style]}
    >
      {pending ? <PendingDots color="gray9" /> : <ButtonLabel color="gray9" text={rest.text} />}
    </ButtonFrame>
  );
}
