// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { EClientAgeGroups, EDistance, EEventAgeGroup } from '@/foundation/enums';
import { openAppAs, press, show } from '@/shell/testing/open-app';
import { CustomFilterSelector } from './CustomFilterSelector';
import { DEFAULT_FILTER } from './explore-filter';

// `draw` renders the same page open or closed, as a parent would by changing `isVisible`.
test('the page opens with the filter in force, and only "Apply" changes it, in the sections on show', async () => {
  const answers = { getFilter: vi.fn(), close: vi.fn() };
  // `coachAge` has no section in `types`, so it has to come through both "Apply" and "Reset"
  // unchanged.
  const applied = { ...DEFAULT_FILTER, distance: EDistance.Five, coachAge: EClientAgeGroups.OverTwentyThree };
  const draw = (isVisible: boolean) =>
    show(
      <CustomFilterSelector {...answers} applied={applied} isVisible={isVisible} types={['distance', 'eventAge']} />,
    );
  await openAppAs('player');
  await draw(true);
  await press('10 miles');
  // Closes the page without "Apply", which leaves "10 miles" as a mere draft.
  await draw(false);
  expect(answers.getFilter).not.toHaveBeenCalled();

  await draw(true);
  await press('Youth');
  await press('Apply');
  // The distance is five miles again, so the draft was dropped on reopening.
  expect(answers.getFilter).toHaveBeenCalledExactlyOnceWith({ ...applied, eventAgeGroup: EEventAgeGroup.Youth });

  // `close` is a mock, so the page is still open here and keeps its draft.
  await press('Reset');
  await press('Apply');
  expect(answers.getFilter).toHaveBeenLastCalledWith({ ...DEFAULT_FILTER, coachAge: applied.coachAge });
  // Once for each "Apply"; "Reset" does not close the page.
  expect(answers.close).toHaveBeenCalledTimes(2);
});
