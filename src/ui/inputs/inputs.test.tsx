// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { ColorSet } from '@/foundation/colors';
import { CommentInput } from './CommentInput';
import { CustomInput } from './CustomInput';
import { CustomPicker } from './CustomPicker';
import { FeeInput } from './FeeInput';
import { UnitPicker } from './UnitPicker';

type Take = (text: string) => void;

/**
 * Stores the text as a screen would, so that the changed value comes back to the input through a
 * render. The cursor test depends on that round trip.
 */
function CodeField() {
  const [code, setCode] = useState('1234');
  return <CustomInput onChangeText={setCode} title="Code" type="number" value={code} />;
}

// Without it, fields of an earlier test would stay in the document and the queries by label or
// role could find several.
afterEach(cleanup);

/**
 * Turns a colour such as `#0a1b2c` into `10, 27, 44`, the form in which a computed style lists its
 * channels.
 */
const parts = (hex: string) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16)).join(', ');

// The text `0.00` is as pale as a disabled amount, whereas `0` is drawn like any other number.
test.each([
  ['0.00', false, 'gray6'],
  ['0', false, 'gray2'],
  ['12.50', false, 'gray2'],
  ['12.50', true, 'gray6'],
] as const)('an amount of %s (disabled: %s) is drawn in %s', (value, disabled, color) => {
  render(<FeeInput disabled={disabled} value={value} />);
  const input = screen.getByLabelText<HTMLInputElement>('Amount*');
  expect(getComputedStyle(input).color).toContain(parts(ColorSet[color]));
  expect(input).toMatchObject({ maxLength: 6, readOnly: disabled });
});

// Each row has a description, the typed text, the text the caller should get and the field. The
// last row has no numeric keyboard, so its digit must stay Persian.
test.each([
  [
    'a number',
    '۱۲۳۴۵۶۷۸۹۰',
    '1234567890',
    (take: Take) => <CustomInput onChangeText={take} title="It" type="number" />,
  ],
  [
    'a phone',
    '+٩٨ ٢١',
    '+98 21',
    (take: Take) => <CustomInput keyboardType="phone-pad" onChangeText={take} title="It" />,
  ],
  ['an amount', '٢٫٥', '2.5', (take: Take) => <FeeInput onChangeText={take} title="It" value="" />],
  ['a name', 'تیم ۲', 'تیم ۲', (take: Take) => <CustomInput onChangeText={take} title="It" />],
])('Arabic and Persian digits: %s that is typed as %s is %s', (_what, typed, taken, field) => {
  const take = vi.fn();
  render(field(take));
  fireEvent.change(screen.getByLabelText('It'), { target: { value: typed } });
  // Exactly one call: putting the replaced text into the input must not be reported as a second
  // change.
  expect(take).toHaveBeenCalledExactlyOnceWith(taken);
});

test('a digit that is turned into another one leaves the cursor behind it', () => {
  render(<CodeField />);
  const input = screen.getByLabelText<HTMLInputElement>('Code');
  // The cursor stands behind the Persian 5, at position 2 of 5. If React wrote the changed text,
  // the cursor would land at 5.
  fireEvent.change(input, { target: { value: '1۵234', selectionStart: 2, selectionEnd: 2 } });
  expect([input.value, input.selectionStart]).toEqual(['15234', 2]);
});

test('a field that cannot be edited is one button, without a control that clears it', () => {
  const onPress = vi.fn();
  const onChangeText = vi.fn();
  const field = (editable: boolean) => (
    <CustomInput editable={editable} onChangeText={onChangeText} onPress={onPress} title="City" value="Oakland" />
  );
  const { rerender } = render(field(false));
  // The button's name joins title and value, so a screen reader reads both.
  fireEvent.click(screen.getByRole('button', { name: 'City, Oakland' }));
  expect(onPress).toHaveBeenCalledOnce();
  expect(screen.queryByLabelText('Clear text')).toBeNull();
  rerender(field(true));
  fireEvent.click(screen.getByLabelText('Clear text'));
  expect(onChangeText).toHaveBeenCalledExactlyOnceWith('');
});

// Covers inputs that are typed in and fields that act as buttons, since both have to pass the
// error on to assistive technology.
test.each([
  ['textbox', (error?: string) => <CustomInput errorMessage={error} title="City" />],
  ['button', (error?: string) => <CustomInput editable={false} errorMessage={error} onPress={vi.fn()} title="City" />],
  ['textbox', (error?: string) => <CustomInput errorMessage={error} minLength={20} showMinimum title="About" />],
  ['button', (error?: string) => <CustomPicker errorMessage={error} title="City" type="static" />],
  ['textbox', (error?: string) => <UnitPicker errorMessage={error} title="Height" value={0} />],
])('an error is announced, and read with its field (%#: a %s)', (role, field) => {
  const { rerender, container } = render(field());
  // Taken before there is an error: screen readers announce changes within a live region that
  // already exists, so the message must appear in this same element.
  const liveRegion = container.querySelector('[aria-live]');
  expect(screen.getByRole(role).getAttribute('aria-invalid')).toBeNull();
  rerender(field('Required'));
  expect(liveRegion?.textContent).toBe('Required');
  // The role is looked up together with its description, which proves that the message is tied to
  // the field itself.
  expect(screen.getByRole(role, { description: 'Required' }).getAttribute('aria-invalid')).toBe('true');
});

test('an error takes the place of the length hint, beside the counter', () => {
  const field = (error?: string) => (
    <CustomInput errorMessage={error} maxLength={30} measured minLength={20} value="Al" />
  );
  const { rerender, container } = render(field());
  // "Al" has 2 characters, hence `2/30`. The value is missing from this text because an input's
  // value is not part of `textContent`.
  expect(container.textContent).toBe('Minimum 20 characters2/30');
  rerender(field('Taken'));
  expect(container.textContent).toBe('Taken2/30');
});

test('a password is hidden until the user shows it', () => {
  render(<CustomInput title="Password" type="password" value="secret" />);
  // A function, so that the type is read anew after each press.
  const kind = () => screen.getByLabelText<HTMLInputElement>('Password').type;
  expect(kind()).toBe('password');
  fireEvent.click(screen.getByText('Show'));
  expect(kind()).toBe('text');
  fireEvent.click(screen.getByText('Hide'));
  expect(kind()).toBe('password');
});

test('a comment needs more than white space', () => {
  const addComment = vi.fn();
  const bar = (value: string) => <CommentInput addComment={addComment} value={value} />;
  const { rerender } = render(bar(' \n '));
  fireEvent.click(screen.getByTestId('test-reply-button'));
  expect(addComment).not.toHaveBeenCalled();
  rerender(bar(' a'));
  fireEvent.click(screen.getByTestId('test-reply-button'));
  expect(addComment).toHaveBeenCalledOnce();
  // `fireEvent.click` doesn't move the focus by itself, so it is the component that puts it into
  // the input after sending.
  expect(document.activeElement).toBe(screen.getByLabelText('Add a comment'));
});
