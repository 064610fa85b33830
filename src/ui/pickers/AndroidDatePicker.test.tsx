// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { AndroidDatePicker } from './AndroidDatePicker';
import type { DatePickerModalProps } from './date-picking';

/**
 * The mock's factory is moved above ordinary constants, so the object it uses must be hoisted as
 * well.
 */
const system = vi.hoisted(() => ({ open: vi.fn() }));
vi.mock('@react-native-community/datetimepicker', () => ({ DateTimePickerAndroid: system }));
// Also drops queued answers that a test left unused, which would otherwise reach the next one.
beforeEach(() => system.open.mockReset());

/**
 * Months count from 0, so this is 1 May 2026, 12:30 local time.
 */
const VALUE = new Date(2026, 4, 1, 12, 30);

/** Answers the system's dialogs in turn; null dismisses one. */
async function pick(props: Partial<DatePickerModalProps>, ...answers: (Date | null)[]) {
  // Each answer serves one call of `open`, in order: for a date with a time, first the day and
  // then the clock.
  for (const answer of answers) {
    system.open.mockImplementationOnce(({ onValueChange, onDismiss }) =>
      answer ? onValueChange({ nativeEvent: {} }, answer) : onDismiss(),
    );
  }
  const onChange = vi.fn();
  const onBackdropPress = vi.fn();
  const common = { value: VALUE, mode: 'datetime' as const, onChange, onBackdropPress, ...props };
  await act(async () => render(<AndroidDatePicker {...common} isVisible />));
  // Holds for each outcome, chosen or dismissed: the picker must tell its parent exactly once that
  // it is done.
  expect(onBackdropPress).toHaveBeenCalledOnce();
  return onChange.mock.calls.map(([, date]) => date);
}

// In the first row the day comes from the first answer and 20:30 from the second; the first
// answer's 9:00 is ignored. With a maximum of 9:00 on 5 May, a choice of 18:00 that day gives
// 9:00. An end equal to the start, both 19:00, gives back `VALUE`.
test.each<[string, Partial<DatePickerModalProps>, (Date | null)[], Date[]]>([
  ['a day and its time', {}, [new Date(2026, 4, 5, 9), new Date(2026, 4, 5, 20, 30)], [new Date(2026, 4, 5, 20, 30)]],
  ['a day at midnight', { mode: 'date' }, [new Date(2026, 4, 5, 9)], [new Date(2026, 4, 5)]],
  ['a time on the current day', { mode: 'time' }, [new Date(2026, 4, 9, 20)], [new Date(2026, 4, 1, 20)]],
  ['nothing without a day', {}, [null], []],
  ['nothing without a time', {}, [new Date(2026, 4, 5), null], []],
  [
    'the latest time that is allowed',
    { maximumDate: new Date(2026, 4, 5, 9) },
    [new Date(2026, 4, 5), new Date(2026, 4, 5, 18)],
    [new Date(2026, 4, 5, 9)],
  ],
  [
    'the earliest time that is allowed',
    { minimumDate: new Date(2026, 4, 5, 11) },
    [new Date(2026, 4, 5), new Date(2026, 4, 5, 6)],
    [new Date(2026, 4, 5, 11)],
  ],
  [
    'the old value for an end that is not after the start',
    { datePickerType: 'end', minimumDate: new Date(2026, 4, 5, 19) },
    [new Date(2026, 4, 5), new Date(2026, 4, 5, 19)],
    [VALUE],
  ],
])('gives %s', async (_name, props, answers, dates) => {
  expect(await pick(props, ...answers)).toEqual(dates);
});

test.each([
  [undefined, 18],
  [new Date(2026, 4, 5, 9), 9],
])('for the chosen day, with %s as the limit, the clock offers %s:00', async (maximumDate, hour) => {
  // The null dismisses the clock, so the last call to `open` is the one that offered the time. The
  // day was answered with 9:00, yet without a limit the clock offers 18:00.
  await pick({ maximumDate }, new Date(2026, 4, 5, 9), null);
  expect(system.open.mock.lastCall?.[0]).toMatchObject({ mode: 'time', value: new Date(2026, 4, 5, hour) });
});
