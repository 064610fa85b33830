import type { KeyboardEvent } from 'react';

/** A browser turns the Enter key into a press on its own controls only, which a pressable text is not. */
export const linkKeys = {
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== 'Enter' || event.currentTarget.getAttribute('role') !== 'link') return;
    // A row around the link is not pressed with it.
    event.stopPropagation();
    event.currentTarget.click();
  },
};
