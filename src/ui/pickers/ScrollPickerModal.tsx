import type { ReactNode } from 'react';
import { Wheel, type WheelValue } from './Wheel';
import { WheelSheet } from './WheelSheet';

export interface ScrollPickerModalProps<Value extends WheelValue> {
  isVisible: boolean;
  /** Called to hide, by "Done" and the backdrop. */
  onBackdropPress: () => void;
  selectedValue?: Value;
  /** Called on every turn. The owner keeps the value and passes it back. */
  onValueChange: (value: Value) => void;
  /** `WheelItem`s. */
  children?: ReactNode;
}

/** One value from a list, on a wheel. */
export function ScrollPickerModal<Value extends WheelValue>(props: ScrollPickerModalProps<Value>) {
  const { isVisible, onBackdropPress, ...wheel } = props;
  return (
    <WheelSheet isVisible={isVisible} onBackdropPress={onBackdropPress}>
      <Wheel {...wheel} />
    </WheelSheet>
  );
}
