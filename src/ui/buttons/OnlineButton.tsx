/*
 * Joins the caller's flags with the network state into one disabled state, then picks the fill and
 * the content to match. The colours come from the `look` of the wrapping button.
 */
import { ActivityIndicator } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { ButtonFrame, ButtonLabel, type FamilyButtonProps } from './ButtonFrame';
import { useOffline } from './network';

export interface OnlineButtonProps extends FamilyButtonProps {
  disabled?: boolean;
  pending?: boolean;
  isShadow?: boolean;
}

interface Look {
  fill: ColorKey;
  disabledFill: ColorKey;
  /**
   * A colour value, passed on as it is, unlike the two fills, which are keys into `ColorSet`.
   */
  pressedFill: string;
  shadow: 'primary' | 'gray';
}

/** What the buttons that are disabled offline have in common. */
export function OnlineButton({ look, disabled, pending, isShadow, ...rest }: OnlineButtonProps & { look: Look }) {
  const offline = useOffline();
  // Unknown reachability counts as offline, so the button stays off until the state is exactly
  // `true`. Pending counts too, and so takes `disabledFill`.
  const off = disabled || pending || offline;
  return (
    <ButtonFrame
      {...rest}
      busy={pending}
      disabled={off}
      fill={ColorSet[off ? look.disabledFill : look.fill]}
      pressedFill={look.pressedFill}
      shadow={isShadow && look.shadow}
    >
      {pending ? (
        <ActivityIndicator aria-hidden color={ColorSet.white} testID="test-button-activity-indicator" />
      ) : (
        <ButtonLabel color="gray9" text={rest.text} />
      )}
    </ButtonFrame>
  );
}
