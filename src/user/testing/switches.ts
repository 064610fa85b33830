import { screen, waitFor } from '@testing-library/react';
import { expect } from 'vitest';

const allSwitches = () => screen.getAllByRole<HTMLInputElement>('switch');

/** Waits until these switches are on, from top to bottom, and no others. */
export const showsOn = (...names: string[]) =>
  waitFor(() => {
    const on = allSwitches().filter(({ checked }) => checked);
    expect(on.map((control) => control.getAttribute('aria-label'))).toEqual(names);
  });
