/*
 * Shows a time in a row, which opens a date and time picker when pressed. The picked time is cut
 * to the whole minute before it reaches `onChange`, so 18:00:42 becomes 18:00:00. Closing the
 * picker undoes nothing, since the parent already has the value.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { DatePickerModal } from '@/ui/pickers/DatePickerModal';
import { timeText } from '../rules/times';

interface TimeFieldProps {
  title: string;
  value: Date;
  /** Called with every turn of the picker's wheel. */
  onChange: (time: Date) => void;
  /**
   * Called before the picker shows, so that the parent can note its values ahead of the first
   * `onChange`.
   */
  onOpen?: () => void;
  earliest: Date;
  /**
   * If this is before `earliest`, it also becomes the minimum.
   */
  latest?: Date;
  datePickerType: 'start' | 'end' | 'rsvp' | 'default';
  errorMessage?: string;
}

export function TimeField(props: TimeFieldProps) {
  const { title, value, onChange, earliest, latest, datePickerType, errorMessage } = props;
  const [isOpen, setOpen] = useState(false);
  const open = () => {
    props.onOpen?.();
    setOpen(true);
  };
  return (
    <>
      <CustomPicker {...{ title, errorMessage }} onPress={open} type="static" value={timeText(value)} />
      <DatePickerModal
        datePickerType={datePickerType}
        is24Hour
        isVisible={isOpen}
        maximumDate={latest}
        // The native pickers don't accept a minimum that is after the maximum.
        minimumDate={latest && latest < earliest ? latest : earliest}
        mode="datetime"
        onBackdropPress={() => setOpen(false)}
        onChange={(_, picked) => onChange(dayjs(picked).startOf('minute').toDate())}
        value={value}
      />
    </>
  );
}
