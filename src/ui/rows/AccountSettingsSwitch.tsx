/*
 * Sets a label with an optional icon beside a switch in one row. The row keeps no state: the
 * caller passes `isOn` and changes it through `onPress`.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { IconLabel } from './IconLabel';
import { RowFrame } from './RowFrame';
import type { RowIconInfo } from './RowIcon';
import { Switch, type SwitchProps } from './Switch';

export interface AccountSettingsSwitchProps extends Pick<SwitchProps, 'isOn' | 'onPress' | 'disabled'> {
  /**
   * Both the visible label and the switch's accessibility label, so without it the switch has no
   * name for screen readers.
   */
  value?: string;
  icon?: RowIconInfo;
  style?: StyleProp<ViewStyle>;
}

/** Links a way of signing in to the account. */
export function AccountSettingsSwitch({ value, icon, style, ...rest }: AccountSettingsSwitchProps) {
  return (
    <RowFrame style={{ marginHorizontal: SectionMargin - GutterWidth / 2, borderBottomColor: ColorSet.gray7 }}>
      <IconLabel icon={icon} style={style} value={value} />
      <Switch {...rest} accessibilityLabel={value} />
    </RowFrame>
  );
}
