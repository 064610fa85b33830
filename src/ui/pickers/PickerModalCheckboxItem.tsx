/*
 * A stateless row that pairs a radio mark with a label. `PickerRow` runs `onPress` first and then
 * hides the picker, so the parent has to store the choice and pass it back as `checked` for the
 * mark to move.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { RadioButton } from '@/ui/marks/RadioButton';
import { TextBody } from '@/ui/text/texts';
import { PickerRow } from './PickerRow';

export interface PickerModalCheckboxItemProps {
  label: string;
  checked: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** One of several choices, marked while it holds. Choosing hides the picker. */
export function PickerModalCheckboxItem({ label, checked, onPress, style }: PickerModalCheckboxItemProps) {
  return (
    <PickerRow accessibilityRole="radio" aria-checked={checked} onPress={onPress} style={style}>
      <RadioButton checked={checked} />
      <TextBody style={{ flex: 1, marginLeft: 7 }}>{label}</TextBody>
    </PickerRow>
  );
}
