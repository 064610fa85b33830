// @vitest-environment happy-dom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { DatePickerModal } from './DatePickerModal';

test('reports typed birth dates within the limits only, with the time of the current value', () => {
  const onChange = vi.fn();
  render(
    <DatePickerModal
      isVisible
      maximumDate={new Date(2026, 4, 5, 12)}
      minimumDate={new Date(1900, 0, 1)}
      mode="date"
      onBackdropPress={vi.fn()}
      onChange={onChange}
      value={new Date(2000, 0, 1, 18)}
    />,
  );
  // Fires one change with the whole text, as the browser does for each state of the field.
  const type = (value: string) => fireEvent.change(screen.getByTestId('test-ios-picker'), { target: { value } });
  // The first four are dropped: a half-typed year, the day before the minimum, the day after the
  // maximum, and an emptied field. Only the last two reach `onChange`.
  for (const text of ['0019-05-17', '1899-12-31', '2026-05-06', '', '1990-05-17', '2026-05-05']) type(text);
  // Compares the second argument, the date. 18:00 comes from `value`, as the field asks for a day
  // only.
  expect(onChange.mock.calls.map(([, date]) => date)).toEqual([
    new Date(1990, 4, 17, 18),
    // Today, but not later than the limit.
    new Date(2026, 4, 5, 12),
  ]);
});
