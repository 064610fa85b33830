/** What the system reports with a chosen date. */
export interface DateChangeEvent {
  nativeEvent: { timestamp: number };
}

export interface DatePickerModalProps {
  isVisible: boolean;
  /** Called to hide the picker: the owner clears `isVisible`, else it won't open again. */
  onBackdropPress: () => void;
  value: Date;
  /** Called with every turn of a wheel; on Android once, when all dialogs are answered. */
  onChange: (event: DateChangeEvent, date: Date) => void;
  mode: 'date' | 'time' | 'datetime';
  /** For Android's clock; the other pickers follow the device. */
  is24Hour?: boolean;
  minimumDate?: Date;
  maximumDate?: Date;
  /** With "end", Android ignores a choice that is not after `minimumDate`. */
  datePickerType?: string;
}

/** The nearest time within the bounds. */
export function withinBounds(time: Date, bounds: Pick<DatePickerModalProps, 'minimumDate' | 'maximumDate'>): Date {
  const { minimumDate = time, maximumDate } = bounds;
  const notTooEarly = time < minimumDate ? minimumDate : time;
  return maximumDate && notTooEarly > maximumDate ? maximumDate : notTooEarly;
}

/** What screen readers call the picker's sheet. */
export const SHEET_NAMES = { date: 'Choose a date', time: 'Choose a time', datetime: 'Choose a date and time' };
