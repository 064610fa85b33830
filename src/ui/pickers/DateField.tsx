/*
 * Turns the text of a browser input into a `Date` and reports it in the shape of the native
 * picker's event. `FIELDS` gives the input type, the text format and the precision for each mode.
 * `change` completes the text with the missing part of `value`, checks it against the bounds, and
 * then either shows a message or calls `onChange`. The input is uncontrolled, so a text that is
 * refused stays there for the user to finish.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { TextCaption } from '@/ui/text/texts';
import { type DatePickerModalProps, withinBounds } from './date-picking';
import { fieldLook } from './field-look';

/**
 * `format` is what the input reads and writes, `unit` how finely the bounds are compared, and
 * `words` how a bound is shown to the user.
 */
const FIELDS = {
  date: { type: 'date', format: 'YYYY-MM-DD', unit: 'day', words: 'MMMM D, YYYY' },
  time: { type: 'time', format: 'HH:mm', unit: 'minute', words: 'h:mm A' },
  datetime: { type: 'datetime-local', format: 'YYYY-MM-DDTHH:mm', unit: 'minute', words: 'MMMM D, YYYY, h:mm A' },
} as const;

/** Keeps the year to four digits. */
const LAST_DAY = new Date(9999, 11, 31);

type DateFieldProps = Pick<DatePickerModalProps, 'value' | 'onChange' | 'mode' | 'minimumDate' | 'maximumDate'>;

/** The browser's own date field. Only dates within the bounds are reported; a half-typed year is none yet. */
export function DateField({ value, onChange, mode, minimumDate, maximumDate }: DateFieldProps) {
  const { type, format, unit, words } = FIELDS[mode];
  const [bound, setBound] = useState('');
  // Gives undefined for a missing date, which leaves the attribute off the input.
  const write = (date: Date | undefined) => date && dayjs(date).format(format);

  const change = (text: string) => {
    // The part that the field does not ask for stays that of `value`.
    const day = mode === 'time' ? dayjs(value).format('YYYY-MM-DD') : text.slice(0, 10);
    // For both parts, '2026-05-05T18:30' gives '2026-05-05' and '18:30'.
    const time = mode === 'date' ? dayjs(value).format('HH:mm') : text.slice(-5);
    const date = dayjs(`${day}T${time}`);
    // Typing the 19 of 1990 yields '0019-05-17' for a moment, which is a valid date; the leading
    // zero gives it away. A message on show stays until a complete date arrives.
    if (!text || day.startsWith('0') || !date.isValid()) return;
    // Compared by day or by minute, not exactly, so the day of the bound itself is accepted even
    // if the time kept from `value` lies outside.
    if (minimumDate && date.isBefore(minimumDate, unit)) {
      return setBound(`Choose ${dayjs(minimumDate).format(words)} or later.`);
    }
    if (maximumDate && date.isAfter(maximumDate, unit)) {
      return setBound(`Choose ${dayjs(maximumDate).format(words)} or earlier.`);
    }
    setBound('');
    // Corrects what that comparison let through: with a maximum of 5 May 12:00 and a kept time of
    // 18:00, choosing 5 May gives 12:00.
    const chosen = withinBounds(date.toDate(), { minimumDate, maximumDate });
    onChange({ nativeEvent: { timestamp: chosen.getTime() } }, chosen);
  };

  return (
    <View style={{ gap: 8, paddingTop: 24, paddingHorizontal: SectionMargin }}>
      <input
        aria-label={mode === 'time' ? 'Time' : 'Date'}
        data-testid="test-ios-picker"
        defaultValue={write(value)}
        max={mode === 'time' ? undefined : write(maximumDate ?? LAST_DAY)}
        min={mode === 'time' ? undefined : write(minimumDate)}
        onChange={({ target }) => change(target.value)}
        style={look}
        type={type}
      />
      {bound ? <TextCaption color="primary8">{bound}</TextCaption> : null}
    </View>
  );
}

const look = {
  boxSizing: 'border-box',
  width: '100%',
  height: 48,
  padding: '0 12px',
  border: `1px solid ${ColorSet.gray7}`,
  borderRadius: 4,
  ...fieldLook,
} as const;
