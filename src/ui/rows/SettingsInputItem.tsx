/*
 * Joins an `IconLabel` and a `Switch` in a `RowFrame`. The value is both the visible text and the
 * switch's spoken label, and the on or off state stays with the owner.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { IconLabel } from './IconLabel';
import { RowFrame, type RowFrameProps } from './RowFrame';
import type { RowIconInfo } from './RowIcon';
import { Switch, type SwitchProps } from './Switch';

export interface SettingsInputItemProps
  extends Omit<RowFrameProps, 'onPress' | 'accessibilityHint'>,
    Pick<SwitchProps, 'isOn' | 'onPress' | 'disabled'> {
  value?: string;
  subtext?: string;
  icon?: RowIconInfo;
  style?: StyleProp<ViewStyle>;
}

/** A setting that is switched on and off. */
export function SettingsInputItem(props: SettingsInputItemProps) {
  // `onPress` is taken out before the rest goes to the frame, so the switch alone reacts and the
  // row stays a plain box.
  const { value, subtext, icon, style, isOn, onPress, disabled, ...frame } = props;
  return (
    <RowFrame {...frame}>
      <IconLabel icon={icon} style={style} subtext={subtext} value={value} />
      <Switch accessibilityLabel={value} disabled={disabled} isOn={isOn} onPress={onPress} />
    </RowFrame>
  );
}
