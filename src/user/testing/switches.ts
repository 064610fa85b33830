import { fireEvent, screen, waitFor } from '@testing-library/react';
import { expect } from 'vitest';

const allSwitches = () => screen.getAllByRole<HTMLInputElement>('switch');

/** Waits until these switches are on, from top to bottom, and no others. */
export const showsOn = (...names: string[]) =>
  waitFor(() => {
    const on = allSwitches().filter(({ checked }) => checked);
    expect(on.map((control) => control.getAttribute('aria-label'))).toEqual(names);
  });

/** Turns the switch of that name, as soon as it is there and enabled. */
export async function flip(name: string): Promise<void> {
  const control = await screen.findByRole<HTMLInputElement>('switch', { name });
  await waitFor(() => expect(control.disabled).toBe(false));
  fireEvent.click(control);
}
