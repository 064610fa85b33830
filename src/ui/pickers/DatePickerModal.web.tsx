import { DateField } from './DateField';
import type { DatePickerModalProps } from './date-picking';
import { WheelSheet } from './WheelSheet';

/** Picks a date, a time, or both: the browser's own field in a sheet. */
export function DatePickerModal({ isVisible, onBackdropPress, ...field }: DatePickerModalProps) {
  return (
    <WheelSheet isVisible={isVisible} onBackdropPress={onBackdropPress}>
      <DateField {...field} />
    </WheelSheet>
  );
}
