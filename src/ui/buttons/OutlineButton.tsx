/*
 * Draws a white bordered button with an optional icon, whose label gives way to dots while
 * pending. It stays enabled offline, where a press brings up the network alert instead of the
 * caller's callback.
 */
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { ButtonFrame, type FamilyButtonProps } from './ButtonFrame';
import { type ButtonIcon, IconAndLabel } from './IconAndLabel';
import { useOnlinePress } from './network';
import { PendingDots } from './PendingDots';

export interface OutlineButtonProps extends FamilyButtonProps {
  disabled?: boolean;
  pending?: boolean;
  /** Colours the label and the border. */
  outLineColor?: ColorKey;
  icon?: ButtonIcon;
  fullWidth?: boolean;
}

export function OutlineButton(props: OutlineButtonProps) {
  const { disabled, pending, outLineColor, icon, fullWidth, onPress, style, ...rest } = props;
  // Offline must not be added to `disabled` below, or the press could no longer reach this alert.
  const press = useOnlinePress(onPress);
  // Without `outLineColor` the label falls back to gray4 but the border to gray3, so the two
  // defaults differ.
  const labelColor = outLineColor ?? 'gray4';
  const border = { borderWidth: 1, borderColor: ColorSet[outLineColor ?? 'gray3'] };
  return (
    <ButtonFrame
      testID="test-outline-button-wrapper"
      {...rest}
      busy={pending}
      disabled={disabled || pending}
      fill={ColorSet.white}
      onPress={press}
      pressedFill={ColorSet.white}
      pressedStyle={{ borderColor: ColorSet.gray7 }}
      style={[border, fullWidth && { width: '100%' }, style]}
    >
      {pending ? <PendingDots color={labelColor} /> : <IconAndLabel color={labelColor} icon={icon} text={rest.text} />}
    </ButtonFrame>
  );
}
