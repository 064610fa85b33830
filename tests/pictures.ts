import type { Page } from '@playwright/test';

/** Waits for the pictures on show. Those of hidden screens and elsewhere in a list are not loaded before they are needed. */
export const picturesLoaded = (page: Page) =>
  page.waitForFunction(() =>
    [...document.images].every((image) => {
      const { top, bottom, left, width } = image.getBoundingClientRect();
      return image.complete || width === 0 || top > innerHeight || bottom < 0 || left > innerWidth;
    }),
  );
