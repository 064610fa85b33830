// @vitest-environment happy-dom
import { screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { openAppAs, press, seesNo, show } from '@/shell/testing/open-app';
import { CustomFilterSelector } from './CustomFilterSelector';
import { DEFAULT_FILTER } from './explore-filter';

test('choices outlast closing, and only "Apply" hands them over', async () => {
  const answers = { getFilter: vi.fn(), close: vi.fn() };
  // Only `isVisible` differs between the drawings, so a choice that is still there after reopening
  // must have been kept by the selector itself.
  const draw = (isVisible: boolean) =>
    show(<CustomFilterSelector {...answers} isVisible={isVisible} types={['distance', 'eventAge']} />);
  await openAppAs('player');
  await draw(true);
  await press('Youth');
  await press(screen.getByTestId('test-ripple'));
  await draw(false);
  await seesNo('Filter');
  expect(answers.getFilter).not.toHaveBeenCalled();

  await draw(true);
  await press('10 miles');
  await press('Apply');
  // "Youth" was chosen before the closing and the distance after it. Finding both in the one call
  // shows that the first choice has lasted.
  expect(answers.getFilter).toHaveBeenCalledExactlyOnceWith({
    ...DEFAULT_FILTER,
    eventAgeGroup: 'Youth',
    distance: 10,
  });

  await press('Reset');
  expect(answers.close).toHaveBeenCalledTimes(2);
  await press('Apply');
  // The last call must equal the defaults, so "Reset" has undone both the age group and the 10
  // miles.
  expect(answers.getFilter).toHaveBeenLastCalledWith(DEFAULT_FILTER);
});
