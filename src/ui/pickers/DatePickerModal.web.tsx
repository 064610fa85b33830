import { DateField } from './DateField';
import { type DatePickerModalProps, SHEET_NAMES } from './date-picking';
import { WheelSheet } from './WheelSheet';

/** Picks a date, a time, or both: the browser's own field in a sheet. */
export function DatePickerModal({ isVisible, onBackdropPress, ...field }: DatePickerModalProps) {
  return (
    <WheelSheet accessibilityLabel={SHEET_NAMES[field.mode]} isVisible={isVisible} onBackdropPress={onBackdropPress}>
      <DateField {...field} />
    </WheelSheet>
  );
}
