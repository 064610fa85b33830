/*
 * Runs the Android dialogs as a chain of promises. When `isVisible` turns true, the effect starts
 * `choose`, which awaits one dialog per part that `mode` needs and passes its `Answer` to
 * `finish`. `finish` reports a choice and then closes in either case. Both are effect events, so
 * they read the current props although the effect depends on `isVisible` alone.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect, useEffectEvent } from 'react';
import { type DateChangeEvent, type DatePickerModalProps, withinBounds } from './date-picking';

/**
 * Null when a dialog was dismissed or failed; both end the chain without a change.
 */
type Answer = { event: DateChangeEvent; date: Date } | null;

/** The hour that the clock offers for a day that was just chosen. */
const EVENING = 18;

/** Opens the system's dialogs, one after the other, when `isVisible` turns true; draws nothing itself. */
export function AndroidDatePicker(props: DatePickerModalProps) {
  const { isVisible, onBackdropPress, value, onChange, mode, datePickerType } = props;
  const { is24Hour, minimumDate, maximumDate } = props;

  const ask = (what: 'date' | 'time', start: Date) =>
    new Promise<Answer>((resolve) =>
      DateTimePickerAndroid.open({
        mode: what,
        value: start,
        is24Hour,
        minimumDate,
        maximumDate,
        testID: what === 'date' ? 'test-android-date' : 'test-android-clock',
        onValueChange: (event, date) => resolve({ event, date }),
        onDismiss: () => resolve(null),
        onError: () => resolve(null),
      }),
    );

  const choose = useEffectEvent(async (): Promise<Answer> => {
    // A copy, because the steps below change it in place and `value` belongs to the caller.
    const working = new Date(value);
    if (mode !== 'time') {
      const day = await ask('date', working);
      if (!day) return null;
      working.setTime(day.date.getTime());
      // A plain date becomes local midnight; with a time still to come, the clock starts at 18:00.
      working.setHours(mode === 'date' ? 0 : EVENING, 0, 0, 0);
      if (mode === 'date') return { event: day.event, date: working };
    }
    // The system's clock knows no bounds.
    const time = await ask('time', withinBounds(working, props));
    if (!time) return null;
    working.setHours(time.date.getHours(), time.date.getMinutes());
    // An end must lie after the minimum: with a minimum of 18:00, choosing 18:00 or 17:30 gives
    // back the old `value`.
    const endsTooEarly = datePickerType === 'end' && minimumDate && working <= minimumDate;
    return { event: time.event, date: endsTooEarly ? value : withinBounds(working, props) };
  });
  const finish = useEffectEvent((answer: Answer) => {
    if (answer) onChange(answer.event, answer.date);
    // Also runs after a cancel, so that the caller can set `isVisible` to false and a later true
    // opens the dialogs again.
    onBackdropPress();
  });

  useEffect(() => {
    if (isVisible) void choose().then(finish);
  }, [isVisible]);

  return null;
}
