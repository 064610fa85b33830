import type { ReactNode } from 'react';
import { Wheel, type WheelValue } from './Wheel';
import { WheelSheet } from './WheelSheet';

export interface ScrollPickerModalProps<Value extends WheelValue> {
  isVisible: boolean;
  /** Called to hide, by "Done" and the backdrop. */
  onBackdropPress: () => void;
  selectedValue?: Value;
  /** Called on every change. The parent keeps the value and passes it back. */
  onValueChange: (value: Value) => void;
  /** What screen readers call the sheet. */
  accessibilityLabel?: string;
  /** `WheelItem`s. */
  children?: ReactNode;
}

/** One value from a list, on a wheel. */
export function ScrollPickerModal<Value extends WheelValue>(props: ScrollPickerModalProps<Value>) {
  const { isVisible, onBackdropPress, accessibilityLabel = 'Choose a value', ...wheel } = props;
  return (
    <WheelSheet accessibilityLabel={accessibilityLabel} isVisible={isVisible} onBackdropPress={onBackdropPress}>
      <Wheel {...wheel} />
    </WheelSheet>
  );
}
