// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import CheckBox, { type CheckBoxProps } from './CheckBox';
import { RadioButton } from './RadioButton';

// Unmounts what a test rendered, so that the next one can't find its marks.
afterEach(cleanup);

test('a radio mark shows what it is told and leaves the choice to its owner', () => {
  const onPress = vi.fn();
  const { rerender } = render(<RadioButton accessibilityLabel="Ada" onPress={onPress} />);
  // The click reaches the owner, but the dot stays away until the owner renders the mark with
  // `checked`.
  fireEvent.click(screen.getByRole('radio', { name: 'Ada', checked: false }));
  expect(onPress).toHaveBeenCalledOnce();
  expect(screen.queryByTestId('test-radio-button-inner')).toBeNull();
  rerender(<RadioButton accessibilityLabel="Ada" checked onPress={onPress} />);
  screen.getByRole('radio', { checked: true });
  screen.getByTestId('test-radio-button-inner');
});

// Without `margin` the room goes, for the empty box and for the ticked icon alike. A disabled mark
// keeps its 10 whatever `margin` says.
test.each<[CheckBoxProps, { margin: string }]>([
  [{}, { margin: '10px' }],
  [{ margin: false }, { margin: '0px' }],
  [{ value: true, margin: false }, { margin: '0px' }],
  [{ value: true, disabled: true, margin: false }, { margin: '10px' }],
])('a check mark with %o keeps its room', (props, { margin }) => {
  const { container } = render(<CheckBox {...props} />);
  // The first element is the mark itself, icon or box, and carries the margin.
  expect(getComputedStyle(container.firstElementChild as Element).marginRight).toBe(margin);
});
