/*
 * Thin typed layer over the native picker: the parent holds the value, and a turn of the wheel
 * only reports the new one through `onValueChange`.
 */
import { Picker } from '@react-native-picker/picker';
import type { ReactNode } from 'react';

export type WheelValue = string | number;

export interface WheelProps<Value extends WheelValue> {
  selectedValue?: Value;
  onValueChange: (value: Value) => void;
  /** `WheelItem`s. */
  children?: ReactNode;
}

/** The system's wheel. */
export const Wheel = <Value extends WheelValue>(props: WheelProps<Value>) => <Picker<Value> {...props} />;

export const WheelItem = Picker.Item;
