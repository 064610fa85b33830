// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { CoachingListItem } from './CoachingListItem';

// Removes the card of the finished case, since the `getBy` queries throw when more than one
// element matches.
afterEach(cleanup);

const LISTING = { title: 'Keepers', photo: '', price: 25.5 };

// A rating needs a review count to show: 4.5 alone changes nothing, while 0 with 0 reviews gives
// `0.0(0)`, so zero does not count as absent.
test.each([
  [{}, 'KeepersStarting at $25.5/SessionBook now'],
  [{ rating: 4.5 }, 'KeepersStarting at $25.5/SessionBook now'],
  [{ rating: 0, reviewsCount: 0 }, 'KeepersStarting at $25.5/Session0.0(0)Book now'],
  [{ isActive: false, edit: true }, 'InactiveKeepersStarting at $25.5/SessionManage and EditDelete'],
])('what a card with %j says', (more, text) => {
  expect(render(<CoachingListItem {...LISTING} {...more} />).container.textContent).toBe(text);
});

test.each([
  [false, 'Book now Keepers', 'Share Keepers'],
  [true, 'Manage and Edit Keepers', 'Delete Keepers'],
])('a press on a button is not one on the card too (edit: %s)', (edit, ...buttons) => {
  const heard: string[] = [];
  const presses = { onPrimaryPress: () => heard.push('primary'), onSecondaryPress: () => heard.push('secondary') };
  render(<CoachingListItem {...LISTING} {...presses} edit={edit} />);
  for (const name of buttons) fireEvent.click(screen.getByRole('button', { name }));
  fireEvent.click(screen.getByText('Keepers'));
  // The last entry comes from pressing the title. A button press that also reached the card would
  // add another 'primary'.
  expect(heard).toEqual(['primary', 'secondary', 'primary']);
});
