import { Switch as SystemSwitch } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { system } from '@/platform/system';

export interface SwitchProps {
  isOn?: boolean | null;
  /** Gets the new value. The switch shows `isOn` until the owner changes it. */
  onPress?: (isOn: boolean) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
}

/** In a browser the thumb of a switched-on switch has a colour property of its own, and nothing shows a disabled one. */
const browserLook = (disabled?: boolean) =>
  system === 'other' ? { activeThumbColor: ColorSet.white, style: { opacity: disabled ? 0.5 : 1 } } : {};

export function Switch({ isOn, onPress, disabled, accessibilityLabel }: SwitchProps) {
  return (
    <SystemSwitch
      {...browserLook(disabled)}
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      ios_backgroundColor={ColorSet.gray7}
      onValueChange={onPress}
      thumbColor={ColorSet.white}
      trackColor={{ false: ColorSet.gray7, true: ColorSet.primary8 }}
      value={!!isOn}
    />
  );
}
