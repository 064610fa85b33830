/*
 * Draws the primary coloured button, with dots in place of the label while pending. It takes no
 * network state from the store, so going offline does not disable it.
 */
import { ColorSet } from '@/foundation/colors';
import { ButtonFrame, ButtonLabel, type FamilyButtonProps } from './ButtonFrame';
import { PendingDots } from './PendingDots';

export interface PrimaryButtonProps extends FamilyButtonProps {
  disabled?: boolean;
  pending?: boolean;
  /** Disables the button, like `disabled`. */
  checkNetwork?: boolean;
  isShadow?: boolean;
}

/** The red main button. It works offline too. */
export function PrimaryButton(props: PrimaryButtonProps) {
  const { disabled, pending, checkNetwork, isShadow, testID = 'test-primary-button-wrapper', ...rest } = props;
  // Pending is kept out of `off` because it blocks presses without dimming. With `disabled` and
  // `pending` both set, the fill is still primary8; with `disabled` alone it is primary9.
  const off = disabled || checkNetwork;
  return (
    <ButtonFrame
      {...rest}
      busy={pending}
      disabled={off || pending}
      fill={off && !pending ? ColorSet.primary9 : ColorSet.primary8}
      pressedFill={ColorSet.primary7}
      shadow={isShadow && 'primary'}
      testID={testID}
    >
      {pending ? <PendingDots color="white" /> : <ButtonLabel color="gray9" text={rest.text} />}
    </ButtonFrame>
  );
}
