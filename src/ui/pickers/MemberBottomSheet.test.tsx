// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { allHeard } from '@/foundation/testing/under-way';
import { openAppAs, press, show } from '@/shell/testing/open-app';
import { MemberBottomSheet } from './MemberBottomSheet';

/**
 * The IDs differ from the positions 0 and 1, so a mix-up of the two would show.
 */
const [ANA, MIA] = [
  { id: 7, fullName: 'Ana Ruiz' },
  { id: 9, fullName: 'Mia Ruiz' },
];

test('a member is chosen only by "Done", and only once one is marked', async () => {
  const answers = { onSelect: vi.fn(), setVisible: vi.fn() };
  await openAppAs('parent');
  await show(<MemberBottomSheet {...answers} items={[ANA, MIA]} visible />);
  // Without a `selectedItem` nobody is marked yet, so this press finds no member and neither
  // reports nor closes.
  await press('Done');
  await press('Mia Ruiz');
  await allHeard();
  expect(answers.setVisible).not.toHaveBeenCalled();

  await press('Done');
  // Mia's position in `items`, not her ID of 9.
  expect(answers.onSelect).toHaveBeenCalledExactlyOnceWith(1);
  expect(answers.setVisible).toHaveBeenCalledExactlyOnceWith(false);
});

test('a sheet that was closed without "Done" opens again with the member who acts', async () => {
  // The same props serve all three renders, so only `visible` changes between them.
  const sheet = { items: [ANA, MIA], selectedItem: ANA, onSelect: vi.fn(), setVisible: vi.fn() };
  await openAppAs('parent');
  await show(<MemberBottomSheet {...sheet} visible />);
  await press('Mia Ruiz');
  // Hides the sheet but keeps it mounted, so its state with Mia marked lives on until it is shown
  // again.
  await show(<MemberBottomSheet {...sheet} visible={false} />);
  await show(<MemberBottomSheet {...sheet} visible />);
  await press('Done');
  // Position 0 is Ana: showing the sheet put the mark back on `selectedItem`.
  expect(sheet.onSelect).toHaveBeenCalledExactlyOnceWith(0);
});
