/*
 * Chooses the picker by platform. Android gets all props passed on to a component that shows
 * dialogs and closes by itself. Otherwise a wheel stands in a sheet named after the mode; its
 * changes go straight to `onChange`, and `onBackdropPress` is left to the sheet, so choosing a
 * value does not close it.
 */
import DateTimePicker from '@react-native-community/datetimepicker';
import { View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { system } from '@/platform/system';
import { AndroidDatePicker } from './AndroidDatePicker';
import { type DatePickerModalProps, SHEET_NAMES } from './date-picking';
import { WheelSheet } from './WheelSheet';

/** Picks a date, a time, or both: on iOS a wheel in a sheet, on Android the system's dialogs. */
export function DatePickerModal(props: DatePickerModalProps) {
  // No sheet may be drawn here, since the system's dialogs bring their own window.
  if (system === 'android') return <AndroidDatePicker {...props} />;
  const { isVisible, onBackdropPress, value, onChange, mode, minimumDate, maximumDate } = props;
  return (
    <WheelSheet accessibilityLabel={SHEET_NAMES[mode]} isVisible={isVisible} onBackdropPress={onBackdropPress}>
      <View style={{ alignItems: 'center', paddingHorizontal: SectionMargin }}>
        <DateTimePicker
          display="spinner"
          maximumDate={maximumDate}
          minimumDate={minimumDate}
          mode={mode}
          onValueChange={onChange}
          testID="test-ios-picker"
          themeVariant="light"
          value={value}
        />
      </View>
    </WheelSheet>
  );
}
