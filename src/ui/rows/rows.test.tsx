// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Button } from '@/ui/buttons/Button';
import { PressableCard } from './PressableCard';
import { SettingsIconLinkItem } from './SettingsIconLinkItem';
import { SettingsInputItem } from './SettingsInputItem';
import { SettingsPaymentCardItem, type SettingsPaymentCardItemProps } from './SettingsPaymentCardItem';
import { UserItem } from './UserItem';

afterEach(cleanup);

test('a switch without a value is off, reports the new value, and turns only when its owner says so', () => {
  const onPress = vi.fn();
  const { rerender } = render(<SettingsInputItem isOn={null} onPress={onPress} value="Notifications" />);
  const control = screen.getByRole<HTMLInputElement>('switch', { name: 'Notifications' });
  fireEvent.click(control);
  expect(onPress).toHaveBeenCalledExactlyOnceWith(true);
  expect(control.checked).toBe(false);
  rerender(<SettingsInputItem isOn onPress={onPress} value="Notifications" />);
  expect(control.checked).toBe(true);
});

test('an icon with a press of its own does not press its row', () => {
  const row = vi.fn();
  const icon = vi.fn();
  render(<SettingsIconLinkItem onPress={row} rightIcon={{ url: 'edit', label: 'Edit', onPress: icon }} value="Team" />);
  fireEvent.click(screen.getByRole('button', { name: 'Edit' }));
  expect([icon.mock.calls.length, row.mock.calls.length]).toEqual([1, 0]);
  fireEvent.click(screen.getByText('Team'));
  expect(row).toHaveBeenCalledOnce();
});

test('a card is a button beside the buttons that it holds, and the menu key presses it long', () => {
  const [onPress, onLongPress] = [vi.fn(), vi.fn()];
  render(
    <PressableCard accessibilityLabel="Pickup" onLongPress={onLongPress} onPress={onPress}>
      <Button text="Share" />
    </PressableCard>,
  );
  const card = screen.getByRole('button', { name: 'Pickup' });
  expect(screen.getByRole('button', { name: 'Share' }).parentElement?.closest('[role=button]')).toBeNull();
  fireEvent.click(card);
  fireEvent.contextMenu(card);
  expect([onPress.mock.calls.length, onLongPress.mock.calls.length]).toEqual([1, 1]);
});

const logo = { url: 'iconVisaCard', label: 'Visa' } as const;
const isMenuOpen = () => screen.queryByText('Set as Default') !== null;

test('pressing a saved card runs its work, or opens the menu where there is none', () => {
  const onPress = vi.fn();
  const card = (props: SettingsPaymentCardItemProps) => (
    <SettingsPaymentCardItem leftIcon={logo} value="****4242" {...props} />
  );
  const { rerender } = render(card({}));
  fireEvent.click(screen.getByText('****4242'));
  rerender(card({ showMenu: true }));
  expect(isMenuOpen()).toBe(false);

  rerender(card({ showMenu: true, onPress }));
  fireEvent.click(screen.getByText('****4242'));
  expect(onPress).toHaveBeenCalledOnce();
  expect(isMenuOpen()).toBe(false);
  fireEvent.click(screen.getByRole('button', { name: 'Visa' }));
  expect(isMenuOpen()).toBe(true);
  expect(onPress).toHaveBeenCalledOnce();
});

test("the card's menu runs the chosen entry", () => {
  const onRemovePress = vi.fn();
  render(<SettingsPaymentCardItem onRemovePress={onRemovePress} showMenu value="****4242" />);
  fireEvent.click(screen.getByText('****4242'));
  fireEvent.click(screen.getByText('Remove'));
  expect(onRemovePress).toHaveBeenCalledOnce();
});

test('a person who cannot be chosen has no radio mark', () => {
  const onPress = vi.fn();
  const { rerender } = render(<UserItem member={{ fullName: 'Ada Moreno' }} onPress={onPress} />);
  fireEvent.click(screen.getByRole('radio', { name: 'Ada Moreno' }));
  expect(onPress).toHaveBeenCalledOnce();
  rerender(<UserItem hidden member={{ fullName: 'Ada Moreno' }} onPress={onPress} />);
  expect(screen.queryByRole('radio')).toBeNull();
});
